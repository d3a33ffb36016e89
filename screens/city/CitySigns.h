#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/world/Collider.h"
#include "foundation/Names.h"

namespace Wirecat {

// All that is written over the roofs. It is there while the player sees the city from above.
class CitySigns : public Component {
public:
    // The houses with signs can be tapped only then.
    Event<bool> OnSeen;
    bool IsSeen() const { return _isSeen; }

    // Lets a house be tapped as long as its sign is seen.
    static void Follow(const Component& sign, Collider& house);

    static void Members(auto& type) { type.Field("nearest", &CitySigns::_nearest); }

protected:
    void OnStart() override;

private:
    void Follow(float size);

    // The size of the camera from which on it is seen.
    float _nearest = 26;
    bool _isSeen = false;
    Tween _fade;
};

}
