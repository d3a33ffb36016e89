/*
 * Draws a price as an icon and an amount, with a fixed icon for real money and the catalogue's
 * icon for everything else.
 */
#include "screens/costs/CostElement.h"

#include "Core/Costs/CostKinds.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

namespace {

constexpr const char* ToyNote = "cur-note";

}

void CostElement::SetCost(const Core::CostSystem::Cost& cost) {
    const bool isRealMoney = dynamic_cast<const Core::CostSystem::RealPayment*>(&cost) != nullptr;
    const auto [group, name] = cost.GetSpriteInfo();
    const std::string icon = isRealMoney ? ToyNote : AssetsService::GetSpriteByGroup(group, name);
    _icon->SetSprite(icon);
    // The icon's parent is the place that it takes in the row.
    _icon->Object()->Parent()->SetActive(!icon.empty());
    _countTxt->SetText(cost.GetTarget("{0}"));
    // A price of 1 hides the number and a price of 2 shows it, but real money shows its text even
    // at 1.
    _countTxt->Object()->SetActive(isRealMoney || cost.Target() != 1);
}

}
