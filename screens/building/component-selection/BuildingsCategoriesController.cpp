/*
 * Gathers the category keys below its object once, on creation, and hands them their clicks,
 * parts, slot counts and locks. Init goes through all keys and asks the caller's functions about
 * each key's own category, while later updates look up a single key and do nothing when none
 * matches. Init has to come after OnCreate, or there are no keys to set up.
 */
#include "screens/building/component-selection/BuildingsCategoriesController.h"

#include "screens/building/component-selection/Categories.h"

namespace Wirecat {

void BuildingsCategoriesController::OnCreate() {
    for (MainCategoryButton* button : Object()->GetComponentsInChildren<MainCategoryButton>(true)) _buttons.emplace_back(button);
}

void BuildingsCategoriesController::Init(const std::function<void(ItemCategory)>& onClick,
                                         const std::function<int(ItemCategory)>& getSlotsCount,
                                         const std::function<Items(ItemCategory)>& getInsertedItems) {
    for (const Ref<MainCategoryButton>& button : _buttons) {
        button->OnClicked.Add(this, onClick);
        button->SetItems(getInsertedItems(button->Category()), getSlotsCount(button->Category()));
    }
}

void BuildingsCategoriesController::SetItems(ItemCategory category, int slotsCount, const Items& items) {
    if (MainCategoryButton* button = FindButton(category)) button->SetItems(items, slotsCount);
}

void BuildingsCategoriesController::SlotsCountChanged(ItemCategory category, int slotsCount, int itemsCount) {
    if (MainCategoryButton* button = FindButton(category)) button->SetItemsCount(itemsCount, slotsCount);
}

void BuildingsCategoriesController::ChangeLockedStates(ItemCategory presentCategories) {
    for (const Ref<MainCategoryButton>& button : _buttons) button->SetLocked(Categories::IsLocked(button->Category(), presentCategories));
}

MainCategoryButton* BuildingsCategoriesController::FindButton(ItemCategory category) const {
    // A key may stand for several kinds, so SATA or M2 finds the key of Drive. None must not be
    // asked for: it is contained in everything and would match the first key.
    const auto found =
        std::ranges::find_if(_buttons, [=](const auto& button) { return Categories::Contains(button->Category(), category); });
    return found == _buttons.end() ? nullptr : found->Get();
}

}
