/*
 * Sorts the sprites below its object by how their names begin, adds puffs of smoke, and hands them
 * to two endless routines: one switches windows, the other moves smoke, boats and lamps while the
 * camera's size is above _far. The tint goes another way. The camera's size, the visibility of the
 * rooms and SetLight each change one factor and end in Dim, which works out the whole colour anew,
 * so the order in which they come doesn't matter.
 */
#include "screens/city/CityLights.h"

#include "engine/draw/Canvas.h"
#include "engine/time/Waits.h"
#include "engine/world/Camera.h"

namespace Wirecat {

namespace {

constexpr std::string_view WindowName = "town-window", LampsName = "town-string", BoatName = "town-boat";
constexpr Color Darkest{0x8C, 0x9A, 0xA6};
constexpr float FallSeconds = 0.5f;
constexpr float ShortestPause = 0.6f;
constexpr float LongestPause = 2.5f;

// More pictures a second would cost much and show little.
constexpr double StepSeconds = 0.1;
// The attic's chimney, and the way of what comes out of it.
constexpr Vec2 Chimney{152, -250}, SmokesWay{26, -70};
constexpr int Puffs = 3;
constexpr double SmokeSeconds = 7;
// Over the roofs, and under the haze.
constexpr int SmokeOrder = 999'990;
constexpr Vec2 BoatsWay{100, -50};
constexpr double BoatSeconds = 40, LampSeconds = 3;

// Goes from 0 to 1 and back in so many seconds.
float Swing(double time, double seconds) { return static_cast<float>((1 - std::cos(time / seconds * 2 * std::numbers::pi)) / 2); }

}

void CityLights::OnStart() {
    for (Sprite* sprite : Object()->GetComponentsInChildren<Sprite>()) {
        const std::string& name = sprite->Name();
        if (name.starts_with(LampsName)) _lamps.emplace_back(sprite);
        // The resting place is kept because MoveTo sets places outright and doesn't add to them.
        if (name.starts_with(BoatName)) _boats.push_back({sprite->Object(), sprite->Object()->Transform.Position()});
        if (!name.starts_with(WindowName)) continue;
        sprite->SetAlpha(_random.Int(0, 2) ? 1 : 0);
        _windows.emplace_back(sprite);
    }
    for (int i = 0; i < Puffs; i++) {
        auto* puff = GameObject::Create("Smoke", Object())->AddComponent<Sprite>();
        puff->SetName("home-smoke");
        puff->SetOrder(SmokeOrder);
        puff->SetAlpha(0);
        _smoke.emplace_back(puff);
    }
    StartRoutine(Live());
    Camera::Of(*Object())->OnSizeChanged.Add(this, &CityLights::Dim);
    for (const Ref<RendererVisibilityChange>& room : _rooms) room->OnVisibilityChanged.Add(this, &CityLights::Fall);
    if (!_windows.empty()) StartRoutine(SwitchWindows());
}

Routine CityLights::SwitchWindows() {
    for (;;) {
        // The wait comes before the check, so that a round with no window in view still gives
        // control back and doesn't spin.
        co_await Seconds(_random.Float(ShortestPause, LongestPause));
        // Only windows in view switch.
        std::vector<Ref<Sprite>> seen = _windows;
        std::erase_if(seen, [camera = Camera::Of(*Object())](const auto& window) { return !camera->Sees(*window->Object()); });
        if (seen.empty()) continue;
        Sprite& window = *_random.Pick(seen);
        window.SetAlpha(window.Alpha() > 0 ? 0 : 1);
    }
}

Routine CityLights::Live() {
    const Ref<Camera> camera = Camera::Of(*Object());
    for (;;) {
        co_await Until([this, camera] { return camera->Size() > _far; });
        co_await Seconds(StepSeconds);
        MoveTo(Clock::Now());
    }
}

// All of it follows from the time alone, so after a pause things are where they would have been
// anyway.
void CityLights::MoveTo(double time) {
    for (std::size_t i = 0; i < _smoke.size(); i++) {
        // Puffs lie a third of a turn apart. At 3.5 seconds the second is at 0.5 + 0.33 = 0.83 of
        // its way, with an alpha of 0.17. A puff is at its clearest, 6/7, after a seventh of the
        // way.
        const double turns = time / SmokeSeconds + static_cast<double>(i) / Puffs;
        const auto part = static_cast<float>(turns - std::floor(turns));
        _smoke[i]->Object()->Transform.SetPosition(Chimney + SmokesWay * part);
        _smoke[i]->Object()->Transform.SetScale({0.15f + part * 0.4f, 0.15f + part * 0.4f});
        _smoke[i]->SetAlpha(std::min(part * 6, 1 - part));
    }
    for (const Boat& boat : _boats) boat.Body->Transform.SetPosition(boat.Place + BoatsWay * Swing(time, BoatSeconds));
    for (const Ref<Sprite>& lamps : _lamps) lamps->SetAlpha(1 - 0.15f * Swing(time, LampSeconds));
}

void CityLights::Fall() {
    const bool isInRoom = std::ranges::any_of(_rooms, [](const auto& room) { return room->IsVisible(); });
    // The new tween starts from the present value, so a change in mid-fall turns round without a
    // jump. The old one must go first, or both would write _fallen.
    _falling.Kill();
    _falling = Tween::To(this, _fallen, isInRoom ? 1 : 0, FallSeconds, [this](float fallen) {
        _fallen = fallen;
        Dim();
    });
}

void CityLights::SetLight(float light) {
    _light = light;
    Dim();
}

void CityLights::Dim() {
    // With sizes of 12 and 20, a camera at 16 gives 0.5. The two sizes must differ.
    const float nearness = std::clamp((_far - Camera::Of(*Object())->Size()) / (_far - _near), 0.0f, 1.0f);
    // Whoever looks up from their room soon sees the whole city, and it mustn't come in jerks.
    if (nearness < 1) Canvas::Instance->Prepare("town-");
    const auto light = static_cast<std::uint8_t>(255 * _light);
    GetComponent<Sprite>()->SetTint(Dusk(nearness * _fallen) * Color{light, light, light});
    _air->SetAlpha(1 - nearness);
}

// A part of 0 gives white, which leaves a picture as it is; 0.5 gives a red of 255 - 115 * 0.5,
// cut to 197.
Color CityLights::Dusk(float part) {
    const auto mix = [&](std::uint8_t darkest) { return static_cast<std::uint8_t>(255 - static_cast<float>(255 - darkest) * part); };
    return {mix(Darkest.R), mix(Darkest.G), mix(Darkest.B)};
}

}
