#pragma once

#include "engine/motion/Tween.h"
#include "screens/rooms/DirtyItemView.h"

namespace Wirecat {

// Lets the player clear up a room: everything in it loses its colours but the rubbish that can go.
class CleaningController : public Component {
public:
    using Room = Core::Databases::Interior::Room;

    // A piece was tapped, whether or not the room is being cleared up.
    Event<DirtyItemView*> OnItemChosen;

    // May come again whenever the room is unlocked.
    void Init(Room room);
    void EnableCleaning(bool enabled);
    // Shows what can go now.
    void Refresh();

    static void Members(auto&) {}

private:
    // What loses its colours darkens first, and what gets them back has them before it grows light again. Cats keep theirs.
    void GrayActive(bool active);

    std::vector<Ref<DirtyItemView>> _dirtyItemViews;
    Room _room = Room::Attic;
    bool _isCleaning = false;
    Tween _greying;
};

}
