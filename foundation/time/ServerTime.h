#pragma once

#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The clock that all rules go by: the backend's time, which a steady clock carries on from one answer to the next, so that
// nobody gains anything by turning the device's calendar. Until the first answer it is the device's time. The backend is asked
// at the start, again and again until it answers, and whenever the player comes back to the game.
class ServerTime : public QUELVOAPI::Service::SingletonService<ServerTime, CBehaviour> {
public:
    // In UTC.
    static DateTime Now();
    // After each time that the backend was asked, whether it answered or not.
    static inline Event<> OnServerTimeUpdate;

    // Calls the listener once, when the backend has told the time: at once if it has already.
    static void OnServerTimeInitialized(const Listener* owner, std::function<void(DateTime)> listener);
    static void UnsubscribeInitialization(const Listener* owner) { ServerTimeListeners.RemoveAll(owner); }

    bool IsInitialized() const { return _isInitialized; }
    void Execute() override;
    // Asks the backend once. Without an answer the clock goes on as it was.
    void UpdateTime(std::function<void()> onUpdate);
    void OnApplicationFocus(bool inFocus);

private:
    static inline Event<DateTime> ServerTimeListeners;

    Routine Synchronize();
    void Take(DateTime answer);

    bool _isInitialized = false;
    // The last answer, and when it came by the steady clock.
    DateTime _now;
    double _answeredAt = 0;
};

}
