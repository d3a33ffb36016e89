#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/rooms/CategoryButton.h"
#include "screens/rooms/CustomizationButton.h"
#include "screens/rooms/CustomizationController.h"
#include "screens/rooms/ItemDescription.h"

namespace Wirecat {

class RoomController;

// Furnishes the room in which the player is. They choose a place, by its key or in the room itself, and then what shall stand
// there; each choice is seen at once. What they don't buy is gone when the window closes.
class CustomizationPanel : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("closeBtn", &CustomizationPanel::closeBtn)
            .Field("_categories", &CustomizationPanel::_categories)
            .Field("_categoryName", &CustomizationPanel::_categoryName)
            .Field("_all", &CustomizationPanel::_all)
            .Field("_body", &CustomizationPanel::_body)
            .Field("placeToSpawn", &CustomizationPanel::placeToSpawn)
            .Field("_scrollRect", &CustomizationPanel::_scrollRect)
            .Field("viewPortGrp", &CustomizationPanel::viewPortGrp)
            .Field("_selectCategory", &CustomizationPanel::_selectCategory)
            .Field("_description", &CustomizationPanel::_description);
    }

protected:
    void OnStart() override;

private:
    using Place = CustomizationPlaceHandler;
    using ItemPointer = CustomizationButton::ItemPointer;

    void AddCategories();
    // Null is for all furniture of the room.
    void Select(Place* place);
    // No category: the player looks at the room.
    void FocusRoomDefaultState();
    void ShowStrip(std::vector<ItemPointer> items, bool canBeEmpty);
    void AddButton(const char* layout, const ItemPointer& item);
    std::vector<ItemPointer> ItemsFor(const Place& place) const;
    void Choose(const ItemPointer& item);
    // The place of that item's kind.
    Place* PlaceFor(const Core::Databases::Interior::InteriorItem& item) const;
    void LightUp(Place* place);
    void OnItemBought(const std::string& itemId);
    void Refresh();
    void Close();
    bool IsBought(const Core::Databases::Interior::InteriorItem& item) const;

    Ref<Button> closeBtn;
    Ref<GameObject> _categories, _body, placeToSpawn, _selectCategory;
    Ref<CategoryButton> _all;
    Ref<Label> _categoryName;
    Ref<ScrollView> _scrollRect;
    Ref<CanvasGroup> viewPortGrp;
    Ref<ItemDescription> _description;

    Ref<RoomController> _room;
    Ref<CustomizationController> _controller;
    std::vector<Ref<CategoryButton>> _categoryButtons;
    std::vector<Ref<CustomizationButton>> _buttons;
    Ref<Place> _currentPlace;
    ItemPointer _selectedItem;
};

}
