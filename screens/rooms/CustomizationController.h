#pragma once

#include "Core/Rooms/RoomsInfo.h"
#include "screens/rooms/CustomizationPlaceHandler.h"

namespace Wirecat {

// Furnishes a room: shows at once whatever the player tries, and keeps what is theirs when they have finished.
class CustomizationController : public Component {
public:
    using Room = Core::Databases::Interior::Room;

    // May come again whenever the room is unlocked.
    void Init(Room room);
    // When it ends, all that is the player's goes into the record at once; what isn't vanishes again.
    void SetActiveCustomization(bool active);
    // Puts into the record what is the player's of all that stands there now.
    void Keep();

    const std::vector<Ref<CustomizationPlaceHandler>>& Places() const { return _places; }
    // What stands there now, whether it is the player's or not.
    const std::string& FurnitureAt(const CustomizationPlaceHandler& place) const;
    // Tries a piece of furniture; an empty ID clears the place.
    void Try(CustomizationPlaceHandler& place, const std::string& furnitureId);

    static void Members(auto&) {}

private:
    void ShowAll();

    Room _room = Room::Attic;
    std::vector<Ref<CustomizationPlaceHandler>> _places;
    Core::UserSystem::RoomInfo::Furniture _currentSetup;
    bool _isCustomizing = false;
};

}
