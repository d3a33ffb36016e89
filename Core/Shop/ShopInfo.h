#pragma once

#include "Core/Costs/CostKinds.h"
#include "engine/values/DateTime.h"

namespace Wirecat::Core::ShopSystem {

// What a slot of the parts shop offers: one part, until it is bought or another takes its place.
struct ItemInfo {
    // The part's in the catalogue. Neither this nor a cost is there while nothing is offered.
    std::optional<std::string> ItemId;
    std::shared_ptr<CostSystem::CurrencyCost> Cost;
    bool IsBought = false;

    static void Members(auto& type) {
        type.Field("itemId", &ItemInfo::ItemId).Field("cost", &ItemInfo::Cost).Field("isBought", &ItemInfo::IsBought);
    }
};

// A slot of the parts shop. It is open, or waits to be bought.
struct SlotInfo {
    std::string Id;
    bool IsBought = false;
    ShopSystem::ItemInfo ItemInfo;

    static void Members(auto& type) {
        type.Field("id", &SlotInfo::Id).Field("isBought", &SlotInfo::IsBought).Field("itemInfo", &SlotInfo::ItemInfo);
    }
};

// What the parts shop has for the player, and when it will have something else. Times are in UTC, and the start of year 1 until
// the shop has opened.
struct ShopInfo {
    std::vector<std::shared_ptr<SlotInfo>> Slots;
    DateTime NextAutoRefreshAt;
    // When the player may ask for other parts as often again as at first, and how often they may until then.
    DateTime ManualWindowResetAt;
    int ManualRefreshesLeft = 0;
    // The midnight from which both times are counted.
    std::optional<DateTime> TimeAnchor;

    static void Members(auto& type) {
        type.Field("slts", &ShopInfo::Slots)
            .Field("autoRefresh", &ShopInfo::NextAutoRefreshAt)
            .Field("maunalRefreshReset", &ShopInfo::ManualWindowResetAt)
            .Field("mRL", &ShopInfo::ManualRefreshesLeft)
            .Field("tA", &ShopInfo::TimeAnchor);
    }
};

}
