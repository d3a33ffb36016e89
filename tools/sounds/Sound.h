#pragma once

#include <cmath>
#include <filesystem>
#include <fstream>
#include <vector>

constexpr int Rate = 48000;
constexpr double Turn = 6.283185307179586;

struct Frame {
    float Left = 0;
    float Right = 0;
};

using Mono = std::vector<float>;

// A piece of stereo sound on which notes and noises are laid. It grows with what is laid on it; one that loops has a fixed
// length instead, and whatever rings beyond its end is heard at its beginning.
class Sound {
public:
    Sound() = default;
    static Sound Loop(double seconds);

    // Lays a sound down at a time in seconds; -1 is far left, 1 far right.
    void Add(double at, const Mono& sound, double gain = 1, double pan = 0);
    void Add(const Sound& other, double gain = 1);

    // Runs an effect, called frame by frame, over the whole. In a loop it has heard the end before the beginning comes.
    template <typename Effect> void Apply(Effect effect) {
        constexpr std::size_t memory = 6 * Rate;
        if (_loops) {
            for (std::size_t i = Frames.size() - std::min(memory, Frames.size()); i < Frames.size(); ++i) effect(Frames[i]);
        }
        for (Frame& frame : Frames) frame = effect(frame);
    }

    // Silence at the end, for an effect to ring out in. A loop has none.
    void Extend(double seconds) {
        if (!_loops) Frames.resize(Frames.size() + static_cast<std::size_t>(seconds * Rate));
    }
    // Drops what can't be heard at the end, and lets the rest end in silence.
    void Trim();

    // How loud it is in LUFS: its loudest tenth of a second, or all of a loop.
    double Loudness() const;
    double Peak() const;
    // Brings it to this loudness, or as near as leaves room for other sounds at its peaks.
    void Level(double loudness);

    // As a WAV file or, when it loops and so is minutes long, as Ogg Vorbis; it adds the ending.
    void Write(std::filesystem::path file) const;

    std::vector<Frame> Frames;

private:
    void WriteWav(std::ofstream& out) const;
    void WriteOgg(std::ofstream& out) const;

    bool _loops = false;
};
