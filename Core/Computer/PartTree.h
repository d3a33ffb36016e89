#pragma once

#include "Core/Catalogue/ItemCategory.h"

// Which parts of a computer hang on which.
namespace Wirecat::Core::ComputerSystem::PartTree {

using Databases::ItemCategory;

// Kinds of parts on which others hang.
constexpr ItemCategory Carriers = ItemCategory::Case | ItemCategory::Motherboard | ItemCategory::CPU;

// What a part of that kind hangs on; None for a case, which hangs on the computer itself.
constexpr ItemCategory GetParent(ItemCategory category) {
    switch (category) {
    case ItemCategory::Case:
        return ItemCategory::None;
    case ItemCategory::Motherboard:
    case ItemCategory::SATA:
    case ItemCategory::PowerSupply:
        return ItemCategory::Case;
    case ItemCategory::Cooler:
    case ItemCategory::ThermalGrease:
        return ItemCategory::CPU;
    default:
        return ItemCategory::Motherboard;
    }
}

}
