#pragma once

#include "engine/time/Clock.h"
#include "engine/ui/Graphic.h"
#include "foundation/Names.h"

namespace Wirecat {

// Leads on and back by strokes to the side. Behind them may lie something that costs: a press that slips is none, nor is a slow or
// slanting one, and of two that follow each other at once only the first counts.
class SwipeSwitchArea : public Graphic {
public:
    SwipeSwitchArea() { SetTint({0, 0, 0, 0}); }

    Event<> OnSwipeLeft, OnSwipeRight;

    static void Members(auto& type) { Graphic::Members(type); }

protected:
    bool OnPointerDown(const Pointer&) override {
        _pressedAt = Clock::RealNow();
        return true;
    }
    bool OnBeginDrag(const Pointer&) override { return true; }
    void OnEndDrag(const Pointer& pointer) override {
        const double now = Clock::RealNow();
        const Vec2 way = pointer.Position - pointer.Start;
        const bool isStroke = std::abs(way.X) >= Shortest && std::abs(way.Y) <= std::abs(way.X) * Steepest;
        if (!isStroke || now - _pressedAt > LongestSeconds || now - _swipedAt < PauseSeconds) return;
        _swipedAt = now;
        way.X > 0 ? OnSwipeRight() : OnSwipeLeft();
    }

private:
    static constexpr float Shortest = 80;
    static constexpr float Steepest = 0.5f;
    static constexpr double LongestSeconds = 0.6;
    static constexpr double PauseSeconds = 0.25;

    double _pressedAt = 0;
    double _swipedAt = -PauseSeconds;
};

}
