/*
 * Works out how far a change has come at a time from 0 to 1. Each kind but linear is a family and
 * a direction: In has the way in of each family, and Easing::operator() mirrors or halves it for
 * the other directions. An easing made from a Curve goes through the curve's keys instead.
 */
#include "engine/motion/Easing.h"

#include <numbers>

namespace Engine {

namespace {

// In the order of Easing::Kind, as Parse turns the index into the kind: "out-back" is 11, like
// OutBack.
constexpr std::string_view Names[] = {
    "linear",     "in-quad",       "out-quad",    "in-out-quad", "in-cubic",       "out-cubic",   "in-out-cubic",
    "in-sine",    "out-sine",      "in-out-sine", "in-back",     "out-back",       "in-out-back", "in-bounce",
    "out-bounce", "in-out-bounce", "in-elastic",  "out-elastic", "in-out-elastic",
};

constexpr float Pi = std::numbers::pi_v<float>;
constexpr float ElasticPeriod = 0.3f;

// A ball that falls to the floor and jumps up again, lower each time: where each jump ends and how high it goes.
struct Jump {
    float End, Height;
};
constexpr float Fall = 1 / 2.75f;
// Each jump lasts half as long as the one before and is a quarter as high; the last ends at 1.
constexpr Jump Jumps[] = {{Fall, 1}, {2 * Fall, 0.25f}, {2.5f * Fall, 0.0625f}, {1, 0.015625f}};

float OutBounce(float time) {
    // The first is only the second half of a jump.
    float begin = -Fall;
    for (const auto [end, height] : Jumps) {
        if (time < end) {
            // Goes from -1 where the jump begins through 0 at its top to 1 where it ends. Halfway
            // through the second jump the result is 1 - 0.25 = 0.75.
            const float fromTop = (2 * time - begin - end) / (end - begin);
            return 1 - height * (1 - fromTop * fromTop);
        }
        begin = end;
    }
    return 1;
}

// The way in of each family; the way out is the same from behind.
float In(int family, float time, float overshoot) {
    switch (family) {
    case 0:
        return time * time;
    case 1:
        return time * time * time;
    case 2:
        return 1 - std::cos(time * Pi / 2);
    case 3:
        return time * time * ((overshoot + 1) * time - overshoot);
    case 4:
        return 1 - OutBounce(1 - time);
    default:
        // Misses 0 by about 0.0005 at time 0, so Easing::operator() answers for the ends itself.
        return -std::exp2(10 * (time - 1)) * std::sin((time - 1 - ElasticPeriod / 4) * 2 * Pi / ElasticPeriod);
    }
}

}

float Curve::operator()(float time) const {
    if (Keys.empty()) return 0;
    const auto after = std::ranges::upper_bound(Keys, time, {}, &Key::Time);
    if (after == Keys.begin()) return Keys.front().Value;
    if (after == Keys.end()) return Keys.back().Value;
    // With keys in the order of their times, from.Time <= time < to.Time holds here, so the length
    // isn't 0.
    const Key &from = after[-1], &to = *after;
    const float length = to.Time - from.Time, part = (time - from.Time) / length, left = 1 - part;
    return left * left * ((1 + 2 * part) * from.Value + part * length * from.SlopeOut) +
           part * part * ((1 + 2 * left) * to.Value - left * length * to.SlopeIn);
}

std::optional<Easing> Easing::Parse(std::string_view name) {
    const auto found = std::ranges::find(Names, name);
    if (found == std::end(Names)) return std::nullopt;
    return Easing(static_cast<Kind>(found - Names));
}

float Easing::operator()(float time) const {
    if (_curve) return (*_curve)(time);
    if (_kind == Linear || time <= 0 || time >= 1) return std::clamp(time, 0.0f, 1.0f);
    // InOutCubic is 6: 5 / 3 = 1 is the cubic family, and 5 % 3 = 2 means in and out.
    const int family = (_kind - 1) / 3;
    switch ((_kind - 1) % 3) {
    case 0:
        return In(family, time, _overshoot);
    case 1:
        return 1 - In(family, 1 - time, _overshoot);
    default:
        return time < 0.5f ? In(family, 2 * time, _overshoot) / 2 : 1 - In(family, 2 - 2 * time, _overshoot) / 2;
    }
}

}
