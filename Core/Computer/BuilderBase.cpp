/*
 * Puts parts into a computer and takes them out, so that a change is made as a whole or not at
 * all. Put and TakeOut alter the computer at once and note in a Change where each part was before.
 * Finish then asks whether the parts left over can be taken; it either tells of the change or puts
 * everything back with Restore. Checks of what fits read the parts through GetParts, which brings
 * its list in line with the computer at each call.
 */
#include "Core/Computer/BuilderBase.h"

#include "Core/Computer/PartTree.h"
#include "engine/values/Text.h"
#include "foundation/telemetry/ThreadedLogger.h"

namespace Wirecat::Core::ComputerSystem {

using Databases::ItemCategory;
using Databases::ComputerItems::Motherboard;
using Databases::ComputerItems::PCCase;
using Databases::ComputerItems::ItemsDetails::MemorySize;
using Filters::Comparison;
using Filters::FilterCriterion;

namespace {

// No computer runs without one of each.
constexpr ItemCategory Required[] = {ItemCategory::Case, ItemCategory::Motherboard, ItemCategory::CPU, ItemCategory::RAM,
                                     ItemCategory::PowerSupply};

}

// Shows only the first parts of a list, as if the others weren't there yet. It merely points into
// the list, which must neither change nor go away while this is in use.
class BuilderBase::FirstParts : public IComputerItemsGetter {
public:
    FirstParts(const InstalledParts& parts, std::size_t count) : _parts(std::span(parts).first(count)) {}

