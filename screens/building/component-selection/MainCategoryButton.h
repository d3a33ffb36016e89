#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// The key of the bench that leads to the parts of one kind. It shows the first of them that is in the computer, how many there
// are and how many there could be. It is locked until the part is there that they are mounted on.
class MainCategoryButton : public Component {
public:
    using ItemCategory = Core::Databases::ItemCategory;
    using Item = std::shared_ptr<const Core::Databases::ComputerItems::ComputerItem>;

    Event<ItemCategory> OnClicked;

    ItemCategory Category() const { return _category; }
    void SetLocked(bool isLocked);
    // Takes the parts in the computer, by their slots.
    void SetItems(const std::vector<Item>& items, int slotsCount);
    void SetItemsCount(int count, int slotsCount);

    static void Members(auto& type) {
        type.Field("_category", &MainCategoryButton::_category)
            .Field("_categoryName", &MainCategoryButton::_categoryName)
            .Field("_counterTxt", &MainCategoryButton::_counterTxt)
            .Field("_itemInfoPanel", &MainCategoryButton::_itemInfoPanel)
            .Field("_bg", &MainCategoryButton::_bg)
            .Field("_itemIcon", &MainCategoryButton::_itemIcon)
            .Field("_manufacturer", &MainCategoryButton::_manufacturer)
            .Field("_itemName", &MainCategoryButton::_itemName)
            .Field("_specTxt", &MainCategoryButton::_specTxt)
            .Field("_noItemPanel", &MainCategoryButton::_noItemPanel)
            .Field("_categoryIcon", &MainCategoryButton::_categoryIcon)
            .Field("_hint", &MainCategoryButton::_hint)
            .Field("_addIcon", &MainCategoryButton::_addIcon)
            .Field("_lockIcon", &MainCategoryButton::_lockIcon);
    }

protected:
    void OnCreate() override;

private:
    ItemCategory _category = ItemCategory::None;
    Ref<Label> _categoryName, _counterTxt, _manufacturer, _itemName, _specTxt, _hint;
    Ref<Image> _bg, _itemIcon, _categoryIcon;
    Ref<GameObject> _itemInfoPanel, _noItemPanel, _addIcon, _lockIcon;
};

}
