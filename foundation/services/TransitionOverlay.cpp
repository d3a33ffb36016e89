#include "foundation/services/TransitionOverlay.h"

#include "engine/app/App.h"
#include "engine/draw/Canvas.h"
#include "engine/objects/World.h"
#include "engine/scene/Scenes.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

#include <malloc.h>

namespace Wirecat {

namespace {

constexpr float KeySize = 240;
// How much larger the keys are than their places, so that nothing shows between their round corners.
constexpr float Overlap = 20;
constexpr Color KeyColor{0x0F, 0x27, 0x30, 0xFF};
// The part of the time in which a single key grows when they follow each other.
constexpr float KeyShare = 0.5f;

// How long it stays closed at most while the pictures of what comes are unpacked.
constexpr double LongestUnpacking = 1;

// As long as it lives, nobody sees what is drawn.
struct Hiding {
    Hiding() { Canvas::Instance->IsCovered = true; }
    ~Hiding() { Canvas::Instance->IsCovered = false; }
    Hiding(const Hiding&) = delete;
};

float EaseInOut(float part) { return part < 0.5f ? 2 * part * part : 1 - 2 * (1 - part) * (1 - part); }

}

Task<> TransitionOverlay::Play(const TransitionSettings& settings, const std::string& sceneName, std::function<void()> atCut) {
    if (_isPlaying) throw Exception("A transition is under way already");
    _isPlaying = true;
    const TaskSource<> ended;
    StartRoutine(Run(settings, sceneName, std::move(atCut), ended));
    return ended.Task();
}

Routine TransitionOverlay::Run(TransitionSettings settings, std::string sceneName, std::function<void()> atCut, TaskSource<> ended) {
    _isDiagonal = settings.IsDiagonal;
    for (const double start = Clock::RealNow(); _covered < 1;) {
        co_await NextFrame();
        const auto passed = static_cast<float>(Clock::RealNow() - start);
        _covered = passed < settings.CoverSeconds ? passed / settings.CoverSeconds : 1;
        World::RequestDraw();
    }
    // One covered frame is seen before the work of the change holds up the next.
    co_await NextFrame();
    {
        const Hiding hiding;
        Change(sceneName, atCut);
        const double limit = Clock::RealNow() + LongestUnpacking;
        do co_await NextFrame();
        while (Canvas::Instance->IsUnpacking() && Clock::RealNow() < limit);
        // What the old scene and the work of the change leave behind would otherwise stay with the process.
        ::malloc_trim(0);
    }
    for (const double start = Clock::RealNow(); _covered > 0;) {
        co_await NextFrame();
        _covered = std::max(0.0f, 1 - static_cast<float>(Clock::RealNow() - start) / settings.OpenSeconds);
        World::RequestDraw();
    }
    _isPlaying = false;
    ended.SetResult();
}

void TransitionOverlay::Change(const std::string& sceneName, const std::function<void()>& atCut) {
    try {
        if (!sceneName.empty()) Scenes::Load(sceneName);
    } catch (...) {
        // The old scene is gone and there is no new one.
        App::Instance->Fail(std::current_exception());
    }
    try {
        if (atCut) atCut();
    } catch (...) { Log::Exception("What a transition hides has failed", std::current_exception()); }
}

void TransitionOverlay::OnDraw(Painter&) {
    if (_covered <= 0) return;
    Canvas& canvas = *Canvas::Instance;
    const Picture& key = canvas.Find("ui-white");
    const Vec2 size = World::Size();
    const int columns = static_cast<int>(std::ceil(size.X / KeySize)), rows = static_cast<int>(std::ceil(size.Y / KeySize));
    for (int row = 0; row < rows; row++) {
        for (int column = 0; column < columns; column++) {
            const float order = _isDiagonal ? static_cast<float>(row + column) / static_cast<float>(std::max(1, rows + columns - 2)) : 0;
            const float share = _isDiagonal ? KeyShare : 1;
            const float grown = EaseInOut(std::clamp((_covered - order * (1 - share)) / share, 0.0f, 1.0f));
            if (grown <= 0) continue;
            const float side = (KeySize + Overlap) * grown;
            const Vec2 middle{(static_cast<float>(column) + 0.5f) * KeySize, (static_cast<float>(row) + 0.5f) * KeySize};
            canvas.Draw(key, {}, {middle.X - side / 2, middle.Y - side / 2, side, side}, KeyColor);
        }
    }
}

}
