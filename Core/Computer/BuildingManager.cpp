/*
 * Keeps two lists of copied loose parts in step with the player's inventory while a computer is
 * edited, and writes the outcome back at the end. Follow fills each list and listens to its
 * original, so Update repeats outside changes here. Each change to the computer passes CanTakeOut,
 * unless it is forced, and OnChanged then moves parts between computer and lists. Build stops
 * listening and lets Commit carry the differences over to the originals, so the object is of no
 * further use after a successful Build.
 */
#include "Core/Computer/BuildingManager.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Rooms/ComputerManager.h"

namespace Wirecat::Core::ComputerSystem {

using Databases::ItemCategory;

namespace {

std::unordered_set<std::string> IdsOf(const auto& parts) {
    std::unordered_set<std::string> ids;
    for (const auto& part : parts) ids.insert(part->ID);
    return ids;
}

}

BuildingManager::BuildingManager(const ComputerSystem::Computer& computer, UserSystem::User& user, Managers::ComputerManager& computers,
                                 std::shared_ptr<const Databases::ComputerItemsDb> db)
    : BuilderBase(std::move(db), computer), _user(user),
      _computers(computers), _items{user.Inventory->ComputerItems, {}, {}}, _usedItems{user.Inventory->UsedComputerItems, {}, {}} {
    Follow(_items);
    Follow(_usedItems);
    // Parts that only another version of the game knows can't stay in the computer. They go to the parts beside it.
    std::vector<Reference> strange;
    // The strange parts are collected first, because removing them changes the list that is being
    // searched here.
    std::ranges::copy_if(Computer()->Items, std::back_inserter(strange),
                         [](const Reference& part) { return part->Category() == ItemCategory::None; });
    for (const Reference& part : strange) ForceRemoveItem(part->ID);
}

void BuildingManager::Follow(StockCopy& stock) {
    stock.Parts.SetCapacity(stock.Original.Capacity());
    Update(stock);
    // The listeners keep references to this object and its members, so it must stay where it is;
    // it can't be copied for that reason.
    stock.Original.CollectionChanged.Add(this, [this, &stock] { Update(stock); });
    stock.Original.CapacityChanged.Add(this, [&stock] { stock.Parts.SetCapacity(stock.Original.Capacity()); });
}

void BuildingManager::Update(StockCopy& stock) {
    // Compares the IDs from the last look with those of now. If the list had A and B and now has B
    // and C, C is copied and A is dropped, while the copy of B keeps what was done to it here. On
    // the first call nothing is known, so all parts are copied.
    const std::unordered_set<std::string> known = std::exchange(stock.KnownIds, IdsOf(stock.Original));
    std::vector<Reference> added;
    for (const Reference& part : stock.Original) {
        if (!known.contains(part->ID)) added.push_back(std::make_shared<ComputerItemReference>(*part));
    }
    stock.Parts.ForceAdd(std::move(added));
    for (const std::string& id : known) {
        if (stock.KnownIds.contains(id)) continue;
        // The part has left the player's list meanwhile, so it can't stay in the computer.
        if (Computer()->GetItemReference(id)) ForceRemoveItem(id);
        // Searched only after the forced removal, since that puts the part among the loose ones
        // through OnChanged, and it has to vanish from there too.
        const auto lost = std::ranges::find(stock.Parts, id, &ComputerItemReference::ID);
        if (lost != stock.Parts.end()) stock.Parts.Remove(Reference(*lost));
    }
}

bool BuildingManager::BelongsToUsed(const ComputerItemReference& part) const {
    return &_user.Inventory->DrawerOf(part) == &_usedItems.Original;
}

// Looks in both lists; a part that is in neither, such as one that already sits in the computer,
// gives null.
BuilderBase::Reference BuildingManager::Find(const Reference& part) const {
    for (const StockCopy* stock : {&_items, &_usedItems}) {
        const int index = stock->Parts.IndexOf(part);
        if (index >= 0) return stock->Parts[index];
    }
    return nullptr;
}

FitResult BuildingManager::CanTakeOut(const std::vector<Reference>& parts) const {
    const auto isUsed = [this](const Reference& part) { return BelongsToUsed(*part); };
    const auto refuse = [this](const Reference& part, const char* key) {
        return FitResult::Refused(ComputerError::Physical("Not enough space in inventory", key, {Db()->GetItem(*part)->Model}));
    };
    // Each list needs room for its own share: if three parts leave and one of them is used, the
    // used list must take one and the other list two.
    const int used = static_cast<int>(std::ranges::count_if(parts, isUsed)), own = static_cast<int>(parts.size()) - used;
    if (!_items.Parts.CanAddCount(own)) return refuse(*std::ranges::find_if_not(parts, isUsed), "inventory_not_enough_space");
    if (!_usedItems.Parts.CanAddCount(used)) return refuse(*std::ranges::find_if(parts, isUsed), "used_inventory_not_enough_space");
    return {};
}

void BuildingManager::OnChanged(const ChangeResult& result, FormerPlaces) {
    // A part that only changed its place inside the computer is neither entered nor left, so the
    // lists stay as they are for it.
    for (const Reference& part : result.Entered()) {
        for (StockCopy* stock : {&_items, &_usedItems}) stock->Parts.Remove(part);
    }
    for (const Reference& part : result.Left()) (BelongsToUsed(*part) ? _usedItems : _items).Parts.ForceAdd(part);
}

FitResult BuildingManager::Build(Databases::Interior::Room room) {
    const FitResult result = IsValid();
    if (!result) return result;
    // A computer gets its ID only in MakeNew, so an empty one means that it was never built.
    const bool isNew = Computer()->ID.empty();
    if (!isNew && !_computers.GetComputerById(Computer()->ID)) {
        return FitResult::Refused(ComputerError::Physical("The player doesn't have this computer any more", "computer_not_found",
                                                          {GetItems(ItemCategory::Case).front()->Model}));
    }
    // Must come before Commit, whose changes to the originals would otherwise call Update in the
    // middle of the work.
    for (StockCopy* stock : {&_items, &_usedItems}) {
        stock->Original.CollectionChanged.RemoveAll(this);
        stock->Original.CapacityChanged.RemoveAll(this);
    }
    _user.Change([&](auto&) {
        if (isNew) {
            Computer()->MakeNew(*Db());
            _computers.AddPC(Computer(), room);
        } else {
            // An existing computer keeps its ID and source; only its BIOS settings start afresh
            // for the changed parts.
            Computer()->BiosInfo.Reset(*Computer(), *Db());
            _computers.Change(Computer());
        }
        Commit(_items);
        Commit(_usedItems);
    });
    return result;
}

void BuildingManager::Commit(StockCopy& stock) {
    std::vector<Reference> gone, added;
    for (const Reference& part : stock.Original) {
        const int index = stock.Parts.IndexOf(part);
        const bool isGrease = part->Category() == ItemCategory::ThermalGrease;
        // A part missing from the copied list was built in, and grease that is used up goes as
        // well. Grease with some left stays, and the player's own object takes over the amount: 5
        // in the original and 3 in the copy leaves 3.
        if (index < 0 || (isGrease && stock.Parts[index]->GetTGAmount() <= 0))
            gone.push_back(part);
        else if (isGrease)
            part->SetTGAmount(stock.Parts[index]->GetTGAmount());
    }
    for (const Reference& part : stock.Parts) {
        // An ID that the original never had belongs to a part that came out of the computer.
        if (!stock.KnownIds.contains(part->ID)) added.push_back(part);
    }
    stock.Original.Remove(gone);
    stock.Original.ForceAdd(std::move(added));
}

}
