#pragma once

#include "backend-server/http/Call.h"
#include "backend-server/http/Line.h"

namespace Server {

// Speaks HTTP/1.1 on one port, and WebSocket with clients that ask for it. Calls are answered one at a time on the server's own thread, and
// their slow work is done on others. Any number of connections may be open: slow and silent ones are closed after a while, and the longest
// idle one gives way when there are too many or when their bodies take too much memory. One address can't push out the others.
class HttpServer {
public:
    HttpServer(const std::string& address, std::uint16_t port, std::function<Answer(Call&)> handle, LineHandler lines);
    ~HttpServer();

    std::uint16_t Port() const;

private:
    struct Listener;
    std::unique_ptr<Listener> _listener;
};

}
