/*
 * Fades the light of the city and of the rooms' sprites towards a given level, while the objects
 * in `_lit` stay fully bright. Each step of the fade runs through Shine.
 */
#include "screens/rooms/Spotlight.h"

namespace Wirecat {

namespace {

constexpr float FadeSeconds = 0.3f;

Color Grey(float light, float alpha) {
    // The fraction is cut off: 0.5 gives 127.
    const auto part = static_cast<std::uint8_t>(255 * light);
    return Color{part, part, part}.WithAlpha(alpha);
}

}

void Spotlight::LightOnly(std::vector<Ref<GameObject>> lit, float rest) {
    _lit = std::move(lit);
    FadeTo(rest);
}

// `_lit` is kept, so those objects stay bright while all else catches up.
void Spotlight::End() { FadeTo(1); }

void Spotlight::FadeTo(float rest) {
    _fading.Kill();
    _fading = Tween::To(this, _rest, rest, FadeSeconds, [this](float now) { Shine(now); });
}

void Spotlight::Shine(float rest) {
    _rest = rest;
    _city->SetLight(rest);
    for (const Ref<Sprite>& room : _rooms) {
        for (Sprite* sprite : room->Object()->GetComponentsInChildren<Sprite>(true)) {
            const auto holds = [&](const Ref<GameObject>& object) { return object && sprite->Object()->IsWithin(*object); };
            // What hangs on another sprite takes on its colour.
            if (sprite->Object()->GetComponentInParents<Sprite>() == room.Get())
                sprite->SetTint(Grey(std::ranges::any_of(_lit, holds) ? 1 : rest, sprite->Alpha()));
        }
    }
}

}
