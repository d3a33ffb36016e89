#pragma once

#include "foundation/Names.h"

namespace Wirecat::MiniGames {

// Cuts the time of frames into equal steps, by which all arcade games move: so that a game doesn't depend on how many frames a
// machine draws.
class Steps {
public:
    static constexpr float Seconds = 1.0f / 240;

    // How many steps have become due in a frame of this length.
    int Take(float frameSeconds) {
        // A step that only a rounding error keeps from being due is taken.
        constexpr double tolerance = 1e-6;
        _left += frameSeconds;
        const int steps = static_cast<int>((_left + tolerance) / Seconds);
        _left -= steps * static_cast<double>(Seconds);
        return steps;
    }

private:
    double _left = 0;
};

}
