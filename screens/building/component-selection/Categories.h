#pragma once

#include "Core/Catalogue/ItemCategory.h"

// The kinds of parts as they are gone through on the bench. Drives are one kind here, whatever slot they go into.
namespace Wirecat::Categories {

using Core::Databases::ItemCategory;

constexpr std::array Order{ItemCategory::Case, ItemCategory::Motherboard, ItemCategory::CPU,    ItemCategory::RAM,
                           ItemCategory::GPU,  ItemCategory::Drive,       ItemCategory::Cooler, ItemCategory::PowerSupply};

constexpr bool Contains(ItemCategory all, ItemCategory category) { return (all | category) == all; }

// Those that one can go to while parts of these kinds are in the computer. An empty one leads nowhere.
ItemCategory GetAvailable(ItemCategory present);
// Whether parts of that kind can't be put in yet.
bool IsLocked(ItemCategory category, ItemCategory present);

// The nearest available one before or behind another in the order; that one itself where there is none.
ItemCategory GetPrevious(ItemCategory category, ItemCategory available);
ItemCategory GetNext(ItemCategory category, ItemCategory available);

// "Graphics", and "Graphics cards".
std::string ShortNameOf(ItemCategory category);
std::string PluralOf(ItemCategory category);

}
