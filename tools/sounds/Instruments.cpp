/*
 * Builds instruments as single channels of samples, out of sines and filtered noise. Render calls
 * a function once for each frame, in order, while Note adds up ringing modes through Ring and
 * rounds off both ends. Fade, Filter and Chance carry state from call to call, so an extra or
 * skipped call in a frame changes the rest of the sound. Ease shapes starts and ends that would
 * click if they were cut hard. Noise is drawn from a seed, so a change in the number or order of
 * draws changes what is heard.
 */
#include "Instruments.h"

#include "Effects.h"

#include <algorithm>

namespace {

std::size_t Frames(double seconds) { return static_cast<std::size_t>(seconds * Rate); }

// Goes from 0 to 1 without a corner.
double Ease(double part) { return part >= 1 ? 1 : part <= 0 ? 0 : 0.5 - 0.5 * std::cos(part * Turn / 2); }

// The sine of so many turns. From a table, as most of the work here is sines.
double Sine(double turns) {
    // The table has one entry more than it has steps, so that step 4095 can still blend towards
    // the next. It is built once, even when several threads ask for it first. Whole turns are
    // dropped: -0.25 becomes 0.75, which is step 3072.
    constexpr int steps = 4096;
    static const std::vector<double> table = [] {
        std::vector<double> sines(steps + 1);
        for (int i = 0; i <= steps; ++i) sines[i] = std::sin(Turn * i / steps);
        return sines;
    }();
    const double place = (turns - std::floor(turns)) * steps;
    const int step = static_cast<int>(place);
    return table[step] + (table[step + 1] - table[step]) * (place - step);
}

// Dies away from frame to frame: after so many seconds about a third is left.
class Fade {
public:
    // After seconds * Rate calls the steps multiply to exp(-1), about 0.37. Each voice needs its
    // own Fade, as two users of one would make it run twice as fast.
    explicit Fade(double seconds) : _step(std::exp(-1 / (seconds * Rate))) {}
    double operator()() { return _left *= _step; }

private:
    double _step;
    double _left = 1;
};

// Fills a sound from a function of the time in seconds.
template <typename Function> Mono Render(double seconds, Function function) {
    Mono sound(Frames(seconds));
    for (std::size_t i = 0; i < sound.size(); ++i) sound[i] = static_cast<float>(function(static_cast<double>(i) / Rate));
    return sound;
}

// Modes that ring out on their own. Those too high to hold are left out.
void Ring(Mono& sound, double hertz, const Mode& mode, double phase = 0) {
    const double pitch = hertz * mode.Hertz;
    if (pitch > 16000) return;
    // Dividing by the logarithm of 1000 turns "a third is left" into "a thousandth is left" after
    // the mode's seconds.
    Fade fade(mode.Seconds / std::log(1000));
    for (std::size_t i = 0; i < sound.size(); ++i) {
        sound[i] += static_cast<float>(mode.Gain * fade() * Sine(pitch * static_cast<double>(i) / Rate + phase));
    }
}

// A note whose modes are given as multiples of its pitch.
Mono Note(double hertz, double seconds, const std::vector<Mode>& modes) {
    Mono sound(Frames(seconds));
    for (const Mode& mode : modes) Ring(sound, hertz, mode);
    for (std::size_t i = 0; i < sound.size(); ++i) {
        const double time = static_cast<double>(i) / Rate;
        sound[i] *= static_cast<float>(Ease(time / 0.002) * Ease((seconds - time) / 0.05));
    }
    return sound;
}

}

double Hertz(std::string_view note) {
    // Half tones above C, listed from A to G, since octaves begin at C. "Bb3" gives 11 - 1 = 10,
    // so 1/12 of an octave above A, less one octave: 233.08. The name must start with a capital
    // from A to G and end in a single digit.
    constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};
    int step = steps[note.front() - 'A'];
    for (const char sign : note.substr(1)) step += sign == '#' ? 1 : sign == 'b' ? -1 : 0;
    return 440 * std::pow(2, (step - 9) / 12.0 + (note.back() - '4'));
}

Mono Piano(double hertz, double seconds, double force) {
    constexpr double release = 0.18;
    // The tine's own ring: high above the note, but never shrill.
    const double tine = std::min(14.0, std::floor(5200 / hertz));
    // Higher notes die sooner: 1.7 at 220 hertz, 0.85 at 880.
    Fade ring(1.7 * std::pow(220 / hertz, 0.5)), growl(0.22), ping(0.06);
    return Render(seconds + release, [&](double time) {
        const double turns = hertz * time;
        // The bend is divided by Turn because Sine counts in turns, not radians. At a force of 0.5
        // it starts near 1.75 radians and sinks to 0.35, so the growl fades before the note does.
        const double bend = force * (0.7 + 2.8 * growl()) / Turn;
        const double body = Sine(turns + bend * Sine(turns)) + 0.25 * Sine(turns * 1.0012);
        return (body + 0.24 * force * ping() * Sine(turns * tine)) * (0.35 + 0.65 * force) * ring() * Ease(time / 0.004) *
               Ease((seconds + release - time) / release);
    });
}

Mono Bass(double hertz, double seconds) {
    constexpr double release = 0.09;
    Fade ring(1.1), second(0.7), third(0.4), finger(0.12), stretch(0.055);
    return Render(seconds + release, [&](double time) {
        // A string is a little sharp while it still swings wide.
        const double turns = hertz * (time + 0.0008 * (1 - stretch()));
        const double tone =
            0.7 * Sine(turns) + 0.6 * second() * Sine(2 * turns) + 0.4 * third() * Sine(3 * turns) + 0.15 * finger() * Sine(5 * turns);
        return tone * ring() * Ease(time / 0.009) * Ease((seconds + release - time) / release);
    });
}

