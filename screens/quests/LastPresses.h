#pragma once

#include "engine/objects/Component.h"
#include "foundation/Names.h"

namespace Wirecat {

// Stops the pointer for a moment. Whoever presses their way through a story often presses more often than there are pages, and
// those presses mustn't reach the key that comes back there. It ends once they have come to rest.
class LastPresses : public Component {
public:
    static void Catch();

protected:
    void OnCreate() override;
    void OnUpdate() override;
    bool IsHit(Vec2) const override { return true; }
    bool OnPointerDown(const Pointer&) override;

private:
    void CatchFor(double seconds);

    double _end = 0;
};

}
