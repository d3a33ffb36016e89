/*
 * Keeps the time of the current frame, which Advance and Reset change and the other functions
 * read, and counts the living Holds.
 */
#include "engine/time/Clock.h"

namespace Engine::Clock {

namespace {

struct State {
    double Now = 0;
    double RealNow = 0;
    float Delta = 0;
    float RealDelta = 0;
    float Scale = 1;
    std::uint64_t Frame = 0;
    std::int64_t Start = std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::system_clock::now().time_since_epoch()).count();
};

// Stands before Calendar, which takes its first value from it: the variables here are set up in
// order.
State Current;
// The calendar is read on other threads as well.
std::atomic<std::int64_t> Calendar = Current.Start;
std::atomic<int> Holds = 0;

}

double Now() { return Current.Now; }
double RealNow() { return Current.RealNow; }
float Delta() { return Current.Delta; }
float RealDelta() { return Current.RealDelta; }
std::uint64_t Frame() { return Current.Frame; }
float Scale() { return Current.Scale; }
void SetScale(float scale) { Current.Scale = scale; }
std::int64_t UnixMilliseconds() { return Calendar; }
DateTime UtcNow() { return DateTime::UnixEpoch + TimeSpan(Calendar * TimeSpan::TicksPerMillisecond); }

void Advance(double realSeconds, double playSeconds) {
    Current.Frame++;
    Current.RealNow += realSeconds;
    Current.Now += playSeconds * Current.Scale;
    Current.RealDelta = static_cast<float>(realSeconds);
    Current.Delta = static_cast<float>(playSeconds * Current.Scale);
    // Taken from the whole sum, so cut fractions don't add up: 100 frames of 16.5 ms give about
    // 1650 ms, not 1600.
    Calendar = Current.Start + static_cast<std::int64_t>(Current.RealNow * 1000);
}

void Reset(std::int64_t unixMilliseconds) {
    // Scale returns to 1 as well. Holds stays, as it counts objects that still live.
    Current = {};
    Current.Start = unixMilliseconds;
    Calendar = unixMilliseconds;
}

Hold::Hold() { Holds++; }
Hold::~Hold() { Holds--; }
bool IsHeld() { return Holds > 0; }

}
