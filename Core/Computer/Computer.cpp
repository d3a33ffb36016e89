#include "Core/Computer/Computer.h"

namespace Wirecat::Core::ComputerSystem {

using Databases::ItemCategory;

int Computer::Count(ItemCategory category) const {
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

std::vector<Computer::Reference> Computer::GetItemReferences(ItemCategory category) const {
    std::vector<Reference> items;
    std::ranges::copy_if(Items, std::back_inserter(items), [&](const Reference& item) { return item->Category() & category; });
    return items;
}

std::vector<Computer::Reference> Computer::GetItemChildren(std::string_view itemId) const {
    std::vector<Reference> children;
    if (itemId.empty()) return children;
    for (const Reference& item : Items) {
        if (item->Parent != itemId) continue;
        children.push_back(item);
        std::ranges::copy(GetItemChildren(item->ID), std::back_inserter(children));
    }
    return children;
}

std::string Computer::GetItemIDToInsertInto(ItemCategory category) const {
    const auto idOf = [&](ItemCategory parent) {
        const Reference item = GetItemReference(parent);
        return item ? item->ID : std::string();
    };
    switch (category) {
    case ItemCategory::Case:
        return ID;
    case ItemCategory::Motherboard:
    case ItemCategory::SATA:
    case ItemCategory::PowerSupply:
        return idOf(ItemCategory::Case);
    case ItemCategory::Cooler:
    case ItemCategory::ThermalGrease:
        return idOf(ItemCategory::CPU);
    default:
        return idOf(ItemCategory::Motherboard);
    }
}

}
