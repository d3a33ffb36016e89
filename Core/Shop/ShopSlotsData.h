#pragma once

#include "Core/Costs/Cost.h"

namespace Wirecat::Core::ShopSystem {

// A place in the parts shop: open from the start, to be opened for a price, or locked for now.
struct ShopSlotData {
    std::string Id;
    std::shared_ptr<const CostSystem::Cost> Cost;
    bool IsDefault = false;
};

// All places that there are, in their order on the shelves.
struct ShopSlotsData {
    static const std::vector<ShopSlotData>& All();
    // Null when there is none.
    static const ShopSlotData* Find(std::string_view id);
};

}
