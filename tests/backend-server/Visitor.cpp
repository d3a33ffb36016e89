/*
 * Sends one HTTP call over its own connection and reads the answer. `Do` has `Written` make the
 * whole text, with the token and a signature, passes it to a `Socket` and returns what that
 * receives; the connection ends with the call. A successful sign-up leaves its token in the
 * visitor, and later calls carry it.
 */
#include "Visitor.h"

#include "backend-server/data/Security.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

const std::string Visitor::SigningKey = "000102030405060708090a0b0c0d0e0f101112131415161718191a1b1c1d1e1f";

Socket::Socket(std::uint16_t port) : _socket(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(port);
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    connect(_socket, reinterpret_cast<sockaddr*>(&address), sizeof address);
}

Socket::~Socket() { close(_socket); }

void Socket::Send(std::string_view bytes) {
    while (!bytes.empty()) {
        // A call may take just a part of the bytes, so the rest goes round again; the flag turns a
        // closed connection into an error instead of a signal that would end the process.
        const ssize_t sent = send(_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (sent <= 0) return;
        bytes.remove_prefix(sent);
    }
}

Reply Socket::Receive() {
    constexpr std::string_view lengthName = "Content-Length: ";
    std::string answer;
    // No size reaches this, so reading goes on until the header has told the real one.
    std::size_t whole = std::string::npos;
    while (answer.size() < whole) {
        std::array<char, 65536> part;
        const ssize_t size = recv(_socket, part.data(), part.size(), 0);
        if (size <= 0) return {};
        answer.append(part.data(), size);
        const std::size_t head = answer.find("\r\n\r\n");
        const std::size_t length = answer.find(lengthName);
        // The length counts only if it stands in the header. With the blank line at 40 and a
        // length of 5, the answer is whole at 40 + 4 + 5 = 49 bytes.
        if (head != std::string::npos && length < head) whole = head + 4 + std::stoul(answer.substr(length + lengthName.size()));
    }
    return {std::stoi(answer.substr(answer.find(' ') + 1)), answer.substr(answer.find("\r\n\r\n") + 4)};
}

std::string Visitor::Written(std::string_view method, std::string target, std::string_view body) const {
    const std::string host = "127.0.0.1:" + std::to_string(_port);
    const std::string address = target.starts_with("http") ? target : "http://" + host + target;
    target = address.substr(address.find('/', std::string_view("http://").size()));
    return std::string(method) + " " + target + " HTTP/1.1\r\nHost: " + host + "\r\nAuthorization: Bearer " + Token +
           (Address.empty() ? "" : "\r\nX-Forwarded-For: 9.9.9.9, " + Address) +
           "\r\ncontent-token: " + Server::Sha256({address, body, SigningKey}) + "\r\nContent-Length: " + std::to_string(body.size()) +
           "\r\n\r\n" + std::string(body);
}

Reply Visitor::Do(std::string_view method, std::string target, std::string_view body) const {
    Socket socket(_port);
    socket.Send(Written(method, std::move(target), body));
    return socket.Receive();
}

Reply Visitor::SignUp(std::string_view device) {
    const Reply reply = Post("/id/v2/sign-up", R"({"connections": {"deviceID": ")" + std::string(device) + R"("}, "claimsData": {}})");
    if (reply.Status == 200) Token = reply.Json().Text("/token");
    return reply;
}
