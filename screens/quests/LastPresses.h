#pragma once

#include "engine/objects/Component.h"
#include "foundation/Names.h"

namespace Wirecat {

// Stops the pointer for a moment. Whoever presses their way through a story often presses once more than there are pages, and
// that press mustn't reach the key that comes back there.
class LastPresses : public Component {
public:
    static void Catch();

protected:
    void OnStart() override;
    bool IsHit(Vec2) const override { return true; }
};

}
