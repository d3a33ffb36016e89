/*
 * Shows the shop's parts one category at a time, sorted by price or by points. A tab leads to
 * ShowCategory, which fills the list, sorts it and renews the heading and the count. The sort keys
 * go through Press to Sort. The chosen order is kept in ShopScrollButtons, so it outlasts a change
 * of category.
 */
#include "screens/shop/ShopCatalogue.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "engine/ui/Theme.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/building/component-selection/Categories.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ItemSpecification.h"

namespace Wirecat {

using Core::Databases::ItemCategory;

void ShopScrollButtons::OnCreate() {
    // Sort reads this, and the catalogue calls Sort from its OnStart, so it is set as early as
    // creation.
    _currentActiveSortButton = _priceSortButton;
    for (const Ref<Button>& button : {_priceSortButton, _pointsSortButton}) {
        button->OnClick.Add(this, [this, button] { Press(button); });
    }
}

void ShopScrollButtons::Press(const Ref<Button>& button) {
    // Another key starts with true, and the active one turns the order round. From price with
    // true, a press on price gives false, and points after that gives true again. The comparison
    // needs the former key, so it stands before the assignment.
    _largerHigher = _currentActiveSortButton != button || !_largerHigher;
    _currentActiveSortButton = button;
    Sort();
    _list->ScrollToStart();
}

void ShopScrollButtons::Sort() {
    for (const Ref<Button>& button : {_priceSortButton, _pointsSortButton}) {
        const bool isActive = button == _currentActiveSortButton;
        const std::string look = isActive ? "cream" : "ink";
        button->SetLook("ui-key-" + look);
        GameObject* arrow = button->Object()->Find("Arrow");
        arrow->SetActive(isActive);
        for (auto* label : button->Object()->GetComponentsInChildren<Label>()) label->SetTint(Theme::FindColor("legend-" + look));
        // Both arrows get the text, though the one on the inactive key is hidden.
        arrow->GetComponent<Label>()->SetText(_largerHigher ? "sort-ascending" : "sort-descending");
    }
    if (_currentActiveSortButton == _priceSortButton)
        _list->SortByPrice(_largerHigher);
    else
        _list->SortByPoints(_largerHigher);
}

void ShopCatalogue::Open() { PrefabsService::OpenUI<ShopCatalogue>("ShopCatalogue", PrefabType::Global); }

void ShopCatalogue::OnStart() {
    StartAnim();
    _closeBtn->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    _list->OnItemTap.Add(this, [](const ShopGrid::Item& item) { ItemSpecification::Open()->Set(item); });
    ShopCategoryBtn::OnToggleSelected.Add(this, [this](const auto* tab) { ShowCategory(tab->TabID()); });
    // The first category is shown directly, without waiting for a tab to report itself.
    ShowCategory(ItemCategory::Case);
}

void ShopCatalogue::ShowCategory(ItemCategory category) {
    // Setup brings in other parts, so the sort has to follow it, and the scroll comes last.
    _list->Setup(Core::Databases::ComputerItemsDb::Instance->Shop(category));
    _sorting->Sort();
    _list->ScrollToStart();
    _categoryIcon->SetSprite(AssetsService::GetCategoryIcon(category));
    _currentCategoryText->SetText(Categories::PluralOf(category));
    _unlockedItems->SetText(Format("{0} <color=#FFC400>{1:N0}</color>/{2:N0}", QuelvoLocalization::Translate("SHOP/unlocked"),
                                   _list->CountUnlocked(), _list->Count()));
}

}
