#pragma once

#include "Core/Costs/Cost.h"

namespace Wirecat::Core::Orders {

// The places for orders that the game offers. Only those without a price are given to players.
struct SlotsDataDb {
    struct SlotInfo {
        int SlotIndex = 0;
        // Null for a free one.
        std::shared_ptr<CostSystem::Cost> Cost;

        bool IsFree() const { return !Cost; }

        static void Members(auto& type) { type.Field("slotIndex", &SlotInfo::SlotIndex).Field("cost", &SlotInfo::Cost); }
    };

    std::vector<SlotInfo> Slots;

    static void Members(auto& type) { type.Field("slots", &SlotsDataDb::Slots); }
};

}
