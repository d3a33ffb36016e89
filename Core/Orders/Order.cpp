/*
 * Judges a computer against an order: it must meet the requirements and lack no part that it needs
 * to run. What a customer's own computer already lacked is forgiven, by comparing it with the
 * state in the order.
 */
#include "Core/Orders/Order.h"

#include "Core/Computer/PostChecker.h"
#include "Core/Orders/Catalogues.h"

namespace Wirecat::Core::Orders {

using Databases::ItemCategory;

namespace {

std::vector<ItemCategory> FindGaps(const ComputerSystem::Computer& computer, const Catalogues& catalogues) {
    std::vector<ItemCategory> gaps;
    for (const auto& failure : ComputerSystem::Software::PostChecker::RunPOST(computer, *catalogues.Parts)) gaps.push_back(failure.Part());
    const auto cooler = computer.GetItemReference(ItemCategory::Cooler);
    // A cooler that the catalogue doesn't know counts as missing.
    if (!cooler || !(*catalogues.Parts)[*cooler]) gaps.push_back(ItemCategory::Cooler);
    return gaps;
}

}

std::vector<ItemCategory> Order::GetMissingParts(const ComputerSystem::Computer& computer, const Catalogues& catalogues) const {
    if (!IsForNewComputer() && !Computer) return {};
    std::vector<ItemCategory> missing = FindGaps(computer, catalogues);
    if (IsForNewComputer() || missing.empty()) return missing;
    const std::vector<ItemCategory> before = FindGaps(*Computer, catalogues);
    // Somebody who came without a cooler may leave without one, but not without a processor they
    // had.
    std::erase_if(missing, [&](ItemCategory part) { return std::ranges::count(before, part) > 0; });
    return missing;
}

bool Order::IsCompleted(const ComputerSystem::Computer* computer, const Catalogues& catalogues) const {
    const auto isMet = [&](const auto& requirement) { return requirement->IsMetBy(*this, computer, catalogues); };
    return std::ranges::all_of(Requirements, isMet) && (!computer || GetMissingParts(*computer, catalogues).empty());
}

void Order::TellProgress(const ComputerSystem::Computer* computer, const Catalogues& catalogues) const {
    // The results don't matter here, and unlike in IsCompleted no failure stops the tests.
    for (const auto& requirement : Requirements) requirement->IsCompleted(*this, computer, catalogues);
}

}
