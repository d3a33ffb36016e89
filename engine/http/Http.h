#pragma once

#include "engine/http/HttpTransfer.h"

namespace Engine {

// Sends requests without a thread of their own: transfers move on whenever Poll is called, once a frame. Connections are kept
// for the next request. For the main thread only.
class Http {
public:
    // Starts a transfer and never throws: what can't be sent is a transfer without an answer.
    [[nodiscard]] static std::shared_ptr<HttpTransfer> Send(HttpRequest request);
    // Moves all transfers on as far as they go without waiting.
    static void Poll();
    // Waits until one of them can move on, but not longer than this, and moves them on. Returns at once when none runs.
    static void Wait(int milliseconds);
    // How many transfers run.
    static int InFlight();

private:
    friend class HttpTransfer;
    static void Add(void* handle);
    static void Remove(void* handle);
};

}
