#pragma once

#include "engine/values/DateTime.h"

namespace Engine {

// All time that the game sees. It moves once a frame, by as much as the program that runs the frames says: by what
// really passed in a window, by steps in tests, where an hour of play takes milliseconds.
namespace Clock {

// Seconds of play since the start: what scaled timers follow.
double Now();
// Seconds since the start, whatever the scale.
double RealNow();
// How long the last frame took, scaled and not.
float Delta();
float RealDelta();
// The number of the current frame; the first is 1.
std::uint64_t Frame();

float Scale();
void SetScale(float scale);

// The calendar, by the device's clock at the start. It follows the steps too, and may be asked on any thread.
DateTime UtcNow();
std::int64_t UnixMilliseconds();

// Begins the next frame, so many real seconds after the last. Play may have moved on by less.
void Advance(double realSeconds, double playSeconds);
inline void Advance(double seconds) { Advance(seconds, seconds); }
// Back to zero, with the calendar at the given time.
void Reset(std::int64_t unixMilliseconds);

// While one of these lives, something outside is under way (a request, work on another thread, a write) and a stepped
// clock stands still: a test never misses an answer by stepping past it.
class Hold {
public:
    Hold();
    Hold(const Hold&) : Hold() {}
    Hold& operator=(const Hold&) = default;
    ~Hold();
};

bool IsHeld();

}

}
