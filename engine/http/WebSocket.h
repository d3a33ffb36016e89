#pragma once

#include "engine/time/Clock.h"

namespace Engine {

// A connection over which both sides send texts whenever they like. It has no thread of its own: it moves on whenever it is
// asked for its news. Whoever lets go of it breaks it off. For the main thread only.
class WebSocket {
public:
    enum class SocketState { Connecting, Open, Closing, Closed };

    // How a connection ended: 1000 is an ordinary goodbye, 1006 stands for a connection that broke off.
    struct CloseInfo {
        int Code = 1006;
        std::string Reason = {};
        bool WasClean = false;
    };

    // The last one is always Closed, after a Failed where there was no goodbye.
    struct News {
        enum class Kind { Opened, Text, Failed, Closed };
        Kind What;
        // What came, or what went wrong.
        std::string Text = {};
        CloseInfo End = {};
    };

    // Begins to connect and never throws: an address that leads nowhere shows in the news. It is one of "ws:" or "wss:", or
    // the same server's with "http:" or "https:". What is encrypted needs TLS 1.2 and a certificate that this device trusts.
    explicit WebSocket(const std::string& url);
    ~WebSocket();
    WebSocket(const WebSocket&) = delete;

    // What has happened since, the earliest first; nothing once that was all.
    std::optional<News> Next();
    SocketState State() const;

    // Sent after all that went before it; lost when the connection is not open.
    void Send(std::string text);
    // Says goodbye once everything is sent. Nothing is heard after that.
    void Close(int code = 1000);

    // What both kinds of connections, encrypted or not, have in common.
    class Connection;

private:
    std::shared_ptr<Connection> _connection;
};

}
