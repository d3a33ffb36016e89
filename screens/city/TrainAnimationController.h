#pragma once

#include "engine/objects/GameObject.h"
#include "foundation/Names.h"

namespace Wirecat {

// The tram: it stands at its stop, leaves now and then, and comes back from the other end of the city.
class TrainAnimationController : public Component {
public:
    static void Members(auto& type) { type.Field("way", &TrainAnimationController::_way); }

protected:
    void OnStart() override { StartRoutine(Drive()); }

private:
    Routine Drive();

    // From the stop to where it is out of sight.
    Vec2 _way;
};

}
