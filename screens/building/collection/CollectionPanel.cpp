/*
 * Fills a grid with the parts of one category and counts those that the player has found. A
 * selected tab reaches ShowCategory, which fades the content out, has SetupGrid rebuild it and
 * fades it in again. The grid asks ShowCell for its cells by index into _keepers, so the keepers
 * and the grid's count have to change together.
 */
#include "screens/building/collection/CollectionPanel.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/Rarity.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/building/component-selection/Categories.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ItemSpecification.h"

namespace Wirecat {

using Core::Databases::ComputerItemsDb;

CollectionPanel* CollectionPanel::Open() { return PrefabsService::OpenUI<CollectionPanel>("CollectionPanel", PrefabType::Global); }

void CollectionPanel::OnCreate() {
    _closeBtn->OnClick.Add(this, &CollectionPanel::RmDropFromPool);
    CollectionPanelCategory::OnToggleSelected.Add(this, [this](const auto* tab) { ShowCategory(tab->TabID()); });
    _grid->ShowCell = [this](GameObject& cell, int item) {
        cell.GetComponent<CollectionHWButton>()->Set(_keepers[static_cast<std::size_t>(item)]);
    };
}

void CollectionPanel::OnStart() {
    AddToPanelsPool();
    // Set directly and not through ShowCategory, so the first category appears without a fade, and
    // a tab that reports Case afterwards changes nothing.
    _currentCategory = ItemCategory::Case;
    SetupGrid();
}

void CollectionPanel::ShowCategory(ItemCategory category) {
    // The new category is stored even before the fade begins; choosing the one already shown ends
    // here.
    if (std::exchange(_currentCategory, category) == category) return;
    // A quick second choice stops the running fade, perhaps before its grid was built. That loses
    // nothing, as SetupGrid reads _currentCategory, which is already the latest choice.
    _switchSeq.Kill();
    const auto fade = [this](float alpha) {
        return Tween::To(_contentCanvasGrp.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, _duration / 2);
    };
    _switchSeq = Sequence(this).Append(fade(0)).Call([this] { SetupGrid(); }).Append(fade(1));
}

void CollectionPanel::SetupGrid() {
    _keepers.clear();
    for (const auto& item : ComputerItemsDb::Instance->GetItems(_currentCategory)) {
        const auto& keeper = _keepers.emplace_back(std::make_shared<CollectionItemKeeper>(item));
        const auto look = [](const CollectionItemKeeper& chosen) {
            if (chosen.IsFound) return ItemSpecification::Open()->Set(chosen.Item);
            ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("GLOBAL_UI/item_is_not_found"));
        };
        keeper->OnShortTap.Add(this, look);
        keeper->OnLongTap.Add(this, look);
    }
    // Highest priority first, and equal ones stay in the order of the database: priorities 1, 3,
    // 1, 2 become 3, 2, 1, 1, with the earlier 1 still ahead. It has to be done before the grid
    // refreshes, because cells find their keeper by position.
    std::ranges::stable_sort(_keepers, std::greater(), [](const auto& keeper) {
        return Core::Databases::ComputerItems::RarityExtensions::GetPriority(keeper->Item->Rarity);
    });
    _grid->SetCount(static_cast<int>(_keepers.size()));
    _grid->Refresh();
    _grid->ScrollToStart();

    const auto found = std::ranges::count_if(_keepers, &CollectionItemKeeper::IsFound);
    _unlockedCount->SetText(
        Format("{0} <color=#FFC400>{1:N0}</color>/{2:N0}", QuelvoLocalization::Translate("BUILDING_MENU/found"), found, _keepers.size()));
    _categoryName->SetText(Categories::PluralOf(_currentCategory));
    _categoryIcon->SetSprite(AssetsService::GetCategoryIcon(_currentCategory));
}

}
