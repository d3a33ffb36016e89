#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/time/TimeService.h"
#include "screens/building/component-selection/Categories.h"

namespace Wirecat {

// Leads from one kind of parts to the next, past those that have no place in the computer yet. Behind the last one the way leads back
// to the whole computer. The arrow keys go the same ways.
class CategoriesSwitch : public Component {
public:
    using ItemCategory = Core::Databases::ItemCategory;

    // With each kind that it comes to, also the first.
    Event<ItemCategory> OnCategorySwitch;
    // The player has been through all of them.
    Event<> OnHome;

    // Takes all kinds that are in the computer.
    void Init(ItemCategory currentCategory, ItemCategory presentCategories);
    void SetPresentCategories(ItemCategory presentCategories);
    // Draws the eye to the way on for a moment.
    void Blink();

    static void Members(auto& type) {
        type.Field("_prevCategoryBtn", &CategoriesSwitch::_prevCategoryBtn)
            .Field("_nextCategoryBtn", &CategoriesSwitch::_nextCategoryBtn)
            .Field("_prevName", &CategoriesSwitch::_prevName)
            .Field("_nextName", &CategoriesSwitch::_nextName)
            .Field("_nextIcon", &CategoriesSwitch::_nextIcon)
            .Field("_rigthCategoryBlick", &CategoriesSwitch::_rigthCategoryBlick)
            .Field("_clickCooldownSec", &CategoriesSwitch::_clickCooldownSec);
    }

protected:
    void OnCreate() override;
    void OnDisable() override { _clickLocked = false; }

private:
    void SwitchCategory(ItemCategory category);
    void GoBack();
    void GoOn();
    void ShowWays();
    // Runs it unless the last one was but a moment ago, so that a hasty hand doesn't miss a kind.
    void SafeClick(const std::function<void()>& action);

    Ref<Button> _prevCategoryBtn, _nextCategoryBtn;
    Ref<Label> _prevName, _nextName, _nextIcon;
    Ref<GameObject> _rigthCategoryBlick;
    float _clickCooldownSec = 1;
    bool _clickLocked = false;
    TimeService::TimerPtr _blinking;
    ItemCategory _currentCategory = ItemCategory::None;
    ItemCategory _present = ItemCategory::None;
};

}
