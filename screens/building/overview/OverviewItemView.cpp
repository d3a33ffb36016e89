/*
 * Fills a card in one of two ways: for a whole category, with a counter and an empty state, or for
 * one given part. Both ways end in Show, which writes the details of one part, and SetPower, which
 * writes the points.
 */
#include "screens/building/overview/OverviewItemView.h"

#include "Core/Catalogue/Rarity.h"
#include "engine/ui/Theme.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/building/component-selection/Categories.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ComputerItemExtensions.h"
#include "screens/catalogue/RarityPane.h"

namespace Wirecat {

void OverviewItemView::OnCreate() {
    // The card passes itself, so a listener can ask it for its part and category.
    GetComponent<Button>()->OnClick.Add(this, [this] { OnClick(*this); });
}

void OverviewItemView::Init(const std::vector<Item>& items, int slotsCount) {
    category->SetText(Categories::ShortNameOf(_category));
    _itemGrp->SetActive(!items.empty());
    _emptyGrp->SetActive(items.empty());
    _emptyCategoryIcon->SetSprite(AssetsService::GetCategoryIcon(_category));
    GetComponent<Button>()->SetInteractable(!items.empty());
    // One slot needs no counter; 2 parts in 4 slots read 2/4. ComputerOverview also decides by
    // this flag what a click opens.
    _needShowCounter = slotsCount > 1;
    counterTxt->Object()->SetActive(_needShowCounter);
    counterTxt->SetText(Format("<color=#FFC400>{0:N0}</color>/{1:N0}", items.size(), slotsCount));
    // Reset before the early return, or a card filled again with nothing would still offer its
    // former part.
    _item = nullptr;
    if (items.empty()) return;
    // Of equally rare parts max_element gives the first, which is the one in the lowest slot when
    // the list is sorted by slots. The return above ensures that there is one.
    Show(*std::ranges::max_element(
        items, {}, [](const Item& item) { return Core::Databases::ComputerItems::RarityExtensions::GetPriority(item->Rarity); }));
    SetPower(items);
}

void OverviewItemView::Init(const Item& item) {
    // Here the category follows the part and replaces the one bound from the layout.
    _category = item->Category();
    category->SetText(QuelvoLocalization::Translate(TranslationKeyOf(_category)));
    _itemGrp->SetActive(true);
    _emptyGrp->SetActive(false);
    counterTxt->Object()->SetActive(false);
    Show(item);
    SetPower({item});
}

void OverviewItemView::Show(const Item& item) {
    _item = item;
    icon->SetSprite(AssetsService::GetIcon(item->ID));
    ShowRarity(*bg, item->Rarity);
    manufacturer->SetText(ComputerItemExtensions::GetMaker(*item));
    model->SetText(item->Model);
    // Can be empty, in which case the line stays blank; otherwise only the first fact fits on the
    // card.
    const std::vector<std::string> facts = ComputerItemExtensions::GetSpecialText(*item);
    // The range of a fan's speeds is too long for a card.
    special->SetText(item->Category() == ItemCategory::Cooler ? ComputerItemExtensions::GetSpecial(*item)
                     : facts.empty()                          ? ""
                                                              : facts.front());
}

void OverviewItemView::SetPower(const std::vector<Item>& items) const {
    int points = 0;
    for (const Item& item : items) points += item->Points;
    _powerValue->SetText(Format("{0:N0}", points));
    // The colour goes by the number of parts: 1200 and 800 points show as 2000 in mint, a lone
    // 1200 in amber.
    _powerValue->SetTint(Theme::FindColor(items.size() == 1 ? "amber" : "mint"));
}

}
