#include "Core/Orders/Order.h"

#include "Core/Computer/PostChecker.h"
#include "Core/Orders/Catalogues.h"

namespace Wirecat::Core::Orders {

using Databases::ItemCategory;

std::vector<ItemCategory> Order::GetMissingParts(const ComputerSystem::Computer& computer, const Catalogues& catalogues) const {
    std::vector<ItemCategory> missing;
    if (!IsForNewComputer()) return missing;
    for (const auto& failure : ComputerSystem::Software::PostChecker::RunPOST(computer, *catalogues.Parts))
        missing.push_back(failure.Part());
    const auto cooler = computer.GetItemReference(ItemCategory::Cooler);
    if (!cooler || !(*catalogues.Parts)[*cooler]) missing.push_back(ItemCategory::Cooler);
    return missing;
}

bool Order::IsCompleted(const ComputerSystem::Computer* computer, const Catalogues& catalogues) const {
    const auto isMet = [&](const auto& requirement) { return requirement->IsMetBy(*this, computer, catalogues); };
    return std::ranges::all_of(Requirements, isMet) && (!computer || GetMissingParts(*computer, catalogues).empty());
}

void Order::TellProgress(const ComputerSystem::Computer* computer, const Catalogues& catalogues) const {
    for (const auto& requirement : Requirements) requirement->IsCompleted(*this, computer, catalogues);
}

}
