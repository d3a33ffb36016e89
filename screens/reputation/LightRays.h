#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/Names.h"

namespace Wirecat {

// Soft light that streams in all directions from behind a prize. It fades out towards the edge of its object, and can be turned
// without a cost, unlike a large picture.
class LightRays : public Graphic {
public:
    LightRays() { BlocksPointer = false; }
    static void Members(auto& type) { Graphic::Members(type); }

protected:
    void OnDraw(Painter& painter) override;
};

}
