#include "Core/Computer/ComputerBuilder.h"

#include "engine/values/Guid.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::ComputerSystem {

using Databases::ItemCategory;
using Databases::ComputerItems::Motherboard;

namespace {

// No computer runs without one of each.
constexpr ItemCategory Required[] = {ItemCategory::Case, ItemCategory::Motherboard, ItemCategory::CPU, ItemCategory::RAM,
                                     ItemCategory::PowerSupply};

}

void ComputerBuilder::EachItem(CallRef<const ComputerItemReference&, const Item&> use) const {
    for (const Reference& reference : _computer->Items) use(*reference, (*_db)[*reference]);
}

FitResult ComputerBuilder::TryAddItem(const Reference& reference, int slot) {
    const Item item = (*_db)[*reference];
    if (!item) return {false};
    FitResult result = item->CanBeInserted(*this, slot);
    if (!result) return result;
    reference->SetParent(_computer->GetItemIDToInsertInto(item->Category()), slot);
    _computer->Items.Add(reference);
    return result;
}

ComputerBuilder::ChangeResult ComputerBuilder::TryChangeItem(const Reference& reference, int slot) {
    const std::vector<Reference> sameKind = _computer->GetItemReferences(reference->Category());
    const auto old = std::ranges::find(sameKind, slot, &ComputerItemReference::Slot);
    if (old == sameKind.end()) return {TryAddItem(reference, slot)};
    if (**old == *reference) return {};

    const std::vector<Reference> taken = TakeOut((*old)->ID);
    ChangeResult result{TryAddItem(reference, slot)};
    if (!result) {
        for (const Reference& part : taken) _computer->Items.Add(part);
        return result;
    }
    // Each part comes behind the one that it hung on.
    for (const Reference& part : taken) {
        const bool canMove = part != taken.front() && !_computer->GetItemIDToInsertInto(part->Category()).empty() &&
                             GetFreeSlot(part->Category()) != ComputerItemReference::NoSlot;
        if (canMove) {
            FitResult fit = TryAutoAddItem(part);
            if (fit) continue;
            std::ranges::move(fit.Errors, std::back_inserter(result.Errors));
        }
        part->UnsetParent();
        result.Removed.push_back(part);
    }
    return result;
}

std::vector<ComputerBuilder::Reference> ComputerBuilder::RemoveItemByID(std::string_view id) {
    std::vector<Reference> removed = TakeOut(id);
    for (const Reference& part : removed) part->UnsetParent();
    return removed;
}

std::vector<ComputerBuilder::Reference> ComputerBuilder::TakeOut(std::string_view id) {
    const Reference part = _computer->GetItemReference(id);
    if (!part) return {};
    std::vector<Reference> taken = _computer->GetItemChildren(part->ID);
    taken.insert(taken.begin(), part);
    for (const Reference& item : taken) _computer->Items.Remove(item->ID);
    return taken;
}

int ComputerBuilder::GetSlotsCountByCategory(ItemCategory category) const {
    const auto board = GetItem<Motherboard>();
    switch (category) {
    case ItemCategory::Case:
    case ItemCategory::Motherboard:
        return 1;
    case ItemCategory::PowerSupply:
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

int ComputerBuilder::GetFreeSlot(ItemCategory category) const {
    const int count = GetSlotsCountByCategory(category);
    for (int slot = 0; slot < count; ++slot) {
        if (!IsSlotBusy(category, slot)) return slot;
    }
    return ComputerItemReference::NoSlot;
}

FitResult ComputerBuilder::IsValid() const {
    std::vector<std::string> missing;
    for (const ItemCategory category : Required) {
        if (!_computer->HasItem(category)) missing.push_back(QuelvoLocalization::Translate(TranslationKeyOf(category)));
    }
    if (!missing.empty()) {
        return FitResult::Refused(
            ComputerError::Physical("Don't enough components to run PC", "not_enough_components_to_run_pc", {Text::Join(missing, ", ")}));
    }
    // Puts it together once more.
    ComputerBuilder replay(_db);
    for (const Reference& part : _computer->Items) {
        const FitResult result = replay.TryAddItem(std::make_shared<ComputerItemReference>(*part), part->Slot);
        if (!result) return result;
    }
    return {};
}

FitResult ComputerBuilder::Assemble() {
    const FitResult result = IsValid();
    if (!result) return result;
    _computer->BiosInfo.Reset(*_computer, *_db);
    _computer->ID = "PC-" + Guid::New().Digits();
    _computer->Source = ComputerSystem::Computer::BuildingSource;
    _computer->GetItemReference(ItemCategory::Case)->Parent = _computer->ID;
    return result;
}

}
