/*
 * Rebuilds the list of an order's wishes, with a line for each and, where GameNeeds has something
 * to say, a note right below it.
 */
#include "screens/orders/RequirementsPlace.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "Core/Orders/Requirements/GameNeeds.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Label.h"
#include "screens/orders/RequirementView.h"

namespace Wirecat {

void RequirementsPlace::Init(const Core::Orders::Order& order, const Core::ComputerSystem::Computer* computer) {
    using Core::Orders::Requirements::Building::ReplaceItemOfRarityRequirement;
    using Core::Orders::Requirements::Software::GameNeeds;
    // Old lines go first, so a second Init replaces the list instead of adding to it.
    content->DestroyChildren();
    for (const auto& requirement : order.Requirements) {
        // The type decides the layout. Init is virtual, so the same call through RequirementView
        // also fills the two steps of a replace line.
        const bool isReplacing = dynamic_cast<const ReplaceItemOfRarityRequirement*>(requirement.get()) != nullptr;
        const bool isCompleted = requirement->IsCompleted(order, computer, Core::Orders::Catalogues::Loaded());
        Layout::Create(isReplacing ? "parts/ReplaceRequirementLine" : "parts/RequirementLine", content.Get())
            ->GetComponent<RequirementView>()
            ->Init(requirement, isCompleted);
        const std::string needs = GameNeeds(order, *requirement, Core::Databases::ItemCategory::All, Core::Orders::Catalogues::Loaded());
        if (!needs.empty()) Child<Label>(*Layout::Create("parts/WishNeeds", content.Get()), "Needs").SetText(needs);
    }
}

}
