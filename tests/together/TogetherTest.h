/*
 * Runs a real backend inside the test process and puts the stub that the client talks to in front
 * of it. Each request that reaches the stub is first shown to Fault, and without a fault Forward
 * passes it on over a loopback connection. The backend's data lies in the test's folder, so it can
 * be stopped and started again without losing what it has stored.
 */
#pragma once

#include "backend-server/BackendServer.h"
#include "backend/ClientTest.h"

#include <arpa/inet.h>

// A device and a real backend, with the test between them: it may spoil any answer on its way.
struct TogetherTest : ClientTest {
    std::unique_ptr<Server::BackendServer> Server;
    // Says what comes instead of the backend's answer; nothing lets that one pass.
    std::function<std::optional<StubBackend::Answer>(const StubBackend::Request&)> Fault;

    TogetherTest() {
        StartServer();
        Backend.OnRequest = [this](const StubBackend::Request& request) {
            // An empty std::function would throw when called, so no Fault at all is handled like
            // one that lets the answer pass.
            std::optional<StubBackend::Answer> fault = Fault ? Fault(request) : std::nullopt;
            return fault ? *fault : Forward(request);
        };
    }

    void StartServer() {
        Server::Settings settings;
        settings.DataFolder = Folder / "backend";
        settings.CodeFile = Folder / "codes";
        settings.ContentFolder = Folder / "content";
        settings.SigningKey = SigningKey;
        // Shares the tests' clock, so Engine::Clock::Advance also moves the backend's time.
        settings.Now = &Engine::Clock::UnixMilliseconds;
        // The new server is built before the old one is destroyed. Reset Server first when
        // restarting, or both hold the same data folder for a moment.
        Server = std::make_unique<Server::BackendServer>(settings);
    }

    bool SignIn() {
        bool isSignedIn = false;
        QUELVOAPI::QUELVO_API::Initialize({}, [&](bool success, const auto*) { isSignedIn = success; });
        return RunUntil([&] { return isSignedIn; });
    }
    // How the request ends, once all that it has begun is done.
    template <class T> QUELVOAPI::Core::ResponseResult<T> Ask(const QUELVOAPI::Core::Request<T>& request) {
        const auto task = request.ExecuteAsync();
        RunUntil([&] { return task.IsDone(); });
        Settle();
        return task.Result();
    }

    StubBackend::Answer Forward(const StubBackend::Request& request) const {
        const int line = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(Server->Port()), .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        connect(line, reinterpret_cast<sockaddr*>(&address), sizeof address);
        const bool staysOpen = request.Header("Upgrade") != "(none)";
        // Head comes without its closing blank line, so a header can still be added. Connection:
        // close makes the server hang up after its answer, which is what ends the loop of recv
        // below.
        const std::string text = request.Head + (staysOpen ? "" : "Connection: close\r\n") + "\r\n" + request.Body;
        send(line, text.data(), text.size(), MSG_NOSIGNAL);
        // An upgraded connection has no end to wait for. The open socket goes to the stub, so it
        // isn't closed here.
        if (staysOpen) return {.Beyond = line};
        StubBackend::Answer answer;
        char bytes[65536];
        for (ssize_t count; (count = recv(line, bytes, sizeof bytes, 0)) > 0;) answer.Bytes.append(bytes, static_cast<std::size_t>(count));
        close(line);
        // Lets the whole answer through; a test can lower it afterwards to cut the answer off.
        answer.CutAfter = answer.Bytes.size();
        return answer;
    }
};
