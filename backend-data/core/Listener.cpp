/*
 * Paces the looks, one pause before each, either in a routine or on a thread; `Stop` ends
 * whichever of the two was started.
 */
#include "backend-data/core/Listener.h"

#include "engine/values/Log.h"

namespace QUELVOAPI::Data {

Routine Listener::ListenRoutine(Look look) {
    for (;;) {
        co_await Seconds(INTERVAL / 1000.0);
        look();
    }
}

void Listener::ListenOnThread(const std::stop_token& stop, const Look& look) {
    // Nobody else takes this mutex: the wait just needs one, and a stop request cuts the pause
    // short.
    std::mutex lock;
    std::unique_lock locked(lock);
    std::condition_variable_any stopped;
    try {
        while (!stopped.wait_for(locked, stop, std::chrono::milliseconds(INTERVAL), [&] { return stop.stop_requested(); })) look();
    } catch (...) { Log::Exception("A listener ends", std::current_exception()); }
}

void Listener::Stop() {
    _routine.Stop();
    _worker.request_stop();
    // A thread that joins itself would fail, so a callback that stops its own listener doesn't
    // wait.
    if (_worker.joinable() && _worker.get_id() != std::this_thread::get_id()) _worker.join();
}

}
