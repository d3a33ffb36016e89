/*
 * Turns the way a pointer was drawn into the nearest of four or eight directions.
 */
#include "foundation/widgets/SwipeArea.h"

#include <numbers>

namespace Wirecat {

SwipeDirection SwipeArea::GetDirection(Vec2 way) const {
    // They go from the right on, against the clock.
    using enum SwipeDirection;
    constexpr std::array directions{Right, UpRight, Up, UpLeft, Left, DownLeft, Down, DownRight};
    // The added turn keeps the cast positive: {0, -10} gives 1.25, and with eight steps 10 % 8 is
    // 2, Up.
    const float turns = std::atan2(-way.Y, way.X) / (2 * std::numbers::pi_v<float>)+1;
    const float steps = _useEightDirections ? 8 : 4;
    const auto step = static_cast<std::size_t>(turns * steps + 0.5f) % static_cast<std::size_t>(steps);
    return directions[_useEightDirections ? step : step * 2];
}

}
