#pragma once

#include "engine/time/Routine.h"
#include "screens/rooms/CasePlaceInteraction.h"
#include "screens/rooms/CustomizationPlaceHandler.h"

namespace Wirecat {

// The places on the shelf of a room, which hang on it. They show the computers that the player has in the room, and follow every
// change of them. There are as many as the shelf has that is seen there, be it only to try it. A computer that is taken away is seen
// to go first.
class PCShelfModelHandler : public Component {
public:
    static void Members(auto& type) {
        type.Field("_shelf", &PCShelfModelHandler::_shelf).Field("_sleeper", &PCShelfModelHandler::_sleeper);
    }

protected:
    void OnStart() override;

private:
    void Follow();
    Routine LayOutWhenHidden();
    void LayOut();
    // How many places the shelf has that is seen.
    std::size_t CountPlaces() const;

    Ref<CustomizationPlaceHandler> _shelf;
    // The first one is where the layout puts it; the others stand in a row with it.
    std::vector<Ref<CasePlaceInteraction>> _pcPlaces;
    Vec2 _first;
    bool _isHiding = false;
    // Who sleeps on the last place as long as no computer stands there.
    Ref<GameObject> _sleeper;
};

}
