/*
 * Writes a part into the named objects of a tile. Initialize does the bulk of it and ends by
 * switching off the optional marks, so counts, locks and the like must be set after it. Everything
 * goes through Switch and Write, which pass over names that the layout lacks, so large and small
 * tiles can share this code.
 */
#include "screens/catalogue/HWButtonBaseView.h"

#include "engine/scene/Child.h"
#include "engine/values/Format.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ComputerItemExtensions.h"

namespace Wirecat {

using Core::Databases::ItemCategory;

namespace {

constexpr int MostCounted = 99;

}

// SetInteractable uses this button, so it may be called only once the tile has been created.
void HWButtonBaseView::OnCreate() { _button = GetComponent<LongShortTapButton>(); }

void HWButtonBaseView::Initialize(const Core::Databases::ComputerItems::ComputerItem& item) {
    GetComponent<Image>()->SetSprite(AssetsService::GetInventoryItemRarity(item.Rarity));
    Write("Rank", AssetsService::GetRarityLetter(item.Rarity));
    // Locked and Used are tinted even while they are hidden, so they have the right colour if they
    // are switched on later.
    for (const char* printed : {"Rank", "Locked", "Used"}) {
        if (const GameObject* part = Object()->Find(printed))
            part->GetComponent<Label>()->SetTint(AssetsService::GetRarityColor(item.Rarity));
    }
    Child<Image>(*Object(), "Picture").SetSprite(AssetsService::GetIcon(item.ID));
    Write("Name", ComputerItemExtensions::GetMaker(item) + "  " + item.Model);
    Write("Points", Format("{0:N0}", item.Points));
    Switch("Score", item.Category() != ItemCategory::ThermalGrease);
    const std::vector<std::string> facts = ComputerItemExtensions::GetSpecialText(item);
    // Empty texts are written too, or a reused tile would keep the facts of its previous part.
    Write("Fact", facts.empty() ? "" : facts[0]);
    Write("Fact2", facts.size() == 2 ? facts[1] : "");
    // Clears the marks of the part that this tile showed before.
    for (const char* special : {"New", "Order", "Count", "Used", "Locked", "Unfit"}) Switch(special, false);
}

void HWButtonBaseView::SetItemsCount(int count) const {
    Write("Number", Format(count > MostCounted ? "×{0:N0}+" : "×{0:N0}", count));
    // For a single copy the number is written but stays hidden.
    Switch("Count", count > 1);
}

void HWButtonBaseView::SetUnfit(const std::string& reason) const {
    Write("Why", reason);
    Switch("Unfit", !reason.empty());
}

void HWButtonBaseView::Switch(std::string_view part, bool isOn) const {
    if (GameObject* object = Object()->Find(part)) object->SetActive(isOn);
}

void HWButtonBaseView::Write(std::string_view part, const std::string& text) const {
    // The object must carry a Label if it exists; only a missing object is passed over.
    if (const GameObject* object = Object()->Find(part)) object->GetComponent<Label>()->SetText(text);
}

}
