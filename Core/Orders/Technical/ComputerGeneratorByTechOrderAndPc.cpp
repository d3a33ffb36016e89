/*
 * Carries out the requirements of an order one after another on the computer in _builder.
 * GenerateComputer hands itself to their Work, which calls back AddPart, ReplacePart or FillSlots;
 * these try shuffled offers of the shop until the builder accepts one. Changes add up, so later
 * work builds on earlier work, and the first failure ends it with null.
 */
#include "Core/Orders/Technical/ComputerGeneratorByTechOrderAndPc.h"

namespace Wirecat::Core::Orders::Technical {

using ComputerSystem::Computer;
using Databases::ItemCategory;

std::shared_ptr<Computer> ComputerGeneratorByTechOrderAndPc::GenerateComputer(const std::vector<Order::Requirement>& requirements) {
    const bool isDone = std::ranges::all_of(requirements, [this](const auto& requirement) { return requirement->Work(*this); });
    return isDone && _builder.IsValid() ? _builder.Computer() : nullptr;
}

bool ComputerGeneratorByTechOrderAndPc::AddPart(ItemCategory category, const Test& test) {
    return std::ranges::any_of(GetOffers(category, test), [this](const auto& part) { return _builder.TryAutoAddItem(part).IsFit; });
}

bool ComputerGeneratorByTechOrderAndPc::ReplacePart(ItemCategory category, const Test& test) {
    const auto old = _builder.Computer()->GetItemReference(category);
    if (!old) return AddPart(category, test);
    return std::ranges::any_of(GetOffers(category, test), [&](const auto& part) { return _builder.TryChangeItem(part, old->Slot).IsFit; });
}

void ComputerGeneratorByTechOrderAndPc::FillSlots(ItemCategory category) {
    // Ends once no offer fits: with four slots and one taken, three rounds can add a part and the
    // fourth stops.
    while (AddPart(category)) {}
}

std::vector<std::shared_ptr<ComputerItemReference>> ComputerGeneratorByTechOrderAndPc::GetOffers(ItemCategory category, const Test& test) {
    std::vector<std::shared_ptr<ComputerItemReference>> offers;
    for (const auto& item : _catalogues.Parts->Shop(category)) {
        if (!test || test(*item)) offers.push_back(item->CreateReference("builder"));
    }
    _random.Shuffle(offers);
    return offers;
}

}