Mono Marimba(double hertz, double force) {
    const double ring = 1.1 * std::pow(440 / hertz, 0.6);
    // Force only scales the upper modes, so a harder stroke is brighter while the ground note
    // keeps its level.
    return Note(hertz, ring, {{1, ring, 1}, {3.98, ring * 0.28, 0.3 * force}, {9.2, 0.06, 0.12 * force}});
}

Mono Kalimba(double hertz, double force) {
    const double ring = 1.6 * std::pow(440 / hertz, 0.4);
    return Note(hertz, ring,
                {{1, ring, 1}, {1.003, ring, 0.3}, {2, ring * 0.4, 0.16}, {5.42, 0.16, 0.2 * force}, {11.3, 0.05, 0.07 * force}});
}

Mono Bell(double hertz, double seconds) {
    return Note(
        hertz, seconds,
        {{1, seconds, 0.8}, {1.002, seconds, 0.4}, {2.01, seconds * 0.55, 0.3}, {3.02, seconds * 0.3, 0.13}, {4.55, seconds * 0.16, 0.12}});
}

Mono Strings(double hertz, double seconds, double brightness) {
    Mono sound(Frames(seconds));
    // Seven players who never agree quite.
    for (int player = 0; player < 7; ++player) {
        // The players spread from 0.105 of a half tone below the note to as much above it, with
        // the fourth exactly on it.
        const double pitch = hertz * std::pow(2, (player - 3) * 0.035 / 12);
        const double start = player * 0.37;
        for (int partial = 1; partial <= 6 && pitch * partial < 9000; ++partial) {
            const double gain = std::pow(brightness, partial - 1) / partial / 7;
            for (std::size_t i = 0; i < sound.size(); ++i) {
                sound[i] += static_cast<float>(gain * Sine(partial * (pitch * static_cast<double>(i) / Rate + start)));
            }
        }
    }
    for (std::size_t i = 0; i < sound.size(); ++i) {
        const double time = static_cast<double>(i) / Rate;
        sound[i] *= static_cast<float>(Ease(time / (seconds * 0.35)) * Ease((seconds - time) / (seconds * 0.45)));
    }
    return sound;
}

Mono Struck(const std::vector<Mode>& modes, double contact, double grit, unsigned seed) {
    Chance chance(seed);
    double longest = 0;
    for (const Mode& mode : modes) longest = std::max(longest, mode.Seconds);
    Mono sound(Frames(longest * 1.1));
    for (const Mode& mode : modes) Ring(sound, 1, mode, chance.Between(-0.12, 0.12));
    // Together the two leave a band of scraping noise. The upper edge follows the contact: 0.002
    // seconds give 3000 hertz, 0.0004 give 15000.
    Filter low = Filter::HighPass(500), high = Filter::LowPass(6 / contact, 0.6);
    Fade scrape(contact * 3);
    for (std::size_t i = 0; i < sound.size(); ++i) {
        sound[i] += high(low(static_cast<float>(chance.Between(-1, 1) * grit * scrape())));
        sound[i] *= static_cast<float>(Ease(static_cast<double>(i) / Rate / contact));
    }
    return sound;
}

Mono Breath(double seconds, double fromHertz, double toHertz, double resonance, double peak, unsigned seed) {
    Chance chance(seed);
    Filter band = Filter::BandPass(fromHertz, resonance);
    Mono sound(Frames(seconds));
    for (std::size_t i = 0; i < sound.size(); ++i) {
        const double part = static_cast<double>(i) / static_cast<double>(sound.size());
        // Tune keeps the filter's ringing, so the glide has no clicks. The pitch moves by equal
        // ratios: halfway from 2600 to 3600 is 3059, not 3100.
        if (i % 32 == 0) band.Tune(Filter::BandPass(fromHertz * std::pow(toHertz / fromHertz, part), resonance));
        // A peak of 0 or 1 divides by nothing that is zero, as part stays below 1 and the other
        // branch is taken.
        const double swell = part < peak ? Ease(part / peak) : std::pow(Ease((1 - part) / (1 - peak)), 1.5);
        sound[i] = static_cast<float>(swell) * band(static_cast<float>(chance.Between(-1, 1)));
    }
    return sound;
}

Mono Kick() {
    Fade ring(0.09), fall(0.028);
    return Render(0.32, [&](double time) {
        // The pitch is the slope of this phase: 47 + 62 * fall(), so it drops from 109 hertz
        // towards 47.
        return Sine(47 * time + 62 * 0.028 * (1 - fall())) * ring() * Ease(time / 0.003) * Ease((0.32 - time) / 0.05);
    });
}

Mono Drop(double fromHertz, double toHertz) {
    Fade ring(0.033);
    double turns = 0;
    return Render(0.12, [&](double time) {
        // Turns are added up frame by frame because the pitch moves; time multiplied by the
        // present pitch would sweep too far.
        turns += (fromHertz + (toHertz - fromHertz) * std::pow(std::min(1.0, time / 0.06), 2)) / Rate;
        return Sine(turns) * ring() * Ease(time / 0.005) * Ease((0.12 - time) / 0.03);
    });
}

Mono Brush(double seconds, double hertz, unsigned seed) {
    Chance chance(seed);
    Filter band = Filter::BandPass(hertz, 0.7), soft = Filter::LowPass(8500);
    Fade fade(seconds / 5);
    return Render(seconds, [&](double time) {
        return soft(band(static_cast<float>(chance.Between(-1, 1)))) * fade() * Ease(time / 0.006) *
               Ease((seconds - time) / (seconds * 0.3));
    });
}
