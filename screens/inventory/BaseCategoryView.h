#pragma once

#include "engine/ui/CanvasGroup.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/ToggleStateHandler.h"

namespace Wirecat {

// What the player owns: parts, those that came out of computers, computers without a place, pastes, and money.
enum class InventoryCategoryType { Items, UsedParts, Gifts, Resources, Currency };

// The key of one of them at the window's side.
class InventoryCategory : public Tabs::ToggleStateHandler<InventoryCategoryType> {
public:
    static void Members(auto& type) { ToggleStateHandler::Members(type); }
};

// One page of the inventory. It reads the player's record anew each time that it is shown. While there is nothing to show, it says so
// instead, and where such things come from.
class BaseCategoryView : public Component {
public:
    InventoryCategoryType Type() const { return type; }
    virtual void Init() = 0;
    // Whatever the player was about to do with several things on it is called off.
    virtual void ExitModes() {}

    void Show();
    void Hide();

    static void Members(auto& type) {
        type.Field("type", &BaseCategoryView::type)
            .Field("noItemsPanel", &BaseCategoryView::noItemsPanel)
            .Field("objectsToHide", &BaseCategoryView::objectsToHide);
    }

protected:
    void SetNoItemsPanel(bool isEmpty) const;

private:
    InventoryCategoryType type = InventoryCategoryType::Items;
    Ref<GameObject> noItemsPanel;
    // All that makes no sense without anything to show.
    std::vector<Ref<GameObject>> objectsToHide;
    Tween _fade;
};

}
