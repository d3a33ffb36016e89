#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/Names.h"
#include "screens/rooms/CustomizationPlaceHandler.h"

namespace Wirecat {

// A key for one of a room's places, with a picture of what stands there. Without a place it is for all furniture.
class CategoryButton : public Component {
public:
    Event<CategoryButton*> OnSelected;

    void Init(CustomizationPlaceHandler* place) { _place = place; }
    CustomizationPlaceHandler* Place() const { return _place.Get(); }
    // An empty place has the faint picture of something that could stand there.
    void ShowFurniture(const std::string& furnitureId);
    void SetOn(bool on);

    static void Members(auto& type) { type.Field("activeImg", &CategoryButton::activeImg).Field("icon", &CategoryButton::icon); }

protected:
    void OnCreate() override {
        GetComponent<Button>()->OnClick.Add(this, [this] { OnSelected(this); });
    }

private:
    Ref<GameObject> activeImg;
    Ref<Image> icon;
    Ref<CustomizationPlaceHandler> _place;
};

}
