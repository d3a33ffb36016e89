/*
 * Shows one wish of the customer for the kind of part being chosen and keeps its tick up to date.
 * UpdatePanel picks a wish, listens to it and fills in the texts; from then on the wish's own
 * event leads to Set. Set shows or hides the tick and, if another wish about these parts is still
 * open, calls UpdatePanel again to move on. Init has to come first, and without an order the view
 * stays hidden.
 */
#include "screens/building/BuildingRequirementView.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/Requirements/GameNeeds.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/building/component-selection/Categories.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ItemsTip.h"

namespace Wirecat {

using Core::Orders::Catalogues;

namespace {

constexpr float TickSwell = 1.3f;
constexpr float SwellSeconds = 0.09f, SettleSeconds = 0.16f;

}

void BuildingRequirementView::OnCreate() {
    GetComponent<Button>()->OnClick.Add(this, [this] {
        if (req) ItemsTip::ShowTipPanel(req->Category());
    });
}

void BuildingRequirementView::Init(Order newOrder, Computer newPc) {
    order = std::move(newOrder);
    pc = std::move(newPc);
    Object()->SetActive(false);
}

void BuildingRequirementView::UpdatePanel(ItemCategory itemCategory) {
    if (!order) return;
    currentItemCategory = itemCategory;
    const Requirement before = req;
    // Open means that the view was seen without its tick. This is read before anything below
    // changes either of them.
    const bool wasOpen = Object()->IsActive() && !select->IsSelfActive();
    // Stops following first, since FindRequirement tests the wishes and would raise their events.
    Follow(nullptr);
    Follow(FindRequirement());
    Object()->SetActive(req != nullptr);
    if (!req) return;
    const std::string name = order->ClientInfo ? order->ClientInfo->Name : "";
    face->SetSprite(AssetsService::GetCustomer(name));
    customer->SetText(QuelvoLocalization::Translate("BUILDING_MENU/wishes_for", {QuelvoLocalization::Translate(name)}));
    const std::string icon = AssetsService::GetRequirementSprite(req->GetIconName(Catalogues::Loaded()));
    category->SetSprite(icon);
    category->Object()->SetActive(!icon.empty());
    GetComponent<Button>()->SetInteractable(ItemsTip::HasPage(req->Category()));
    description->SetText(req->Description(QuelvoLocalization::Translate(req->TranslationKey()), Catalogues::Loaded()));
    const std::string needed = Core::Orders::Requirements::Software::GameNeeds(*order, *req, itemCategory, Catalogues::Loaded());
    needs->SetText(needed);
    needsSheet->SetActive(!needed.empty());
    // The tick pops only if the same wish was open on the screen before. A wish that is already
    // met when it first appears just gets its tick.
    Set(IsMet(req), wasOpen && req == before);
}

void BuildingRequirementView::Hide() {
    // Without this, a wish met later would still reach the hidden view through its event.
    Follow(nullptr);
    Object()->SetActive(false);
}

void BuildingRequirementView::Follow(Requirement requirement) {
    if (req) req->OnCompleted.RemoveAll(this);
    req = std::move(requirement);
    // The tick is looked at before Set changes it, so a wish reported as met twice pops only once.
    if (req) req->OnCompleted.Add(this, [this](const auto&, bool isMet) { Set(isMet, !select->IsSelfActive()); });
}

bool BuildingRequirementView::IsMet(const Requirement& requirement) const {
    return requirement->IsCompleted(*order, pc.get(), Catalogues::Loaded());
}

BuildingRequirementView::Requirement BuildingRequirementView::FindRequirement() const {
    const auto isAbout = [this](const Requirement& requirement) {
        return Categories::Contains(requirement->Category(), currentItemCategory);
    };
    const auto& all = order->Requirements;
    auto found = std::ranges::find_if(all, [&](const Requirement& requirement) { return isAbout(requirement) && !IsMet(requirement); });
    // No open wish is about these parts now, so this takes the first in the order's list that is
    // either met and about them or open and about others.
    if (found == all.end())
        found = std::ranges::find_if(all, [&](const Requirement& requirement) { return isAbout(requirement) || !IsMet(requirement); });
    return found == all.end() ? nullptr : *found;
}

void BuildingRequirementView::PopTick() {
    // Starts small, swells to 1.3 within 0.09 seconds and settles at 1 in another 0.16.
    select->Transform.SetScale({});
    Sequence(select.Get())
        .Append(Tween::Scale(select.Get(), TickSwell, SwellSeconds))
        .Append(Tween::Scale(select.Get(), 1, SettleSeconds).Ease(Easing::OutBack));
}

void BuildingRequirementView::Set(bool isMet, bool wasOpen) {
    select->SetActive(isMet);
    if (!isMet) {
        // Stops the tick's animation, which may still run, so that the next one starts afresh.
        Tween::KillAll(select.Get());
        select->Transform.SetScale({1, 1});
        return;
    }
    const bool isMoreToDo = std::ranges::any_of(order->Requirements, [this](const Requirement& other) {
        return other != req && Categories::Contains(other->Category(), currentItemCategory) && !IsMet(other);
    });
    // This doesn't go round in circles: an open wish about these parts exists, so UpdatePanel
    // finds an open one, and the Set that follows ends at the branch for unmet wishes.
    if (isMoreToDo)
        UpdatePanel(currentItemCategory);
    else if (wasOpen)
        PopTick();
}

}
