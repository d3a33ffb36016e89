#pragma once

#include "Sound.h"

#include <array>

// One filter of second order, for one channel.
class Filter {
public:
    static Filter LowPass(double hertz, double resonance = 0.707);
    static Filter HighPass(double hertz, double resonance = 0.707);
    static Filter BandPass(double hertz, double resonance);
    // Lifts all that is above.
    static Filter HighShelf(double hertz, double decibels);
    // The two that make a measurement hear as an ear does.
    static Filter EarShelf();
    static Filter EarHighPass();

    float operator()(float sample) {
        const double result = _b[0] * sample + _first;
        _first = _b[1] * sample - _a[0] * result + _second;
        _second = _b[2] * sample - _a[1] * result;
        return static_cast<float>(result);
    }
    // Takes over another's pitch and shape, but keeps ringing: for filters that move.
    void Tune(const Filter& other) { _b = other._b, _a = other._a; }

private:
    Filter(std::array<double, 3> b, std::array<double, 2> a) : _b(b), _a(a) {}

    std::array<double, 3> _b;
    std::array<double, 2> _a;
    double _first = 0;
    double _second = 0;
};

// The same filter on both channels.
struct Stereo {
    explicit Stereo(const Filter& filter) : Left(filter), Right(filter) {}
    Frame operator()(Frame in) { return {Left(in.Left), Right(in.Right)}; }

    Filter Left;
    Filter Right;
};

// The attic: eight echoes that feed each other, each a little duller than the last. Gives the echoes alone.
class Room {
public:
    Room(double seconds, double brightness);
    Frame operator()(Frame in);

private:
    struct Echo {
        Mono Line;
        std::size_t Place = 0;
        float Gain = 0;
        float Dull = 0;
    };
    std::array<Echo, 8> _echoes;
    float _damping;
};

// Adds a room's echoes to a sound, which they outlast.
void Place(Sound& sound, double amount, double seconds = 0.9, double brightness = 0.45);

// Lets a sound sway from side to side, so many times a second.
void Sway(Sound& sound, double hertz, double width);

// An old tape machine: its speed wavers, loud sounds grow round, the top is gone.
void Tape(Sound& sound, double waver, double drive, double top);
