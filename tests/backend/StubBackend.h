/*
 * Accepts connections on a free local port, gathers a request until its body is whole, and answers
 * with what `OnRequest` returns. Nothing is served between calls of `Poll`, which takes in new
 * guests, serves those it has and then drops the closed ones. An answer can also be cut short,
 * withheld, or replaced by a second socket, after which bytes are passed both ways. `OnRequest`
 * has to be set before the first request is served.
 */
#pragma once

#include <fcntl.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

// A server that the test answers for. It works in the test's own thread, whenever Poll is called.
class StubBackend {
public:
    struct Request {
        std::string Method;
        std::string Path;
        std::string Head;
        std::string Body;

        // Matches the name with its exact letters and at the start of a line. The 4 added to the
        // name's length are the line break before it and the colon and space after it.
        std::string Header(const std::string& name) const {
            const std::size_t start = Head.find("\r\n" + name + ": ");
            if (start == Head.npos) return "(none)";
            const std::size_t value = start + name.size() + 4;
            return Head.substr(value, Head.find("\r\n", value) - value);
        }
    };

    struct Answer {
        int Status = 200;
        std::string Body = {};
        std::string Headers = {};
        // Sent as it is, in place of all the above.
        std::string Bytes = {};
        // The connection ends after so many bytes of the answer.
        std::optional<std::size_t> CutAfter = {};
        // No answer at all, and the connection stays.
        bool IsSilent = false;
        // A socket with which the guest speaks from now on.
        std::optional<int> Beyond = {};
    };

    std::function<Answer(const Request&)> OnRequest;
    // All that came, in its order.
    std::vector<Request> Requests;
    std::string Address;

    StubBackend() {
        // Port 0 lets the system choose a free one, which is then read back for the address.
        sockaddr_in address{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t size = sizeof address;
        bind(_door, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(_door, reinterpret_cast<sockaddr*>(&address), &size);
        listen(_door, 64);
        Address = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    }
    ~StubBackend() {
        for (Guest& guest : _guests) Close(guest);
        close(_door);
    }
    StubBackend(const StubBackend&) = delete;

    void Poll() {
        for (int guest; (guest = accept4(_door, nullptr, nullptr, SOCK_NONBLOCK)) >= 0;) _guests.push_back({guest, {}});
        for (Guest& guest : _guests) Serve(guest);
        // Closing just marks a guest with -1, since the list must not lose members while it is
        // walked.
        std::erase_if(_guests, [](const Guest& guest) { return guest.Socket < 0; });
    }

    // Breaks off all connections that were led on to others.
    void CutBeyond() {
        for (Guest& guest : _guests) {
            if (guest.Beyond) Close(guest);
        }
    }

private:
    struct Guest {
        int Socket;
        std::string Text;
        std::optional<int> Beyond = {};
    };

    // Hands on what has come. Says whether there may be more.
    static bool Pass(int from, int to) {
        char bytes[65536];
        ssize_t count = 0;
        while ((count = recv(from, bytes, sizeof bytes, MSG_DONTWAIT)) > 0) send(to, bytes, static_cast<std::size_t>(count), MSG_NOSIGNAL);
        return count != 0;
    }

    void Serve(Guest& guest) {
        if (guest.Socket >= 0 && guest.Beyond) {
            if (!Pass(guest.Socket, *guest.Beyond) || !Pass(*guest.Beyond, guest.Socket)) Close(guest);
            return;
        }
        char bytes[65536];
        ssize_t count = 0;
        while ((count = recv(guest.Socket, bytes, sizeof bytes, 0)) > 0) guest.Text.append(bytes, static_cast<std::size_t>(count));
        const bool isGone = count == 0;

        const std::size_t head = guest.Text.find("\r\n\r\n");
        if (head != guest.Text.npos) {
            Request request{.Method = {}, .Path = {}, .Head = guest.Text.substr(0, head + 2), .Body = {}};
            const std::string length = request.Header("Content-Length");
            const std::size_t size = length == "(none)" ? 0 : std::stoul(length);
            // With the blank line at 100 and a length of 5, it takes 109 bytes; until then the
            // text waits for a later poll.
            if (guest.Text.size() >= head + 4 + size) {
                request.Body = guest.Text.substr(head + 4, size);
                guest.Text.clear();
                // For "GET /a HTTP/1.1" the path starts at 4, the method is the 3 characters
                // before the space, and the path ends at the next space.
                const std::size_t path = request.Head.find(' ') + 1;
                request.Method = request.Head.substr(0, path - 1);
                request.Path = request.Head.substr(path, request.Head.find(' ', path) - path);
                Requests.push_back(request);
                Send(guest, OnRequest(request), request.Method == "HEAD");
                // Sending may have closed the guest already, and going on could close it a second
                // time below.
                return;
            }
        }
        if (isGone) Close(guest);
    }

    void Send(Guest& guest, const Answer& answer, bool isHead) {
        guest.Beyond = answer.Beyond;
        if (answer.IsSilent || answer.Beyond) return;
        std::string text = answer.Bytes;
        if (text.empty()) {
            text = "HTTP/1.1 " + std::to_string(answer.Status) + " Said\r\nContent-Length: " + std::to_string(answer.Body.size()) + "\r\n" +
                   answer.Headers + "\r\n" + (isHead ? "" : answer.Body);
        }
        // A header built above still gives the full length, so the client can tell that something
        // is missing.
        if (answer.CutAfter) text.resize(std::min(*answer.CutAfter, text.size()));
        // Blocking for the moment, so that a long answer is not cut off by a full buffer; reading
        // must not block, so it is switched back.
        fcntl(guest.Socket, F_SETFL, 0);
        send(guest.Socket, text.data(), text.size(), MSG_NOSIGNAL);
        fcntl(guest.Socket, F_SETFL, O_NONBLOCK);
        if (answer.CutAfter) Close(guest);
    }

    static void Close(Guest& guest) {
        close(std::exchange(guest.Socket, -1));
        // The second socket belongs to the guest from the moment it is handed over, and ends with
        // it.
        if (guest.Beyond) close(*std::exchange(guest.Beyond, std::nullopt));
    }

    const int _door = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0);
    std::list<Guest> _guests;
};
