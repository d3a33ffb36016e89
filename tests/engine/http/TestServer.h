/*
 * Accepts connections on the loopback address and answers each complete request with the bytes
 * scripted for its path. One thread accepts guests, and each guest gets a thread that runs
 * Serve(). These threads share the guest list and the last request with the test under one lock,
 * while the answers are constant and need none. Paths that aren't listed make the lookup throw, so
 * a test must list each path it asks for.
 */
#pragma once

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

// A server on this machine that says, to each path, the very bytes that a test has given it.
class TestServer {
public:
    struct Answer {
        std::string Bytes;
        // If false, the connection stays open for further requests.
        bool Closes = false;
    };

    explicit TestServer(std::map<std::string, Answer> answers) : _answers(std::move(answers)) {
        // Port 0 lets the system choose a free one, which getsockname() then reads back for
        // Address.
        sockaddr_in address{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t size = sizeof address;
        bind(_door, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(_door, reinterpret_cast<sockaddr*>(&address), &size);
        Address = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        listen(_door, 16);
        _threads.emplace_back([this] {
            for (int guest; (guest = accept(_door, nullptr, nullptr)) >= 0;) {
                const std::scoped_lock lock(_lock);
                _guests.push_back(guest);
                _threads.emplace_back([this, guest] { Serve(guest); });
            }
        });
    }
    ~TestServer() {
        // The order matters. Ending accept() and joining its thread makes sure that no guest is
        // added any more. Then recv() ends for each guest, clear() joins their threads, and the
        // sockets are closed once nobody uses them.
        shutdown(_door, SHUT_RDWR);
        _threads.front().join();
        for (const int guest : _guests) shutdown(guest, SHUT_RDWR);
        _threads.clear();
        for (const int guest : _guests) close(guest);
        close(_door);
    }

    std::string Address;
    // How many requests have been answered so far.
    std::atomic<int> Answers = 0;

    std::size_t Connections() {
        const std::scoped_lock lock(_lock);
        return _guests.size();
    }
    // All that came with the last request, as it came.
    std::string LastRequest() {
        const std::scoped_lock lock(_lock);
        return _lastRequest;
    }

private:
    void Serve(int guest) {
        std::string text;
        char bytes[65536];
        // A request may come in pieces, so the text grows until the head and the announced body
        // are there.
        for (ssize_t count; (count = recv(guest, bytes, sizeof bytes, 0)) > 0;) {
            text.append(bytes, static_cast<std::size_t>(count));
            const std::size_t head = text.find("\r\n\r\n");
            if (head == text.npos) continue;
            const std::size_t length = text.find("Content-Length: ");
            // 16 is the length of "Content-Length: ". If that isn't found, length is npos, which
            // is larger than head, and the body counts as empty.
            const std::size_t body = length < head ? std::stoul(text.substr(length + 16)) : 0;
            if (text.size() < head + 4 + body) continue;

            const std::size_t path = text.find(' ') + 1;
            const Answer& answer = _answers.at(text.substr(path, text.find(' ', path) - path));
            {
                const std::scoped_lock lock(_lock);
                // Stored before the answer goes out, so whoever has the answer finds its request
                // here. It also empties the text for the next one.
                _lastRequest = std::exchange(text, "");
            }
            send(guest, answer.Bytes.data(), answer.Bytes.size(), MSG_NOSIGNAL);
            Answers++;
            if (answer.Closes) shutdown(guest, SHUT_RDWR);
        }
    }

    const std::map<std::string, Answer> _answers;
    const int _door = socket(AF_INET, SOCK_STREAM, 0);
    std::mutex _lock;
    std::vector<int> _guests;
    std::string _lastRequest;
    std::list<std::jthread> _threads;
};
