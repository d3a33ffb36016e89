/*
 * Decides whether a computer fulfils what a customer wants built, and words the wish and its
 * progress for the player. Some conditions look at the present computer alone, such as total
 * memory, threads or occupied slots. Others compare it with the order's own computer, which serves
 * as the state before the work: parts are subtracted from each other in both directions to learn
 * what was added and what was taken out. The catalogue supplies the properties of the parts.
 */
#include "Core/Orders/Requirements/BuildingRequirements.h"

#include "Core/Catalogue/MemorySizeExtensions.h"
#include "Core/Computer/InstalledComponents.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/Order.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Orders::Requirements::Building {

using namespace Databases::ComputerItems;
using ComputerSystem::Computer;
using ComputerSystem::Software::InstalledComponents;
using Reference = Computer::Reference;
using References = std::vector<Reference>;

namespace {

MemorySize GetCapacity(const auto& parts) {
    return Sum(parts, [](const auto& part) { return part.Item->Capacity; });
}

int GetThreads(const Computer& computer, const Catalogues& catalogues) {
    const InstalledComponents parts(computer, *catalogues.Parts);
    return parts.CPU ? parts.CPU.Item->ThreadCount : 0;
}

// The largest single card counts, not the sum: cards with 4 and 8 GB give 8. Without a card the
// default size is returned.
MemorySize GetMaxInstalledMemory(const Computer& computer, const Catalogues& catalogues) {
    MemorySize most;
    for (const auto& card : InstalledComponents(computer, *catalogues.Parts).GPUs) most = std::max(most, card.Item->Memory);
    return most;
}

AppliedThermalGreaseData GetGrease(const Computer* computer) {
    const Reference processor = computer ? computer->GetItemReference(ItemCategory::CPU) : nullptr;
    return processor ? processor->GetAppliedTG() : AppliedThermalGreaseData();
}

References GetParts(const Computer* computer, ItemCategory category) {
    return computer ? computer->GetItemReferences(category) : References();
}

// Set difference by value: the references are compared, not the pointers, as the two computers may
// hold separate objects for the same part. {A, B, C} without {B} leaves {A, C}. The list is taken
// by copy, so the caller's stays whole.
References Without(References parts, const References& others) {
    std::erase_if(parts,
                  [&](const Reference& part) { return std::ranges::any_of(others, [&](const auto& other) { return *other == *part; }); });
    return parts;
}

// Marks what the eye should find first in a text.
std::string Emphasize(const std::string& value) { return "<b>" + value + "</b>"; }

// The ID is all that is left of a part that the catalogue no longer has.
template <class Naming> std::string NameItem(const Catalogues& catalogues, const std::string& id, Naming naming) {
    const auto item = (*catalogues.Parts)[id];
    return item ? naming(*item) : id;
}

}

// The grease must have been applied later than the old one and be no less: after an amount of 4, a
// fresh 3 fails and a fresh 4 passes. If neither computer has a processor, both sides are default
// data and the strict comparison of the times fails.
bool ChangeThermalGreaseRequirement::IsMet(const Order& order, const Computer& computer, const Catalogues&) const {
    const AppliedThermalGreaseData old = GetGrease(order.Computer.get()), fresh = GetGrease(&computer);
    return fresh.AppliedAt > old.AppliedAt && fresh.Amount >= old.Amount;
}

std::string TotalSizeRequirement::Description(const std::string& formatString, const Catalogues&) const {
    return Format(formatString, Emphasize(Readable(MemorySize)));
}

std::pair<std::string, std::string> TotalSizeRequirement::GetProgress(const Order&, const Computer& computer,
                                                                      const Catalogues& catalogues) const {
    return {Readable(GetSize(computer, catalogues)), Readable(MemorySize)};
}

// Within these classes MemorySize is the field, which hides the type of that name. The size comes
// from the derived class and is a sum over the parts, so 8 and 8 GB meet a wish for 16.
bool TotalSizeRequirement::IsMet(const Order&, const Computer& computer, const Catalogues& catalogues) const {
    return GetSize(computer, catalogues) >= MemorySize;
}

MemorySize DriveSizeRequirement::GetSize(const Computer& computer, const Catalogues& catalogues) const {
    return GetCapacity(InstalledComponents(computer, *catalogues.Parts).Drives);
}

MemorySize RAMSizeRequirement::GetSize(const Computer& computer, const Catalogues& catalogues) const {
    return GetCapacity(InstalledComponents(computer, *catalogues.Parts).RAMs);
}

std::pair<std::string, std::string> InsertCpuWithThreadsRequirement::GetProgress(const Order&, const Computer& computer,
                                                                                 const Catalogues& catalogues) const {
    return {Readable(GetThreads(computer, catalogues)), Readable(ThreadsCount)};
}

bool InsertCpuWithThreadsRequirement::IsMet(const Order&, const Computer& computer, const Catalogues& catalogues) const {
    return GetThreads(computer, catalogues) >= ThreadsCount;
}

std::pair<std::string, std::string> InsertGpuWithMemoryRequirement::GetProgress(const Order&, const Computer& computer,
                                                                                const Catalogues& catalogues) const {
    return {Readable(GetMaxInstalledMemory(computer, catalogues)), Readable(MemorySize)};
}

bool InsertGpuWithMemoryRequirement::IsMet(const Order&, const Computer& computer, const Catalogues& catalogues) const {
    return GetMaxInstalledMemory(computer, catalogues) >= MemorySize;
}

std::string TypeRequirement::Description(const std::string& formatString, const Catalogues&) const {
    return Format(formatString, QuelvoLocalization::Translate(TranslationKeyOf(Category())));
}

