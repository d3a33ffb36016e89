#pragma once

#include "engine/ui/Dim.h"

namespace Engine {

// Dims all that lies below it, but for a round hole at the middle of another object, which it follows wherever that goes.
// Without a target everything is dimmed.
class DimHole : public Dim {
public:
    Ref<GameObject> Target;

    float Radius() const { return _radius; }
    void SetRadius(float radius);
    // The hole closes round its target from beyond the edges of the screen.
    void CloseIn();

    static void Members(auto& type) {
        Dim::Members(type);
        type.Field("target", &DimHole::Target).Property("radius", &DimHole::Radius, &DimHole::SetRadius);
    }

protected:
    std::vector<Hole> Holes() const override;

private:
    // As the picture shows it.
    static constexpr float NearRadius = 344;

    float _radius = NearRadius;
};

}
