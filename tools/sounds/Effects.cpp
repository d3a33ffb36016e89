/*
 * Changes sounds frame by frame: second-order filters, a room of echoes, a sway between the
 * channels, and a tape's wobble and rounding. The filter makers only work out weights; the ringing
 * lives inside each Filter, so each channel needs its own, which Stereo holds. Place, Sway and
 * Tape alter the sound they are given and run filters or a Room across it through Apply. Sway and
 * Tape round their wobbles to whole turns over the sound's length, so the end leads back into the
 * start.
 */
#include "Effects.h"

#include <algorithm>

namespace {

// How often something turns within a sound. Only whole turns close a loop.
double WholeTurns(const Sound& sound, double hertz) { return std::round(hertz * static_cast<double>(sound.Frames.size()) / Rate); }

}

// All weights are divided by 1 + alpha, as Filter keeps none for the result itself. A steady level
// passes unchanged.
Filter Filter::LowPass(double hertz, double resonance) {
    const double w = Turn * hertz / Rate, c = std::cos(w), alpha = std::sin(w) / (2 * resonance), scale = 1 / (1 + alpha);
    return {{(1 - c) / 2 * scale, (1 - c) * scale, (1 - c) / 2 * scale}, {-2 * c * scale, (1 - alpha) * scale}};
}

Filter Filter::HighPass(double hertz, double resonance) {
    const double w = Turn * hertz / Rate, c = std::cos(w), alpha = std::sin(w) / (2 * resonance), scale = 1 / (1 + alpha);
    // The three input weights add up to 0, which blocks a steady level.
    return {{(1 + c) / 2 * scale, -(1 + c) * scale, (1 + c) / 2 * scale}, {-2 * c * scale, (1 - alpha) * scale}};
}

Filter Filter::BandPass(double hertz, double resonance) {
    const double w = Turn * hertz / Rate, alpha = std::sin(w) / (2 * resonance), scale = 1 / (1 + alpha);
    return {{alpha * scale, 0, -alpha * scale}, {-2 * std::cos(w) * scale, (1 - alpha) * scale}};
}

Filter Filter::HighShelf(double hertz, double decibels) {
    // Here a is the square root of the gain above the shelf: 8 decibels give 1.585, and its square
    // is 2.51 times. Far below, the gain stays 1.
    const double w = Turn * hertz / Rate, c = std::cos(w), a = std::pow(10, decibels / 40), s = std::sin(w) * std::sqrt(2 * a);
    const double scale = 1 / (a + 1 - (a - 1) * c + s);
    return {{a * (a + 1 + (a - 1) * c + s) * scale, -2 * a * (a - 1 + (a + 1) * c) * scale, a * (a + 1 + (a - 1) * c - s) * scale},
            {2 * (a - 1 - (a + 1) * c) * scale, (a + 1 - (a - 1) * c - s) * scale}};
}

// Both as ITU-R BS.1770 gives them for 48,000 samples a second.
Filter Filter::EarShelf() { return {{1.53512485958697, -2.69169618940638, 1.19839281085285}, {-1.69065929318241, 0.73248077421585}}; }
Filter Filter::EarHighPass() { return {{1, -2, 1}, {-1.99004745483398, 0.99007225036621}}; }

Room::Room(double seconds, double brightness) : _damping(static_cast<float>(1 - brightness)) {
    // No two lengths share a divisor, or the echoes would pile up into a tone.
    constexpr std::array lengths{1153, 1327, 1559, 1801, 2053, 2339, 2617, 2903};
    for (std::size_t i = 0; i < _echoes.size(); ++i) {
        _echoes[i].Line.resize(lengths[i]);
        // After the given seconds a thousandth is left in each line: a longer one loses more at
        // each pass, but passes less often.
        _echoes[i].Gain = static_cast<float>(std::pow(10, -3.0 * lengths[i] / (seconds * Rate)));
    }
}

Frame Room::operator()(Frame in) {
    std::array<float, 8> heard;
    float sum = 0;
    for (std::size_t i = 0; i < heard.size(); ++i) {
        Echo& echo = _echoes[i];
        echo.Dull += (echo.Line[echo.Place] - echo.Dull) * (1 - _damping * 0.7f);
        heard[i] = echo.Dull * echo.Gain;
        sum += heard[i];
    }
    Frame out;
    for (std::size_t i = 0; i < heard.size(); ++i) {
        Echo& echo = _echoes[i];
        const bool left = i % 2 == 0;
        // Taking a quarter of the sum from each of eight lines mixes them without adding or losing
        // energy, so only Gain and Dull let the room die away. The sum must be complete first,
        // hence two loops.
        echo.Line[echo.Place] = (left ? in.Left : in.Right) + heard[i] - sum / 4;
        if (++echo.Place == echo.Line.size()) echo.Place = 0;
        (left ? out.Left : out.Right) += (i % 4 < 2 ? heard[i] : -heard[i]) * 0.5f;
    }
    return out;
}

void Place(Sound& sound, double amount, double seconds, double brightness) {
    sound.Extend(seconds);
    Sound echoes = sound;
    echoes.Apply(Stereo(Filter::HighPass(180)));
    echoes.Apply(Room(seconds, brightness));
    sound.Add(echoes, amount);
}

void Sway(Sound& sound, double hertz, double width) {
    const double size = static_cast<double>(sound.Frames.size());
    const double turns = WholeTurns(sound, hertz);
    for (std::size_t i = 0; i < sound.Frames.size(); ++i) {
        const auto side = static_cast<float>(width * std::sin(Turn * turns * static_cast<double>(i) / size));
        sound.Frames[i].Left *= 1 + side;
        sound.Frames[i].Right *= 1 - side;
    }
}

void Tape(Sound& sound, double waver, double drive, double top) {
    const std::size_t size = sound.Frames.size();
    const double slow = WholeTurns(sound, 0.45), quick = WholeTurns(sound, 5.3);
    // The wobble reads frames behind the one it writes, so it needs an untouched copy.
    const std::vector<Frame> straight = sound.Frames;
    for (std::size_t i = 0; i < size; ++i) {
        const double turn = Turn * static_cast<double>(i) / static_cast<double>(size);
        const double delay = waver * Rate * (2 + std::sin(turn * slow) + 0.06 * std::sin(turn * quick));
        // Adding the size keeps the place above 0 while the delay is shorter than the sound; the
        // remainder below then wraps early frames round to the end.
        const double place = static_cast<double>(i + size) - delay;
        const auto whole = static_cast<std::size_t>(place);
        const auto part = static_cast<float>(place - static_cast<double>(whole));
        const Frame a = straight[whole % size], b = straight[(whole + 1) % size];
        sound.Frames[i] = {a.Left + (b.Left - a.Left) * part, a.Right + (b.Right - a.Right) * part};
    }
    // Quiet samples keep their size; loud ones never pass 1 / drive, about 0.91 for a drive of
    // 1.1.
    const auto round = [drive](float sample) { return static_cast<float>(std::tanh(sample * drive) / drive); };
    for (Frame& frame : sound.Frames) frame = {round(frame.Left), round(frame.Right)};
    sound.Apply(Stereo(Filter::LowPass(top, 0.6)));
    sound.Apply(Stereo(Filter::HighPass(32)));
}
