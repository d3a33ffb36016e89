#pragma once

#include "engine/time/Routine.h"
#include "screens/rooms/CasePlaceInteraction.h"

namespace Wirecat {

// The places on the shelf of a room, which hang on it. They show the computers that the player has in the room, and follow every
// change of them. There are as many as the furniture gives the room. A computer that is taken away is seen to go first.
class PCShelfModelHandler : public Component {
public:
    static void Members(auto& type) { type.Field("_sleeper", &PCShelfModelHandler::_sleeper); }

protected:
    void OnStart() override;

private:
    void Follow();
    Routine LayOutWhenHidden();
    void LayOut();

    std::vector<Ref<CasePlaceInteraction>> _pcPlaces;
    bool _isHiding = false;
    // Who sleeps on the last place as long as no computer stands there.
    Ref<GameObject> _sleeper;
};

}
