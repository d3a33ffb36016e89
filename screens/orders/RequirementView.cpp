/*
 * Draws one wish of an order and keeps its tick up to date through the events of the requirement.
 * Init fills in the line and subscribes; later changes arrive through SetCompletedState. The
 * variant for replacing a part adds two ticks, which ShowSteps reads afresh from the requirement.
 */
#include "screens/orders/RequirementView.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "engine/ui/Button.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ItemsTip.h"

namespace Wirecat {

using Core::Orders::Catalogues;
using Core::Orders::Requirements::Building::ReplaceItemOfRarityRequirement;

void RequirementView::OnCreate() {
    GetComponent<Button>()->OnClick.Add(this, [this] { ItemsTip::ShowTipPanel(_requirement->Category()); });
}

void RequirementView::Init(const Requirement& requirement, bool isCompleted) {
    _requirement = requirement;
    // Each call adds another handler, so a view is meant for one Init; RequirementsPlace makes new
    // lines instead of filling old ones again.
    requirement->OnCompleted.Add(this, [this](const auto&, bool isNowCompleted) { SetCompletedState(isNowCompleted); });
    const std::string sign = AssetsService::GetRequirementSprite(requirement->GetIconName(Catalogues::Loaded()));
    categoryImage->SetSprite(sign);
    categoryImage->Object()->SetActive(!sign.empty());
    description->SetText(requirement->Description(QuelvoLocalization::Translate(requirement->TranslationKey()), Catalogues::Loaded()));
    const bool hasTip = ItemsTip::HasPage(requirement->Category());
    GetComponent<Button>()->SetInteractable(hasTip);
    help->SetActive(hasTip);
    // The event tells only of later changes, so the caller supplies the state to begin with.
    SetCompletedState(isCompleted);
}

void RequirementView::SetCompletedState(bool isCompleted) {
    open->SetActive(!isCompleted);
    checkMark->SetActive(isCompleted);
}

void ReplaceItemRequiremntView::Init(const Requirement& requirement, bool isCompleted) {
    // Comes first because it sets _requirement, which ShowSteps reads.
    RequirementView::Init(requirement, isCompleted);
    requirement->OnProgressChanged.Add(this, [this] { ShowSteps(); });
    ShowSteps();
    // The cast isn't checked here. It holds because RequirementsPlace picks the replace line only
    // after a dynamic_cast to this type has succeeded.
    const std::string& id = static_cast<const ReplaceItemOfRarityRequirement&>(*requirement).ItemId;
    const auto part = (*Core::Databases::ComputerItemsDb::Instance)[id];
    // A part that the catalogue doesn't know is named by its raw id.
    const std::string name = part ? part->Manufacturer + " " + part->Model : id;
    _removeDescriptionTxt->SetText(QuelvoLocalization::Translate("ORDERS_REQ/rh_sub_remove", {name}));
    _insertDescriptionTxt->SetText(QuelvoLocalization::Translate("ORDERS_REQ/rh_sub_insert"));
}

void ReplaceItemRequiremntView::ShowSteps() {
    const auto& replacing = static_cast<const ReplaceItemOfRarityRequirement&>(*_requirement);
    _removeCheckMark->SetActive(replacing.IsRemoved());
    _insertCheckMark->SetActive(replacing.IsInserted());
}

}
