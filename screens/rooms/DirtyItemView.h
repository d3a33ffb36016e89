#pragma once

#include "Core/Rooms/DirtyItems.h"
#include "engine/world/Collider.h"
#include "engine/world/Sprite.h"
#include "foundation/Names.h"

namespace Wirecat {

class CustomizationPlaceHandler;

// A piece of rubbish in a room, named after what it is. It can be tapped, and while the room is cleared up a mark breathes under it if
// nothing else has to go first.
class DirtyItemView : public Component {
public:
    using Room = Core::Databases::Interior::Room;

    Event<DirtyItemView*> OnClick;

    void Init(Room room);
    const Core::Rooms::DirtyItem& Item() const { return *_dirtyItem; }
    // The place for furniture on which it lies, or null.
    CustomizationPlaceHandler* Place() const { return _place.Get(); }
    void SetCleanable(bool cleanable) { _circleObj->SetActive(cleanable); }
    // It shrinks away in a cloud of dust.
    void Vanish();
    static constexpr float SwellSeconds = 0.08f, ShrinkSeconds = 0.18f;

    static void Members(auto& type) {
        type.Field("_circleObj", &DirtyItemView::_circleObj)
            .Field("_picture", &DirtyItemView::_picture)
            .Field("_place", &DirtyItemView::_place);
    }

private:
    Ref<GameObject> _circleObj;
    Ref<Sprite> _picture;
    Ref<CustomizationPlaceHandler> _place;
    const Core::Rooms::DirtyItem* _dirtyItem = nullptr;
};

}
