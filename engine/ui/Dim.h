#pragma once

#include "engine/ui/Graphic.h"

namespace Engine {

// Dims all that lies below it, but for some holes with a light rim. The pointer gets through them only.
class Dim : public Graphic {
public:
    // A rectangle of the root with round corners. A circle is nothing but corners.
    struct Hole {
        Rect Place;
        float Corner = 0;

        static Hole Round(Vec2 middle, float radius) { return {{middle.X - radius, middle.Y - radius, 2 * radius, 2 * radius}, radius}; }
        bool operator==(const Hole&) const = default;
        bool Contains(Vec2 point) const;
        // How far it is narrower at this height than in its middle, on each side.
        float InsetAt(float y) const;
    };

    static void Members(auto& type) { Graphic::Members(type); }

protected:
    virtual std::vector<Hole> Holes() const = 0;
    void OnDraw(Painter& painter) override;
    bool IsHit(Vec2 point) const override;

private:
    static void DrawNight(Painter& painter, const Rect& place, const std::vector<Hole>& holes, Color color);
    static void DrawRim(Painter& painter, const Hole& hole, const std::vector<Hole>& all, Color color);
};

}
