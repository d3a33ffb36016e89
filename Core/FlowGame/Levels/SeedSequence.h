#pragma once

#include "foundation/Names.h"

namespace Wirecat::FlowGameSystem {

// The random numbers that levels are made of. A level is remembered by its seed alone, so this must never give others for
// the same one.
class SeedSequence {
public:
    explicit SeedSequence(int seed);

    // From 0 up to, but not including, 1.
    double Unit() { return Next() * (1.0 / std::numeric_limits<std::int32_t>::max()); }
    // From `from` up to, but not including, `to`.
    int Int(int from, int to) { return from + static_cast<int>(Unit() * (to - from)); }
    int Int(int to) { return Int(0, to); }
    bool Flip() { return Int(2) != 0; }

    std::int32_t Next();

private:
    std::array<std::int32_t, 56> _numbers{};
    int _first = 0;
    int _second = 21;
};

}
