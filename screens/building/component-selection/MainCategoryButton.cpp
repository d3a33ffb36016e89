/*
 * Writes the state of one category into the widgets of its button. OnCreate sets what depends on
 * the category alone, its name and icon, so _category must hold its value by then. The owner later
 * calls SetLocked and SetItems as the computer changes, and a press goes out through OnClicked
 * with the category.
 */
#include "screens/building/component-selection/MainCategoryButton.h"

#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/building/component-selection/Categories.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ComputerItemExtensions.h"
#include "screens/catalogue/RarityPane.h"

namespace Wirecat {

namespace {

constexpr float LockedAlpha = 0.5f;

}

void MainCategoryButton::OnCreate() {
    auto* button = GetComponent<Button>();
    button->OnClick.Add(this, [this] { OnClicked(_category); });
    button->OnRefused.Add(this, [] { ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("BUILDING_MENU/not_yet_why")); });
    _categoryName->SetText(Categories::ShortNameOf(_category));
    _categoryIcon->SetSprite(AssetsService::GetCategoryIcon(_category));
}

void MainCategoryButton::SetLocked(bool isLocked) {
    _addIcon->SetActive(!isLocked);
    _lockIcon->SetActive(isLocked);
    // Starts from the present tint and changes its alpha, to 0.5 when locked and back to 1 when
    // not.
    _categoryIcon->SetTint(_categoryIcon->Tint().WithAlpha(isLocked ? LockedAlpha : 1));
    _hint->SetText(QuelvoLocalization::Translate(isLocked ? "BUILDING_MENU/not_yet" : "BUILDING_MENU/add"));
    GetComponent<Button>()->SetInteractable(!isLocked);
}

// The first item is dereferenced, so it must not be null. With an empty list the item's texts and
// icon keep their old contents behind the panel that is switched off.
void MainCategoryButton::SetItems(const std::vector<Item>& items, int slotsCount) {
    _noItemPanel->SetActive(items.empty());
    _itemInfoPanel->SetActive(!items.empty());
    if (!items.empty()) {
        const auto& item = *items.front();
        ShowRarity(*_bg, item.Rarity);
        _itemIcon->SetSprite(AssetsService::GetIcon(item.ID));
        _manufacturer->SetText(ComputerItemExtensions::GetMaker(item));
        _itemName->SetText(item.Model);
        const std::vector<std::string> facts = ComputerItemExtensions::GetSpecialText(item);
        // An item may have no facts, and front() on an empty vector is undefined, hence the test.
        _specTxt->SetText(facts.empty() ? "" : facts.front());
    }
    SetItemsCount(static_cast<int>(items.size()), slotsCount);
}

void MainCategoryButton::SetItemsCount(int count, int slotsCount) {
    // With 2 parts and 4 slots this reads 2/4, the 2 in colour.
    _counterTxt->SetText(Format("<color=#FFC400>{0:N0}</color>/{1:N0}", count, slotsCount));
}

}
