#pragma once

#include "backend-server/BackendServer.h"
#include "backend-server/data/Json.h"

// A client of the backend over a plain socket, which can also send what no decent client would.

struct Reply {
    int Status = 0; // 0: the connection ended without an answer
    std::string Body;

    Server::JsonReader Json() const { return Server::JsonReader(Body); }
    std::string Key() const { return Json().Text("/key"); }
};

// One connection, closed with the object.
class Socket {
public:
    explicit Socket(std::uint16_t port);
    ~Socket();
    Socket(const Socket&) = delete;

    void Send(std::string_view bytes);
    // Reads one answer, whose length its header must give.
    Reply Receive();

private:
    int _socket;
};

class Visitor {
public:
    static const std::string SigningKey;

    explicit Visitor(std::uint16_t port) : _port(port) {}

    // Signs and sends a call. `target` may also be a whole address that the backend handed out.
    Reply Get(std::string target) const { return Do("GET", std::move(target), ""); }
    Reply Post(std::string target, std::string_view body = "") const { return Do("POST", std::move(target), body); }
    Reply Do(std::string_view method, std::string target, std::string_view body) const;
    // The text of such a call.
    std::string Written(std::string_view method, std::string target, std::string_view body) const;

    // Signs in as a guest and keeps the token.
    Reply SignUp(std::string_view device);

    std::string Token;
    // From where a proxy says that it comes.
    std::string Address;

private:
    std::uint16_t _port;
};
