#pragma once

#include "engine/ui/Graphic.h"

namespace Engine {

// Dims all that lies below it, but for a round hole at the middle of another object, which it follows wherever that goes.
// The pointer gets through the hole only. Without a target everything is dimmed.
class DimHole : public Graphic {
public:
    Ref<GameObject> Target;

    float Radius() const { return _radius; }
    void SetRadius(float radius);
    // The hole closes round its target from beyond the edges of the screen.
    void CloseIn();

    static void Members(auto& type) {
        Graphic::Members(type);
        type.Field("target", &DimHole::Target).Property("radius", &DimHole::Radius, &DimHole::SetRadius);
    }

protected:
    void OnDraw(Painter& painter) override;
    bool IsHit(Vec2 point) const override;

private:
    // As the picture shows it.
    static constexpr float NearRadius = 344;

    float _radius = NearRadius;
};

}
