/*
 * Builds a row with a picture for each requirement of an order that has one, in the order's own
 * sequence, after clearing away the row shown before.
 */
#include "screens/rooms/OrderRequirementsOverview.h"

#include "Core/Orders/Catalogues.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Image.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

void OrderRequirementsOverview::Init(const Core::Orders::Order& order) {
    Object()->DestroyChildren();
    Object()->SetActive(true);
    for (const auto& requirement : order.Requirements) {
        const std::string picture = AssetsService::GetRequirementSprite(requirement->GetIconName(Core::Orders::Catalogues::Loaded()));
        // The tile is made only once a picture is known, so a requirement without one leaves no
        // empty frame.
        if (!picture.empty()) Child<Image>(*Layout::Create("parts/OrderWish", Object()), "Icon").SetSprite(picture);
    }
}

}
