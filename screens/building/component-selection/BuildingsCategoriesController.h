#pragma once

#include "screens/building/component-selection/MainCategoryButton.h"

namespace Wirecat {

// The bench's keys for the kinds of parts. It belongs on an object below which they all hang.
class BuildingsCategoriesController : public Component {
public:
    using ItemCategory = Core::Databases::ItemCategory;
    using Items = std::vector<MainCategoryButton::Item>;

    void Init(const std::function<void(ItemCategory)>& onClick, const std::function<int(ItemCategory)>& getSlotsCount,
              const std::function<Items(ItemCategory)>& getInsertedItems);

    // Finds the key of a kind; that of drives by either of theirs.
    void SetItems(ItemCategory category, int slotsCount, const Items& items);
    void SlotsCountChanged(ItemCategory category, int slotsCount, int itemsCount);
    // Locks those whose parts would have nothing to sit on. Takes all kinds that are in the computer.
    void ChangeLockedStates(ItemCategory presentCategories);

    static void Members(auto&) {}

protected:
    void OnCreate() override;

private:
    MainCategoryButton* FindButton(ItemCategory category) const;

    std::vector<Ref<MainCategoryButton>> _buttons;
};

}
