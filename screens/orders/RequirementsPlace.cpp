#include "screens/orders/RequirementsPlace.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "engine/scene/Layout.h"
#include "screens/orders/RequirementView.h"

namespace Wirecat {

void RequirementsPlace::Init(const Core::Orders::Order& order, const Core::ComputerSystem::Computer* computer) {
    using Core::Orders::Requirements::Building::ReplaceItemOfRarityRequirement;
    content->DestroyChildren();
    for (const auto& requirement : order.Requirements) {
        const bool isReplacing = dynamic_cast<const ReplaceItemOfRarityRequirement*>(requirement.get()) != nullptr;
        const bool isCompleted = requirement->IsCompleted(order, computer, Core::Orders::Catalogues::Loaded());
        Layout::Create(isReplacing ? "parts/ReplaceRequirementLine" : "parts/RequirementLine", content.Get())
            ->GetComponent<RequirementView>()
            ->Init(requirement, isCompleted);
    }
}

}
