#pragma once

#include "screens/rooms/CasePlaceInteraction.h"

namespace Wirecat {

// The places on the shelf of a room, which hang on it. They show the computers that the player has in the room, and follow
// every change of them. There are as many as his furniture gives the room.
class PCShelfModelHandler : public Component {
public:
    static void Members(auto&) {}

protected:
    void OnStart() override;

private:
    void LayOut();

    std::vector<Ref<CasePlaceInteraction>> _pcPlaces;
};

}
