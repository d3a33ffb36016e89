#include "engine/http/Http.h"

#include <curl/curl.h>

namespace Engine {

namespace {

// What a fast download may take of a frame.
constexpr std::chrono::milliseconds LongestPoll(2);

int Running = 0;

// Never destroyed: statics may still let go of transfers while the process ends.
CURLM* Transfers() {
    static CURLM* const transfers = curl_multi_init();
    return transfers;
}

}

std::shared_ptr<HttpTransfer> Http::Send(HttpRequest request) {
    auto transfer = std::make_shared<HttpTransfer>(std::move(request));
    Poll();
    return transfer;
}

void Http::Poll() {
    const auto end = std::chrono::steady_clock::now() + LongestPoll;
    // A server on this machine answers while we look: going on as long as there is something to do saves whole frames.
    for (int ready = 1; Running > 0 && ready > 0 && std::chrono::steady_clock::now() < end;) {
        int count = 0;
        curl_multi_perform(Transfers(), &count);
        while (const CURLMsg* message = curl_multi_info_read(Transfers(), &count)) {
            HttpTransfer* transfer = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
            transfer->Finish(message->data.result);
        }
        ready = 0;
        curl_multi_poll(Transfers(), nullptr, 0, 0, &ready);
    }
}

void Http::Wait(int milliseconds) {
    if (Running == 0) return;
    curl_multi_poll(Transfers(), nullptr, 0, milliseconds, nullptr);
    Poll();
}

int Http::InFlight() { return Running; }

void Http::Add(void* handle) {
    curl_multi_add_handle(Transfers(), handle);
    Running++;
}

void Http::Remove(void* handle) {
    curl_multi_remove_handle(Transfers(), handle);
    Running--;
}

}
