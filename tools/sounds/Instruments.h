#pragma once

#include "Sound.h"

#include <random>
#include <string_view>

// Chance, the same in each build.
class Chance {
public:
    explicit Chance(unsigned seed) : _source(seed) {}
    double Between(double low, double high) { return low + (high - low) * _source() / 4294967295.0; }

private:
    std::mt19937 _source;
};

// The pitch of a note such as "F4", "Bb3" or "C#5"; A4 is 440.
double Hertz(std::string_view note);

// An electric piano: a struck tine beside a pickup, which growls when hit harder.
Mono Piano(double hertz, double seconds, double force);
// A plucked upright bass.
Mono Bass(double hertz, double seconds);
// A wooden bar over a tube, struck with a soft mallet.
Mono Marimba(double hertz, double force);
// A thumb piano's tongue.
Mono Kalimba(double hertz, double force);
// A small glass bell.
Mono Bell(double hertz, double seconds);
// Many strings from afar: fades in and out.
Mono Strings(double hertz, double seconds, double brightness);

// One way in which a struck thing rings: its pitch, the time until it is silent, and how much of it there is.
struct Mode {
    double Hertz;
    double Seconds;
    double Gain;
};
// A thing that is struck, for so many seconds of contact: the softer it is, the longer and the duller. Grit is how much the two
// scrape.
Mono Struck(const std::vector<Mode>& modes, double contact, double grit, unsigned seed);

// Air or friction: noise through a band that glides from one pitch to the other, swelling up to its peak (a part of its
// time) and fading after.
Mono Breath(double seconds, double fromHertz, double toHertz, double resonance, double peak, unsigned seed);

// A drop, or a bubble: its pitch leaps up while it dies.
Mono Drop(double fromHertz, double toHertz);

Mono Kick();
Mono Brush(double seconds, double hertz, unsigned seed);
