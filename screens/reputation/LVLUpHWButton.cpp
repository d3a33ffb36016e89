/*
 * Plays the opening of the lock on a tile. Unlock starts all the motions and returns without
 * waiting for them. The shackle's leap is added to where it stands, so a second call would carry
 * it further.
 */
#include "screens/reputation/LVLUpHWButton.h"

#include "engine/motion/Tween.h"

namespace Wirecat {

namespace {

constexpr float SpringSeconds = 0.25f;
constexpr Vec2 ShackleLeap{22, -48};
constexpr float ShackleTurn = 24;
constexpr float OpenAfter = 0.3f;
constexpr float FadeSeconds = 0.4f;

}

void LVLUpHWButton::Unlock() {
    Tween::Move(_shackle.Get(), _shackle->Transform.Position() + ShackleLeap, SpringSeconds).Ease(Easing::OutBack);
    Tween::Rotate(_shackle.Get(), ShackleTurn, SpringSeconds).Ease(Easing::OutBack);
    for (const Ref<GameObject>& scrap : _scraps) {
        // The scrap's place is its goal, so it is read before the scrap goes to the origin. It
        // arrives after 0.3 + 0.4 = 0.7 seconds, just as the lock has faded.
        const Vec2 place = scrap->Transform.Position();
        scrap->Transform.SetPosition({});
        scrap->SetActive(true);
        Tween::Move(scrap.Get(), place, OpenAfter + FadeSeconds);
    }
    Tween::To(lockCanvasGrp.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 0, FadeSeconds).Delay(OpenAfter);
}

}
