/*
 * Drives one object in an endless routine, with its places measured from where it stood at the
 * start.
 */
#include "screens/city/TrainAnimationController.h"

#include "engine/motion/Tween.h"
#include "engine/time/Waits.h"

namespace Wirecat {

namespace {

constexpr double FirstPause = 60;
constexpr double Pause = 300;
constexpr float DriveSeconds = 7;

}

Routine TrainAnimationController::Drive() {
    const Vec2 stop = Object()->Transform.Position();
    // After the first, departures lie 314 seconds apart: a pause of 300 and two drives of 7.
    for (double pause = FirstPause;; pause = Pause) {
        co_await Seconds(pause);
        co_await Tween::Move(Object(), stop + _way, DriveSeconds).Ease(Easing::InCubic);
        Object()->Transform.SetPosition(stop - _way);
        co_await Tween::Move(Object(), stop, DriveSeconds).Ease(Easing::OutCubic);
    }
}

}
