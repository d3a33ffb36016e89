#pragma once

#include "engine/objects/World.h"
#include "engine/ui/Dim.h"
#include "foundation/Names.h"

namespace Wirecat {

// Follows something that moves. When that jumps, it glides after it.
class SoftPlace {
public:
    explicit SoftPlace(Vec2 start) : _last(start) {}
    // This is called once a frame.
    Vec2 Follow(Vec2 goal);

private:
    Vec2 _last, _behind;
};

// A light that closes in on something from the whole screen, and follows it.
class SoftLight {
public:
    Dim::Hole Follow(const Dim::Hole& goal);

private:
    SoftPlace _corner{{}}, _size{World::Size()};
};

// Dims the screen but for what the tutorial shows, and keeps the pointer from all of it but for some places.
class TutorialLight : public Dim {
public:
    void Light(std::vector<Hole> holes);
    void Open(std::vector<Rect> places) { _openings = std::move(places); }
    bool IsOpen(Vec2 point) const;

    // A rectangle with so much room on each side.
    static Hole Frame(const Rect& place, float room);
    // A circle, or a frame for what is too wide for one.
    static Hole Around(const Rect& place);

    static void Members(auto& type) { Dim::Members(type); }

protected:
    std::vector<Hole> Holes() const override { return _holes; }
    bool IsHit(Vec2 point) const override;

private:
    std::vector<Hole> _holes;
    std::vector<Rect> _openings;
};

}
