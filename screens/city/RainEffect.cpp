/*
 * Lays a moving tile over the city on rainy days, once the camera's size reaches a limit. OnStart
 * ties SetRain to the camera, SetRain fades the alpha, and OnUpdate asks for a new picture only
 * while that alpha is above zero.
 */
#include "screens/city/RainEffect.h"

#include "engine/draw/Canvas.h"
#include "engine/objects/World.h"
#include "screens/city/MainCameraFocus.h"

namespace Wirecat {

namespace {

constexpr double StepsPerSecond = 20;
constexpr float FadeSeconds = 0.5f;
constexpr const char* Tile = "town-rain";
// On these days of the month the newspaper promises rain.
constexpr std::array RainyDays{2, 5, 8, 12, 15, 17, 20, 23, 26, 30};

}

void RainEffect::OnStart() {
    SetAlpha(0);
    MainCameraFocus& camera = *MainCameraFocus::Instance;
    const bool isRainy = std::ranges::count(RainyDays, Clock::UtcNow().ToLocal().Day()) > 0;
    const auto follow = [this, isRainy](float size) { SetRain(isRainy && size >= _nearest); };
    camera.OnOrtoSizeChange.Add(this, follow);
    follow(camera.GetCamera()->Size());
}

void RainEffect::SetRain(bool isRain) {
    // Every change of the camera's size comes here, so an unchanged answer mustn't start the fade
    // again.
    if (std::exchange(_isRain, isRain) == isRain) return;
    _fade.Kill();
    _fade = Tween::To(this, &Graphic::Alpha, &Graphic::SetAlpha, isRain ? 1 : 0, FadeSeconds).Ease(Easing::Linear);
}

void RainEffect::OnUpdate() {
    const auto step = static_cast<std::int64_t>(Clock::Now() * StepsPerSecond);
    // The exchange comes first, so the step is kept up to date even while no rain is seen.
    if (std::exchange(_step, step) != step && Alpha() > 0) World::RequestDraw();
}

void RainEffect::OnDraw(Painter&) {
    if (Alpha() == 0) return;
    Canvas& canvas = *Canvas::Instance;
    const Picture& tile = canvas.Find(Tile);
    const Vec2 side = tile.Size, size = Object()->Transform.Size();
    const double passed = static_cast<double>(_step) / StepsPerSecond;
    // Gives a start between minus one tile and 0, so that the top and left edges stay covered.
    // With a length of 100, after one second, a speed of 256 gives 56 and then -44; a speed of -45
    // stays -45.
    const auto begin = [passed](float speed, float length) {
        const double shift = std::fmod(passed * speed, length);
        return static_cast<float>(shift > 0 ? shift - length : shift);
    };
    for (float y = begin(_scrollSpeed.Y, side.Y); y < size.Y; y += side.Y) {
        for (float x = begin(_scrollSpeed.X, side.X); x < size.X; x += side.X) {
            canvas.DrawPart(tile, {0, 0, 1, 1}, Object()->Transform.ToRoot(), {x, y, side.X, side.Y}, Tint());
        }
    }
}

}
