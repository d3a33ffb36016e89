#include "screens/city/CityLights.h"

#include "engine/time/Waits.h"
#include "engine/world/Camera.h"

namespace Wirecat {

namespace {

constexpr std::string_view WindowName = "town-window";
constexpr Color Darkest{0x8C, 0x9A, 0xA6};
constexpr float FallSeconds = 0.5f;
constexpr float ShortestPause = 0.6f;
constexpr float LongestPause = 2.5f;

}

void CityLights::OnStart() {
    for (Sprite* sprite : Object()->GetComponentsInChildren<Sprite>()) {
        if (!sprite->Name().starts_with(WindowName)) continue;
        sprite->SetAlpha(_random.Int(0, 2) ? 1 : 0);
        _windows.emplace_back(sprite);
    }
    Camera::Of(*Object())->OnSizeChanged.Add(this, &CityLights::Dim);
    for (const Ref<RendererVisibilityChange>& room : _rooms) room->OnVisibilityChanged.Add(this, &CityLights::Fall);
    if (!_windows.empty()) StartRoutine(SwitchWindows());
}

Routine CityLights::SwitchWindows() {
    for (;;) {
        co_await Seconds(_random.Float(ShortestPause, LongestPause));
        Sprite& window = *_random.Pick(_windows);
        window.SetAlpha(window.Alpha() > 0 ? 0 : 1);
    }
}

void CityLights::Fall() {
    const bool isInRoom = std::ranges::any_of(_rooms, [](const auto& room) { return room->IsVisible(); });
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
    const float nearness = std::clamp((_far - Camera::Of(*Object())->Size()) / (_far - _near), 0.0f, 1.0f);
    const auto light = static_cast<std::uint8_t>(255 * _light);
    GetComponent<Sprite>()->SetTint(Dusk(nearness * _fallen) * Color{light, light, light});
    _air->SetAlpha(1 - nearness);
}

Color CityLights::Dusk(float part) {
    const auto mix = [&](std::uint8_t darkest) { return static_cast<std::uint8_t>(255 - static_cast<float>(255 - darkest) * part); };
    return {mix(Darkest.R), mix(Darkest.G), mix(Darkest.B)};
}

}
