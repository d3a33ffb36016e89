#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/Names.h"

namespace Wirecat {

enum class SwipeDirection { None, Up, Down, Left, Right, UpLeft, UpRight, DownLeft, DownRight };

// Tells in which direction the pointer was drawn over its object, unless that was too short to mean anything.
class SwipeArea : public Graphic {
public:
    SwipeArea() { SetTint({0, 0, 0, 0}); }

    Event<SwipeDirection> Swiped;

    SwipeDirection GetDirection(Vec2 way) const;

    static void Members(auto& type) {
        Graphic::Members(type);
        type.Field("_minSwipeDistance", &SwipeArea::_minSwipeDistance).Field("_useEightDirections", &SwipeArea::_useEightDirections);
    }

protected:
    bool OnPointerDown(const Pointer&) override { return true; }
    bool OnBeginDrag(const Pointer&) override { return true; }
    void OnEndDrag(const Pointer& pointer) override {
        const Vec2 way = pointer.Position - pointer.Start;
        if (way.Length() >= _minSwipeDistance) Swiped(GetDirection(way));
    }

private:
    float _minSwipeDistance = 50;
    // Diagonals too.
    bool _useEightDirections = false;
};

}