    void EachItem(ItemCategory category, CallRef<const ComputerItemReference&, const Item&> use) const override {
        for (const InstalledPart& part : _parts) {
            // The category is a mask, so one call can ask for several kinds.
            if (part.Category & category) use(*part.Part, part.Item);
        }
    }

private:
    std::span<const InstalledPart> _parts;
};

// Compares the parts only, not their slots. When a board and its memory were removed and the
// memory went into the new board, just the old board is left.
std::vector<BuilderBase::Reference> BuilderBase::ChangeResult::Without(const std::vector<MovedPart>& parts,
                                                                       const std::vector<MovedPart>& others) {
    std::vector<Reference> rest;
    for (const MovedPart& part : parts) {
        if (std::ranges::find(others, part.Part, &MovedPart::Part) == others.end()) rest.push_back(part.Part);
    }
    return rest;
}

void BuilderBase::EachItem(ItemCategory category, CallRef<const ComputerItemReference&, const Item&> use) const {
    const InstalledParts& parts = GetParts();
    FirstParts(parts, parts.size()).EachItem(category, use);
}

BuilderBase::ChangeResult BuilderBase::TryAddItem(const Reference& reference, int slot) {
    const Reference part = Find(reference);
    if (!part) return {NotFound(*reference)};
    Change change;
    // A refused Put has changed nothing in the computer, so there is nothing to restore.
    if (!Put(change, part, slot)) return change.Result;
    return Finish(std::move(change));
}

BuilderBase::ChangeResult BuilderBase::TryChangeItem(const Reference& reference, int slot) {
    const Reference part = Find(reference);
    if (!part) return {NotFound(*reference)};
    Change change;
    // The old part leaves first, with all that is mounted on it, because the new one is checked
    // against what remains.
    if (const Reference old = _computer->GetItemReference(reference->Category(), slot)) TakeOut(change, old->ID);
    if (!Put(change, part, slot)) {
        Restore(change.Places);
        // Passes on the errors alone; the lists of moved parts would tell of something that has
        // been taken back.
        return {{false, std::move(change.Result.Errors)}};
    }
    // Sorted so that each part follows the one that it was mounted on.
    const std::vector<MovedPart> taken = change.Result.Removed;
    // Starts at 1, since the first one taken is the old part itself, which stays out.
    for (std::size_t i = 1; i < taken.size(); ++i) {
        const ItemCategory category = taken[i].Part->Category();
        const int free = GetFreeSlot(category);
        const bool hasParent = _computer->GetItemReference(PartTree::GetParent(category)) != nullptr;
        // What finds no place stays out: of three modules from the old board, a new one with two
        // slots takes the first two. The same goes for a part when nothing of its parent category
        // is installed.
        if (free != ComputerItemReference::NoSlot && hasParent) Put(change, taken[i].Part, free);
    }
    // Parts that couldn't go back don't make the exchange fail; their errors stay in the result.
    change.Result.IsFit = true;
    return Finish(std::move(change));
}

BuilderBase::ChangeResult BuilderBase::RemoveItemByID(std::string_view id) {
    Change change;
    TakeOut(change, id);
    return Finish(std::move(change));
}

bool BuilderBase::Put(Change& change, const Reference& part, int slot) {
    const FitResult fit = CanPut(*part, slot);
    change.Result.Add(fit);
    if (!fit) return false;
    // Only the first place counts. A part that was taken out and goes back in within the same
    // change has already been noted as installed, and a second entry would make Restore lose its
    // old parent.
    if (std::ranges::find(change.Places, part, &FormerPlace::Part) == change.Places.end())
        change.Places.push_back({part, part->Parent, part->Slot, false});
    part->SetParent(_computer->GetItemIDToInsertInto(part->Category()), slot);
    _computer->Items.Add(part);
    change.Result.Inserted.push_back({part, slot});
    return true;
}

void BuilderBase::TakeOut(Change& change, std::string_view id) {
    const Reference part = _computer->GetItemReference(id);
    if (!part) return;
    // Collected before anything is removed, as the loop below clears the parents. The part itself
    // is put in front, so that others follow what they were mounted on.
    std::vector<Reference> taken = _computer->GetItemChildren(part->ID);
    taken.insert(taken.begin(), part);
    // Makes room before the first part leaves, so that the lists needn't grow halfway through. The
    // one more place is for the part that comes in instead.
    change.Places.reserve(taken.size() + 1);
    change.Result.Removed.reserve(taken.size());
    change.Result.Inserted.reserve(taken.size());
    for (const Reference& item : taken) {
        // Clears the parent but leaves the slot, which the next line still reads.
        change.Places.push_back({item, std::exchange(item->Parent, {}), item->Slot, true});
        change.Result.Removed.push_back({item, item->Slot});
        _computer->Items.Remove(item->ID);
    }
}

// Goes straight to Tell without asking CanTakeOut, so a lack of room can't stop it.
void BuilderBase::ForceRemoveItem(std::string_view id) {
    Change change;
    TakeOut(change, id);
    Tell(change);
}

BuilderBase::ChangeResult BuilderBase::Finish(Change change) {
    // Only parts that are still out at the end count; those that went back in need no room.
    FitResult room = CanTakeOut(change.Result.Left());
    if (!room) {
        Restore(change.Places);
        return {room.Add({true, std::move(change.Result.Errors)})};
    }
    Tell(change);
    return std::move(change.Result);
}

void BuilderBase::Tell(Change& change) {
    // Comes before the events, so that handlers already find these parts without a parent.
    for (const Reference& part : change.Result.Left()) part->UnsetParent();
    OnChanged(change.Result, std::move(change.Places));
    // The change was made, whatever goes wrong with those who hear of it.
    const auto tell = [](const auto& event, const auto&... arguments) {
        if (event.HasHandlers()) ThreadedLogger::ActionViaTryCatch([&] { event(arguments...); });
    };
    // A part that has moved is told of twice, first as removed, then as inserted. The slot is the
    // one noted with the move, as the part itself may have another by now.
    for (const auto& [part, slot] : change.Result.Removed) tell(OnItemRemoved, part, _db->GetItem(*part), slot);
    for (const auto& [part, slot] : change.Result.Inserted) tell(OnItemInserted, part, _db->GetItem(*part), slot);
    tell(OnComputerChanged);
}

void BuilderBase::Restore(const FormerPlaces& places) {
    // All leave before the first comes back, so they are added again in the order of the list,
    // parents ahead of what is mounted on them. Parts that weren't installed before get back their
    // former parent and slot, but stay out.
    for (const FormerPlace& place : places) _computer->Items.Remove(place.Part->ID);
    for (const FormerPlace& place : places) {
        place.Part->SetParent(place.Parent, place.Slot);
        if (place.WasInstalled) _computer->Items.Add(place.Part);
    }
}

FitResult BuilderBase::NotFound(const ComputerItemReference& part) const {
    return FitResult::Refused(ComputerError::Physical("There is no such part", "part_not_found", {_db->GetItem(part)->Model}));
}

FitResult BuilderBase::CanPut(const ComputerItemReference& part, int slot) const {
    const Item item = (*_db)[part];
    if (!item) return FitResult::Refused(ComputerError::UnknownPart(_db->GetItem(part)->Model));
    const InstalledParts& parts = GetParts();
    const ItemCategory category = item->Category(), parent = PartTree::GetParent(category);
    bool hasParent = false;
    for (const InstalledPart& other : parts) {
        // Compares the values, not the pointers, so another reference to the same part is
        // recognised as well.
        if (other.Category == category && *other.Part == part)
            return FitResult::Refused(ComputerError::Physical("The part is already inserted", "part_is_inserted", {item->Model}));
        if (other.Category != parent) continue;
        hasParent = true;
        // Nothing can be checked against a parent that the catalogue doesn't know.
        if (!other.IsKnown) return FitResult::Refused(ComputerError::UnknownPart(other.Item->Model));
    }
    // The grease's own FitsInto refuses nothing, so the need for something to spread it on is
    // checked here.
    if (category == ItemCategory::ThermalGrease && (!hasParent || slot == ComputerItemReference::NoSlot))
        return FitResult::Refused(ComputerError::Physical("Thermal grease has no slots", "grease_has_no_slot", {item->Model}));
    return item->CanBeInserted(FirstParts(parts, parts.size()), slot);
}

BuilderBase::InstalledPart BuilderBase::LookUp(const Reference& part) const {
    Item item = (*_db)[*part];
    const bool isKnown = item != nullptr;
    // An unknown part still gets an item, whose model can be named in messages; IsKnown keeps it
    // apart from real ones.
    if (!isKnown) item = _db->GetItem(*part);
    return {part, std::move(item), part->Category(), isKnown};
}

const BuilderBase::InstalledParts& BuilderBase::GetParts() const {
    int count = 0;
    for (const Reference& reference : _computer->Items) {
        // All before this place already matches the computer. A part found further on moves up by
        // erasing those in between; one not found is looked up and inserted. From board, CPU, RAM
        // to board, RAM, GPU, the CPU is erased and only the GPU looked up.
        const auto place = _parts.begin() + count++, known = std::ranges::find(place, _parts.end(), reference, &InstalledPart::Part);
        if (known != _parts.end())
            _parts.erase(place, known);
        else
            _parts.insert(place, LookUp(reference));
    }
    // What remains behind the last match is no longer in the computer.
    _parts.erase(_parts.begin() + count, _parts.end());
    return _parts;
}

int BuilderBase::GetSlotsCountByCategory(ItemCategory category) const {
    const auto board = GetItem<Motherboard>();
    switch (category) {
    case ItemCategory::Case:
    case ItemCategory::Motherboard:
        return 1;
    case ItemCategory::PowerSupply:
        // A yes counts as one slot, a no as none.
        return _computer->HasItem(ItemCategory::Case);
    case ItemCategory::CPU:
    case ItemCategory::Cooler:
        return board != nullptr;
    case ItemCategory::RAM:
        return board ? board->Slots.RAM : 0;
    case ItemCategory::GPU:
        return board ? board->Slots.GPU : 0;
    case ItemCategory::SATA:
        return board ? board->Slots.SATA : 0;
    case ItemCategory::M2:
        return board ? board->Slots.M2 : 0;
    case ItemCategory::Drive:
        return board ? board->Slots.SATA + board->Slots.M2 : 0;
    default:
        return 0;
    }
}

int BuilderBase::GetShownSlotsCount(ItemCategory category) const {
    int count = GetSlotsCountByCategory(category);
    // Parts may sit beyond the slots that are counted: with 4 slots and a part in slot 5, 6 are
    // shown.
    for (const Reference& part : _computer->GetItemReferences(category)) count = std::max(count, part->Slot + 1);
    return count;
}

int BuilderBase::GetFreeSlot(ItemCategory category) const {
    std::vector<bool> isBusy(GetSlotsCountByCategory(category));
    EachItem(category, [&](const ComputerItemReference& part, const Item&) {
        // Parts without a slot, or in one beyond those counted, would otherwise write outside the
        // list. With slots 0 and 2 busy, 1 is the free one.
        if (part.Slot >= 0 && part.Slot < std::ssize(isBusy)) isBusy[part.Slot] = true;
    });
    const auto free = std::ranges::find(isBusy, false);
    return free == isBusy.end() ? ComputerItemReference::NoSlot : static_cast<int>(free - isBusy.begin());
}

std::vector<FilterCriterion> BuilderBase::GetFilters(ItemCategory category) const {
    if (category == ItemCategory::Motherboard) {
        const auto pcCase = GetItem<PCCase>();
        // A board is chosen by the case, the other kinds by the board. While that part is missing,
        // nothing is filtered.
        if (pcCase) return {{"FormFactor", Comparison::In, pcCase->FormFactor}};
        return {};
    }
    const auto board = GetItem<Motherboard>();
    if (!board) return {};
    switch (category) {
    case ItemCategory::CPU:
        return {{"Socket", Comparison::Equals, board->Socket}};
    case ItemCategory::RAM:
        return {{"MemoryType", Comparison::Equals, board->MemoryType}, {"Capacity", Comparison::Range, MemorySize{}, board->MemoryMax}};
    case ItemCategory::Cooler:
        return {{"Socket", Comparison::In, board->Socket}};
    default:
        return {};
    }
}

FitResult BuilderBase::IsValid() const {
    std::vector<std::string> missing;
    for (const ItemCategory category : Required) {
        // Gathers all that is missing, so that one message can name the whole list.
        if (!_computer->HasItem(category)) missing.push_back(TranslationKeyOf(category));
    }
    if (!missing.empty()) {
        return FitResult::Refused(
            ComputerError::Physical("Don't enough components to run PC", "not_enough_components_to_run_pc", {Text::Join(missing, ", ")}));
    }
    // Puts it together once more: each part stands behind what it is mounted on.
    const InstalledParts& parts = GetParts();
    for (std::size_t i = 0; i < parts.size(); ++i) {
        const auto& [part, item, category, isKnown] = parts[i];
        if (!isKnown) return FitResult::Refused(ComputerError::UnknownPart(item->Model));
        // Each part sees only those before it; with the whole list it would find itself already in
        // its slot. The first that doesn't fit ends the check.
        const FitResult fit = item->CanBeInserted(FirstParts(parts, i), part->Slot);
        if (!fit) return fit;
    }
    return {};
}

}
