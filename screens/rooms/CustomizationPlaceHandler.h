#pragma once

#include "Core/Rooms/RoomSlots.h"
#include "engine/world/Collider.h"
#include "engine/world/Sprite.h"
#include "foundation/Names.h"

namespace Wirecat {

// A place in a room for one piece of furniture, named after the kind that fits there. It shows what stands in it. While the room is
// furnished it can be tapped, and an empty one shows that something could stand there. At other times a tap is for the furniture:
// only tables do something with it.
class CustomizationPlaceHandler : public Component {
public:
    using Room = Core::Databases::Interior::Room;

    // While the room is furnished.
    Event<CustomizationPlaceHandler*> OnCustomizationClick;
    // Something else stands here, perhaps only to be looked at.
    Event<> OnShown;

    void Init(Room room);
    // Null for what can't be furnished, such as the Office's walls.
    const Core::Rooms::FurnitureSlot* Slot() const { return _slot; }
    bool IsCustomizable() const { return _slot && IsUnlocked(); }
    // The walls and the floor themselves: whoever taps them means none of the furniture.
    bool IsGround() const;
    // Not while something has to be done first, or lies there.
    bool IsUnlocked() const;

    // An empty ID is for nothing. What is tried out moves in.
    void Show(const std::string& furnitureId);
    // It has been bought, and is set down for good.
    void SetDown();
    const std::string& FurnitureId() const { return _furnitureId; }
    void SetCustomizable(bool isCustomizing);
    // The rim of the chosen one, or of what could stand there. As long as none is chosen, the empty ones offer themselves.
    void EnableOutline(bool isChosen, bool isAnyChosen);
    // Leaves the rest of the scene in the dim.
    void LightUp() const;

    // Something that could stand here; empty when there is nothing of the kind.
    std::string Example() const;
    // The picture in which a piece of furniture stands in a room, and the one by which a list shows it.
    static std::string PictureOf(const std::string& furnitureId) { return "interior-" + furnitureId; }
    static std::string TileOf(const std::string& furnitureId);

    static void Members(auto& type) {
        type.Field("box", &CustomizationPlaceHandler::_box)
            .Field("_outline", &CustomizationPlaceHandler::_outline)
            .Field("_model", &CustomizationPlaceHandler::_model)
            .Field("_free", &CustomizationPlaceHandler::_free)
            .Field("_whenEmpty", &CustomizationPlaceHandler::_whenEmpty)
            .Field("_litWith", &CustomizationPlaceHandler::_litWith);
    }

protected:
    void OnCreate() override;

private:
    // What is seen of a place while the room is furnished. Only an empty one can be offered.
    enum class Mark { None, Chosen, Offered };

    void Click();
    void Draw();
    // From so far above its place. What lies flat fades in instead, over what was there before.
    void MoveIn(float height, const std::string& before);

    Room _room = Room::Attic;
    const Core::Rooms::FurnitureSlot* _slot = nullptr;
    // See the layout of this part.
    std::string _box;
    bool _isFlat = false;
    // What lies there instead of furniture.
    std::vector<Ref<GameObject>> _whenEmpty;
    // What stands on it, or what it stands on.
    std::vector<Ref<GameObject>> _litWith;
    Ref<Sprite> _outline, _model;
    // The sign of an empty place. It lies over everything, because other things may stand before the place.
    Ref<Sprite> _free;
    std::string _furnitureId;
    bool _isCustomizing = false;
    Mark _mark = Mark::None;
};

}
