/*
 * Answers questions about a computer by searching its flat list of parts anew each time, so
 * nothing has to be kept up to date when parts change. The tree exists only through each part's
 * Parent, which holds the ID of what it hangs on. Where several parts match, the order of the list
 * decides. Power consumption joins that list with the catalogue and the BIOS settings.
 */
#include "Core/Computer/Computer.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/PartTree.h"
#include "engine/values/Guid.h"
#include "engine/values/Number.h"

namespace Wirecat::Core::ComputerSystem {

using namespace Databases::ComputerItems;
using Databases::ItemCategory;
using ItemsDetails::Frequency;
using ItemsDetails::WattUnit;

namespace {

// How much of a graphics card's power goes by the clock of its chip; the rest goes by that of its memory.
constexpr double ShareOfChip = 0.7F, ShareOfMemory = 0.3F;

// The cast makes it a division with fractions: 4400 over 4000 MHz gives 1.1, not 1.
double Ratio(Frequency clock, Frequency stock) { return clock.MHz() / static_cast<float>(stock.MHz()); }

// Power grows with the square of the clock and of the voltage.
WattUnit Overclock(WattUnit power, double clockRatio, float baseVoltage, float offset) {
    // With 100 W, a clock ratio of 1.1, a base of 1.0 V and an offset of 0.1 V this gives 100 *
    // 1.21 * 1.21 = 146.41, rounded up to 147 W.
    const float voltageRatio = (baseVoltage + offset) / baseVoltage;
    const double watts = clockRatio * clockRatio * static_cast<double>(power.Watts) * voltageRatio * voltageRatio;
    return {Number::Truncate<std::uint64_t>(std::ceil(watts))};
}

}

// Needs a case among the parts; both callers check IsValid first. The ID has to be set before the
// case can point to it, while the other parts hang on part IDs and need no change.
void Computer::MakeNew(const Databases::ComputerItemsDb& db) {
    ID = "PC-" + Guid::New().Digits();
    Source = BuildingSource;
    GetItemReference(ItemCategory::Case)->Parent = ID;
    BiosInfo.Reset(*this, db);
}

int Computer::Count(ItemCategory category) const {
    // Categories are bit masks, so one call can ask for several kinds at once.
    return static_cast<int>(std::ranges::count_if(Items, [&](const Reference& item) { return item->Category() & category; }));
}

Computer::Reference Computer::GetItemReference(ItemCategory category) const {
    const auto found = std::ranges::find_if(Items, [&](const Reference& item) { return item->Category() & category; });
    return found == Items.end() ? nullptr : *found;
}

Computer::Reference Computer::GetItemReference(std::string_view id) const {
    const auto found = std::ranges::find_if(Items, [&](const Reference& item) { return item->ID == id; });
    return found == Items.end() ? nullptr : *found;
}

Computer::Reference Computer::GetItemReference(ItemCategory category, int slot) const {
    const auto found = std::ranges::find_if(Items, [&](const Reference& item) { return item->Category() & category && item->Slot == slot; });
    return found == Items.end() ? nullptr : *found;
}

std::vector<Computer::Reference> Computer::GetItemReferences(ItemCategory category) const {
    std::vector<Reference> items;
    std::ranges::copy_if(Items, std::back_inserter(items), [&](const Reference& item) { return item->Category() & category; });
    return items;
}

std::vector<Computer::Reference> Computer::GetItemChildren(std::string_view itemId) const {
    std::vector<Reference> children;
    // Without this, an empty ID would match parts whose Parent is still empty.
    if (itemId.empty()) return children;
    for (const Reference& item : Items) {
        if (item->Parent != itemId) continue;
        children.push_back(item);
        // Goes down at once, before the next sibling: if B and C hang on A, and D on B, the result
        // for A is B, D, C. It relies on parents never forming a circle.
        if (item->Category() & PartTree::Carriers) std::ranges::copy(GetItemChildren(item->ID), std::back_inserter(children));
    }
    return children;
}

std::string Computer::GetItemIDToInsertInto(ItemCategory category) const {
    const ItemCategory parent = PartTree::GetParent(category);
    // The computer's own ID is still empty before MakeNew, which is why that sets the case's
    // Parent afterwards.
    if (parent == ItemCategory::None) return ID;
    const Reference item = GetItemReference(parent);
    return item ? item->ID : std::string();
}

WattUnit Computer::GetTotalPowerConsumption(const Databases::ComputerItemsDb& db) const {
    WattUnit total;
    for (const Reference& reference : Items) {
        const auto item = db[*reference];
        // A part that the catalogue doesn't know adds nothing.
        if (!item) continue;
        const WattUnit power = item->PowerConsumption();
        const Bios::OverclockInfo* memoryInfo = BiosInfo.RamsOverclock.Find(reference->ID);
        const Bios::GPUOverclockInfo* cardInfo = BiosInfo.GpusOverclock.Find(reference->ID);
        if (const auto* processor = dynamic_cast<const CPU*>(item.get())) {
            // The processor's settings apply without a lookup, while memory and graphics cards
            // need an entry under their part ID and otherwise count with their catalogue power.
            const Bios::OverclockInfo& info = BiosInfo.CpuOverclock;
            total += Overclock(power, Ratio(info.GetBoostedFrequency(), processor->CoreClock), CPU::BaseVoltage, info.Volatage());
        } else if (const auto* memory = dynamic_cast<const RAM*>(item.get()); memory && memoryInfo) {
            total +=
                Overclock(power, Ratio(memoryInfo->GetBoostedFrequency(), memory->MemoryClock), RAM::BaseVoltage, memoryInfo->Volatage());
        } else if (const auto* card = dynamic_cast<const GPU*>(item.get()); card && cardInfo) {
            // A chip 10% faster with unchanged memory gives 0.7 * 1.1 + 0.3 = 1.07, so a 200 W
            // card takes 229 W at its base voltage.
            const double ratio = ShareOfChip * Ratio(cardInfo->GetBoostedFrequency(), card->CoreClock) +
                                 ShareOfMemory * Ratio(cardInfo->GetRamBoostedFrequency(), card->MemoryClock);
            total += Overclock(power, ratio, GPU::BaseVoltage, cardInfo->Volatage());
        } else {
            total += power;
        }
    }
    return total;
}

}