// An upgrade needs one new part with all the old ones still in place: from {A}, {A, B} passes, but
// {B, C} fails because A is gone. In other orders nothing counts as present before, so two parts
// of the category are needed.
bool InsertAdditionalItemRequirement::IsMet(const Order& order, const Computer& computer, const Catalogues&) const {
    const bool isUpgrade = std::ranges::count(order.Types, OrderType::Upgrade) > 0;
    // Without the earlier computer, a single part that had been there all along would pass as
    // added.
    if (isUpgrade && !order.Computer) return false;
    const References present = GetParts(&computer, Category());
    const References before = isUpgrade ? GetParts(order.Computer.get(), Category()) : References();
    const int wanted = isUpgrade ? 1 : 2;
    return std::ssize(Without(present, before)) >= wanted && Without(before, present).empty();
}

// Gives 0 without a motherboard. Drives may use both kinds of connector, so 4 SATA and 2 M2 make
// 6; a category not named here counts as one place.
int OccupyAllSlotsRequirement::GetSlotsCount(ItemCategory category, const Computer& computer, const Catalogues& catalogues) {
    const auto board = InstalledComponents(computer, *catalogues.Parts).Motherboard;
    if (!board) return 0;
    const Motherboard::MotherboardSlots& slots = board.Item->Slots;
    switch (category) {
    case ItemCategory::RAM:
        return slots.RAM;
    case ItemCategory::GPU:
        return slots.GPU;
    case ItemCategory::M2:
        return slots.M2;
    case ItemCategory::SATA:
        return slots.SATA;
    case ItemCategory::Drive:
        return slots.SATA + slots.M2;
    default:
        return 1;
    }
}

std::pair<std::string, std::string> OccupyAllSlotsRequirement::GetProgress(const Order&, const Computer& computer,
                                                                           const Catalogues& catalogues) const {
    return {Readable(computer.Count(Category())), Readable(GetSlotsCount(Category(), computer, catalogues))};
}

bool OccupyAllSlotsRequirement::IsMet(const Order&, const Computer& computer, const Catalogues& catalogues) const {
    const int slots = GetSlotsCount(Category(), computer, catalogues);
    // The first test keeps a computer without a board, or a board without such slots, from passing
    // with 0 of 0.
    return slots > 0 && computer.Count(Category()) >= slots;
}

std::string InsertHardwareRequirement::Description(const std::string& formatString, const Catalogues& catalogues) const {
    if (ItemId.empty()) return formatString;
    return Format(formatString, NameItem(catalogues, ItemId, [](const ComputerItem& item) {
                      return Emphasize(item.Model) + " " + QuelvoLocalization::Translate("COLORS/" + item.Color);
                  }));
}

bool InsertHardwareRequirement::IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const {
    // Parts that the order's computer already had don't count; if it has none, each present part
    // is new. One and the same part must be in the catalogue, match ItemId unless that is empty,
    // and satisfy Accepts.
    const References added = Without(GetParts(&computer, ItemCategory), GetParts(order.Computer.get(), ItemCategory));
    return std::ranges::any_of(added, [&](const Reference& part) {
        const auto item = (*catalogues.Parts)[*part];
        return item && (ItemId.empty() || item->ID == ItemId) && Accepts(*item);
    });
}

bool InsertSSDRequirement::Accepts(const ComputerItem& item) const {
    const auto* drive = dynamic_cast<const SATA*>(&item);
    // A SATA drive is judged by its type alone; anything else passes only as an M2 part.
    return drive ? drive->Type == SATA::DriveType::SSD : item.Category() == ItemCategory::M2;
}

bool InsertHDDRequirement::Accepts(const ComputerItem& item) const {
    const auto* drive = dynamic_cast<const SATA*>(&item);
    return drive && drive->Type == SATA::DriveType::HDD;
}

std::string ReplaceItemOfRarityRequirement::Description(const std::string& formatString, const Catalogues& catalogues) const {
    const std::string name = NameItem(catalogues, ItemId, [](const ComputerItem& item) { return item.Manufacturer + " " + item.Model; });
    return Format(formatString, name, QuelvoLocalization::Translate(TranslationKeyOf(Category())));
}

ReplaceItemOfRarityRequirement::Steps ReplaceItemOfRarityRequirement::GetSteps(const Order& order, const Computer& computer,
                                                                               const Catalogues& catalogues) const {
    const auto& db = *catalogues.Parts;
    const auto old = db[ItemId];
    // The old part's points are the measure, so without its catalogue entry or the earlier
    // computer neither step counts as done.
    if (!order.Computer || !old) return {};
    const References before = GetParts(order.Computer.get(), Category()), present = GetParts(&computer, Category());
    // Strictly more points are needed: replacing a part of 100 with another of 100 isn't enough,
    // 101 is. Just newly added parts are tested, so a better one that was there before doesn't
    // help.
    const auto isBetter = [&](const Reference& part) {
        const auto item = db[*part];
        return item && item->Points > old->Points;
    };
    const auto isOld = [&](const Reference& part) { return part->DatabaseID() == ItemId; };
    return {.IsInserted = std::ranges::any_of(Without(present, before), isBetter),
            .IsRemoved = std::ranges::any_of(Without(before, present), isOld)};
}

std::pair<std::string, std::string> ReplaceItemOfRarityRequirement::GetProgress(const Order& order, const Computer& computer,
                                                                                const Catalogues& catalogues) const {
    const Steps steps = GetSteps(order, computer, catalogues);
    // The two flags add up as numbers: a better part put in while the old one remains shows 1 of
    // 2.
    return {Readable(steps.IsInserted + steps.IsRemoved), "2"};
}

bool ReplaceItemOfRarityRequirement::IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const {
    const Steps steps = GetSteps(order, computer, catalogues);
    return steps.IsInserted && steps.IsRemoved;
}

}
