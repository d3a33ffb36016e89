/*
 * A subtractive generator: 55 numbers are filled from the seed, and each call of Next replaces one
 * by its difference from another 21 places on. Slot 0 stays unused.
 */
#include "Core/FlowGame/Levels/SeedSequence.h"

namespace Wirecat::FlowGameSystem {

namespace {

constexpr std::int32_t Largest = std::numeric_limits<std::int32_t>::max(), Start = 161803398;
constexpr int Count = 55, Stride = 21, Mixes = 4;

// The difference in 32 bits, brought up where it is negative.
std::int32_t Minus(std::int32_t a, std::int32_t b) {
    const auto difference = static_cast<std::int32_t>(static_cast<std::uint32_t>(a) - static_cast<std::uint32_t>(b));
    return difference < 0 ? difference + Largest : difference;
}

}

SeedSequence::SeedSequence(int seed) {
    // The smallest int has no positive counterpart, so std::abs can't be used on it.
    std::int32_t last = Start - (seed == std::numeric_limits<int>::min() ? Largest : std::abs(seed)), next = 1;
    _numbers[Count] = last;
    for (int i = 1; i < Count; ++i) {
        // 21 and 55 share no factor, so each slot from 1 to 54 is filled once: 21, 42, 8 and so
        // on.
        std::int32_t& number = _numbers[Stride * i % Count];
        number = next;
        next = Minus(last, next);
        last = number;
    }
    for (int mix = 0; mix < Mixes; ++mix) {
        for (int i = 1; i <= Count; ++i) _numbers[i] = Minus(_numbers[i], _numbers[1 + (i + 30) % Count]);
    }
}

std::int32_t SeedSequence::Next() {
    _first = _first % Count + 1;
    _second = _second % Count + 1;
    std::int32_t number =
        static_cast<std::int32_t>(static_cast<std::uint32_t>(_numbers[_first]) - static_cast<std::uint32_t>(_numbers[_second]));
    // Largest itself is lowered by one, which keeps Unit below 1.
    if (number == Largest) --number;
    if (number < 0) number += Largest;
    return _numbers[_first] = number;
}

}
