#pragma once

#include "backend-data/Names.h"
#include "engine/http/WebSocket.h"
#include "engine/time/Routine.h"

namespace QUELVOAPI::Core {

// What a session does whatever comes over it: all of WSSession<T> that needs no T. WSSession<T> is the way to it.
class WSSessionCore : public std::enable_shared_from_this<WSSessionCore> {
public:
    template <class... Args> using Chain = std::vector<std::function<void(Args...)>>;

    WSSessionCore(std::string path, bool isSecured) : path(std::move(path)), _isAuthorized(!isSecured) {}

    const std::string path;
    Chain<> onExecute;
    Chain<> onOpen;
    Chain<> onAuthorized;
    Chain<const std::string&> onMessage;
    Chain<const std::string&> onError;
    Chain<const WebSocket::CloseInfo&> onDisconnect;

    std::string URL() const;
    WebSocket::SocketState State() const { return _socket ? _socket->State() : WebSocket::SocketState::Closed; }

    void Execute();
    void Send(std::string json);
    void Close();

    // These call the callbacks.
    void Open();
    void Authorized();
    void Message(const std::string& text);
    void Error(const std::string& message);
    void Disconnect(const WebSocket::CloseInfo& end);

private:
    // Callbacks may hold on to the session that they belong to: it would never go if it kept them after its end.
    struct Ending {
        WSSessionCore& Session;
        ~Ending();
    };

    static Routine Listen(std::shared_ptr<WSSessionCore> self);
    void ForgetCallbacks();
    void Hear(const WebSocket::News& news);
    void HearText(const std::string& text);

    // Whether the backend knows who is speaking, or needn't.
    bool _isAuthorized;
    bool _hasBegun = false;
    std::unique_ptr<WebSocket> _socket;
};

}
