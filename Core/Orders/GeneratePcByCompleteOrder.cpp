/*
 * Does an order by search, trying parts and software on a computer until the requirements' own
 * tests accept it. Without a customer's computer it goes through the boards, builds the best it
 * can on one, installs the software and takes the first result that the whole order accepts. With
 * one it goes through the requirements in their order and changes single parts until each is met.
 * What a part is worth depends on the order, so one way of sorting offers serves both.
 */
#include "Core/Orders/GeneratePcByCompleteOrder.h"

#include "Core/Computer/PostChecker.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "Core/Orders/Requirements/SoftwareRequirements.h"

namespace Wirecat::Core::Orders {

using namespace Databases::ComputerItems;
using namespace Requirements::Building;
using namespace Requirements::Software;
using ComputerSystem::Computer;
using ComputerSystem::ComputerBuilder;
using ComputerSystem::Software::PostChecker;
using Databases::ItemCategory;
using Pointer = GeneratePcByCompleteOrder::Pointer;
using Item = std::shared_ptr<const ComputerItem>;

namespace {

constexpr const char* Source = "shop";
// The program that brings drivers up to date.
constexpr const char* DriverPack = "PR-003";
// Goes on a new computer when the order wants software but names no system itself.
constexpr const char* FreeSystem = "OS-000";
// It goes from the outside inwards; the power supply has to bear all others.
constexpr ItemCategory BuildingOrder[] = {ItemCategory::CPU,  ItemCategory::Cooler, ItemCategory::RAM,        ItemCategory::GPU,
                                          ItemCategory::SATA, ItemCategory::M2,     ItemCategory::PowerSupply};

template <class T> bool AsksFor(const Order& order) {
    return std::ranges::any_of(order.Requirements, [](const auto& requirement) { return dynamic_cast<const T*>(requirement.get()); });
}

void SpreadGrease(Computer& computer) {
    const auto processor = computer.GetItemReference(ItemCategory::CPU);
    // The order asks for grease that is newer than what was there.
    const DateTime now = processor->GetAppliedTG().AppliedAt + TimeSpan::FromSeconds(1);
    processor->SetAppliedTG({.Amount = 1, .TgDbId = "TG-000", .AppliedAt = now});
}

// The best first.
std::vector<Item> GetOffers(const Catalogues& catalogues, ItemCategory category, const GeneratePcByCompleteOrder::Worth& worth) {
    std::vector<Item> offers = catalogues.Parts->Shop(category);
    std::ranges::stable_sort(offers, std::greater(), [&](const Item& item) { return worth(*item); });
    return offers;
}

}

Pointer GeneratePcByCompleteOrder::GenerateCompletedComputer() const {
    const Worth worth = [this](const ComputerItem& part) { return GetWorth(part); };
    if (!_order.Computer) {
        // The first board that leads to a completed order is taken, even if a later one would give
        // a better computer.
        for (const auto& board : _catalogues.Parts->Motherboards) {
            const Pointer computer = BuildBest(_catalogues, *board, worth);
            if (computer && InstallAll(*computer) && _order.IsCompleted(computer.get(), _catalogues)) return computer;
        }
        return nullptr;
    }
    Builder builder(_catalogues.Parts, *_order.Computer);
    for (const auto& requirement : _order.Requirements) {
        if (!Complete(*requirement, builder)) return nullptr;
    }
    // A later change may have undone an earlier one, so all wishes are tested again.
    const bool isCompleted = builder.IsValid() && _order.IsCompleted(builder.Computer().get(), _catalogues);
    return isCompleted ? builder.Computer() : nullptr;
}

// Takes cases from the best downwards until the board goes into one, then fills that one greedily.
// After that no lesser case is tried: a computer that isn't valid gives null at once.
Pointer GeneratePcByCompleteOrder::BuildBest(const Catalogues& catalogues, const Motherboard& board, const Worth& worth) {
    for (const Item& pcCase : GetOffers(catalogues, ItemCategory::Case, worth)) {
        Builder builder(catalogues.Parts);
        builder.TryAutoAddItem(pcCase->CreateReference(Source));
        if (!builder.TryAutoAddItem(board.CreateReference(Source))) continue;
        for (const ItemCategory category : BuildingOrder) {
            const std::vector<Item> offers = GetOffers(catalogues, category, worth);
            const auto fits = [&](const Item& item) { return builder.TryAutoAddItem(item->CreateReference(Source)).IsFit; };
            // Each round adds the best part that still fits, inside fits, so the body is empty. It
            // ends when no slot is free or no offer fits; with two free RAM slots the same module
            // may go in twice.
            while (builder.GetFreeSlot(category) != ComputerItemReference::NoSlot && std::ranges::any_of(offers, fits)) {}
        }
        return builder.IsValid() ? builder.Computer() : nullptr;
    }
    return nullptr;
}

bool GeneratePcByCompleteOrder::Complete(Requirement& requirement, Builder& builder) const {
    Computer& computer = *builder.Computer();
    // Software needs a computer that starts, so POST must find no failure by now. Parts that make
    // it start have to stand before the software in the list of requirements.
    if (dynamic_cast<const SoftwareRequirement*>(&requirement))
        return PostChecker::RunPOST(computer, *_catalogues.Parts).empty() && Install(requirement, computer);
    if (dynamic_cast<const ChangeThermalGreaseRequirement*>(&requirement)) SpreadGrease(computer);
    // This ends because a step that doesn't meet the requirement must fill a free slot or raise
    // the worth of what is in one, and both have a limit.
    while (!requirement.IsCompleted(_order, &computer, _catalogues)) {
        if (!Improve(requirement, builder)) return false;
    }
    return true;
}

bool GeneratePcByCompleteOrder::InstallAll(Computer& computer) const {
    if (!AsksFor<SoftwareRequirement>(_order)) return true;
    // The free system goes on before any title; one that the order names is installed at its own
    // place in the list.
    if (!AsksFor<InstallOSRequirement>(_order)) {
        computer.SoftwareInfo.SetPurchasedOS(FreeSystem);
        computer.SoftwareInfo.SetInstalledOS(*_catalogues.Software);
    }
    return std::ranges::all_of(_order.Requirements, [&](const auto& requirement) {
        return !dynamic_cast<const SoftwareRequirement*>(requirement.get()) || Install(*requirement, computer);
    });
}

bool GeneratePcByCompleteOrder::Install(Requirement& requirement, Computer& computer) const {
    const Databases::SoftwareDb& db = *_catalogues.Software;
    // Space is tested before anything is bought or installed, so a refusal leaves the computer as
    // it was.
    const auto hasSpaceFor = [&](const std::string& id) { return db[id]->Size.IsMet(computer, *_catalogues.Parts, db); };
    auto& software = computer.SoftwareInfo;
    if (const auto* os = dynamic_cast<const InstallOSRequirement*>(&requirement)) {
        if (!hasSpaceFor(os->SoftwareId)) return false;
        software.SetPurchasedOS(os->SoftwareId);
        software.SetInstalledOS(db);
    } else if (const auto* title = dynamic_cast<const InstallSoftwareRequirement*>(&requirement)) {
        if (!hasSpaceFor(title->SoftwareId)) return false;
        software.PurchaseApp(title->SoftwareId);
        software.InstallApp(title->SoftwareId);
    } else if (dynamic_cast<const UpdateDriversRequirement*>(&requirement)) {
        if (!hasSpaceFor(DriverPack)) return false;
        software.SetHaveDrivers(true);
    } else {
        // Any other software wish ends up here, so a new kind needs a branch of its own above.
        software.Viruses.Clear();
    }
    return requirement.IsCompleted(_order, &computer, _catalogues);
}

// Makes one change at most, in two passes over the same places: first for a part that meets the
// requirement at once, then for one that only brings it nearer. On false Complete gives up.
bool GeneratePcByCompleteOrder::Improve(Requirement& requirement, Builder& builder) const {
    // What is in each slot that may be touched; nothing in the free ones.
    struct Place {
        ItemCategory Category;
        int Slot;
        Item Old;
    };
    std::vector<Place> places;
    const auto offer = [&](ItemCategory kind, int slot, Item old) {
        if (OrderExtensions::IsSlotChangable(&_order, kind, slot, _catalogues)) places.push_back({kind, slot, std::move(old)});
    };
    for (const auto& [prefix, kind] : Databases::ItemsIDPrefix::All) {
        // A category is a set of bits, so a requirement for SATA and M2 together gets places of
        // both kinds.
        if (!(kind & requirement.Category())) continue;
        const int free = builder.GetFreeSlot(kind);
        if (free != ComputerItemReference::NoSlot) offer(kind, free, nullptr);
        for (const auto& part : builder.Computer()->GetItemReferences(kind)) offer(kind, part->Slot, (*_catalogues.Parts)[*part]);
    }

    const auto tryAll = [&](const Worth& worth, auto tryOut) {
        for (const Item& item : GetOffers(_catalogues, requirement.Category(), worth)) {
            for (const Place& place : places) {
                if (place.Category == item->Category() && tryOut(item, place)) return true;
            }
        }
        return false;
    };
    const auto isEnough = [&](const Item& item, const Place& place) {
        // The part is tried on a copy, because one that fits but isn't enough must not stay in the
        // real computer.
        Builder copy(_catalogues.Parts, *builder.Computer());
        if (!copy.TryChangeItem(item->CreateReference(Source), place.Slot)) return false;
        if (!requirement.IsCompleted(_order, copy.Computer().get(), _catalogues)) return false;
        return builder.TryChangeItem(item->CreateReference(Source), place.Slot).IsFit;
    };
    const auto isBetter = [&](const Item& item, const Place& place) {
        // The worth has to rise; swapping 16 GB for other 16 GB would keep Complete in its loop
        // for ever. A place with nothing known in it takes any part that fits.
        if (place.Old && GetWorth(*place.Old) >= GetWorth(*item)) return false;
        return builder.TryChangeItem(item->CreateReference(Source), place.Slot).IsFit;
    };
    // The cheapest part with which it is done, else the best towards it.
    return tryAll([](const ComputerItem& part) { return -part.Price; }, isEnough) ||
           tryAll([this](const ComputerItem& part) { return GetWorth(part); }, isBetter);
}

// Measures a part by what the order counts: with a wish about drive size, 2000 GB beat 1000 GB
// whatever their points. Other parts fall through to the last line, where the price is negated
// because the highest worth comes first: 40 becomes -40 and is ahead of -60.
double GeneratePcByCompleteOrder::GetWorth(const ComputerItem& part) const {
    if (const auto* memory = dynamic_cast<const RAM*>(&part); memory && AsksFor<RAMSizeRequirement>(_order)) return memory->Capacity.GB();
    if (const auto* drive = dynamic_cast<const Drive*>(&part); drive && AsksFor<DriveSizeRequirement>(_order)) return drive->Capacity.GB();
    if (const auto* cpu = dynamic_cast<const CPU*>(&part); cpu && AsksFor<InsertCpuWithThreadsRequirement>(_order)) return cpu->ThreadCount;
    if (const auto* card = dynamic_cast<const GPU*>(&part); card && AsksFor<InsertGpuWithMemoryRequirement>(_order))
        return card->Memory.GB();
    // Where only the number of parts counts, the cheapest are the best.
    return AsksFor<OccupyAllSlotsRequirement>(_order) ? -part.Price : part.Points;
}

}
