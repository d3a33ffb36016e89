/*
 * Tests a computer in two stages. The vital parts are checked in a fixed order, and the first one
 * missing ends the test with a single critical failure. Only then are graphics and drives looked
 * at, whose failures are collected and may come together. An empty result means that nothing is
 * lacking.
 */
#include "Core/Computer/PostChecker.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/Computer.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::ComputerSystem::Software {

using Databases::ItemCategory;
using Failure = PostChecker::PostFailure;

namespace {

// The order matters: the first four are the vital ones, in the order of testing. Part() reads the
// same table backwards.
constexpr std::pair<ItemCategory, enum Failure::Type> Parts[] = {{ItemCategory::PowerSupply, Failure::Type::PowerSupply},
                                                                 {ItemCategory::Motherboard, Failure::Type::Motherboard},
                                                                 {ItemCategory::CPU, Failure::Type::CPU},
                                                                 {ItemCategory::RAM, Failure::Type::RAM},
                                                                 {ItemCategory::GPU, Failure::Type::NoGraphics},
                                                                 {ItemCategory::Drive, Failure::Type::NoDrives}};
// Nothing starts unless there is one of each of the first ones. They are missed in this order.
constexpr std::span Vital(Parts, 4);

// A part that the catalogue no longer has doesn't count.
bool HasWorking(const Computer& computer, ItemCategory category, const Databases::ComputerItemsDb& db) {
    // The kinds are compared by their bits, so Drive matches drives of either kind.
    return std::ranges::any_of(computer.Items, [&](const auto& part) { return part->Category() & category && db[*part]; });
}

bool HasGraphics(const Computer& computer, const Databases::ComputerItemsDb& db) {
    if (HasWorking(computer, ItemCategory::GPU, db)) return true;
    // The reference is used unchecked, so there must be a processor. RunPOST makes sure of it by
    // testing the vital parts first.
    const auto processor = db.CPUs[computer.GetItemReference(ItemCategory::CPU)->DatabaseID()];
    return processor && !Text::EqualIgnoringCase(processor->IntegratedGraphics, "none");
}

}

// The search must succeed, as its result is used unchecked. All six types have a row now, and a
// new one needs its own.
ItemCategory Failure::Part() const { return std::ranges::find(Parts, Type, &std::pair<ItemCategory, enum Failure::Type>::second)->first; }

std::vector<Failure> PostChecker::RunPOST(const Computer& computer, const Databases::ComputerItemsDb& db) {
    for (const auto& [category, type] : Vital) {
        // Without a power supply and a processor, only the power supply is reported.
        if (!HasWorking(computer, category, db)) return {{Failure::Severity::Critical, type}};
    }
    std::vector<Failure> failures;
    if (!HasGraphics(computer, db)) failures.push_back({Failure::Severity::NonCritical, Failure::Type::NoGraphics});
    if (!HasWorking(computer, ItemCategory::Drive, db)) failures.push_back({Failure::Severity::NonCritical, Failure::Type::NoDrives});
    return failures;
}

}
