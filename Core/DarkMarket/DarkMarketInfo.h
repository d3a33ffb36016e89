#pragma once

#include "Core/Costs/CostKinds.h"
#include "Core/Rooms/ComputerPlace.h"

namespace Wirecat::Core::DarkMarketSystem {

// The computer that the player sells at a place of the dark market, and what somebody offers for it.
class ItemInfo : public UserSystem::ComputerPlace {
public:
    // The number of the character who wants to buy it; -1 for nobody.
    int BuyerIdx = 0;
    int NpcIdx = 0;

    // What the computer is worth, and the offer, in soft money; 0 while the place is empty.
    int StartPrice() const { return _startPrice; }
    int OfferPrice() const { return _offerPrice; }
    void SetPrices(int startPrice, int offerPrice) {
        _startPrice = std::max(startPrice, 0);
        _offerPrice = std::max(offerPrice, 0);
    }

    static void Members(auto& type) {
        type.Field("itemId", &ItemInfo::_computer)
            .Field("cost", &ItemInfo::_cost)
            .Field("isBought", &ItemInfo::_isBought)
            .Field("startTime", &ItemInfo::_startTime)
            .Field("buyerIdx", &ItemInfo::BuyerIdx)
            .Field("npcIdx", &ItemInfo::NpcIdx)
            .Field("startPrice", &ItemInfo::_startPrice)
            .Field("offerPrice", &ItemInfo::_offerPrice);
    }

private:
    // Not used, but part of the record.
    std::shared_ptr<CostSystem::CurrencyCost> _cost;
    bool _isBought = false;
    int _startPrice = 0;
    int _offerPrice = 0;
};

// A place of the dark market. It is open, or waits to be bought.
struct SlotInfo {
    std::string Id;
    bool IsBought = false;
    DarkMarketSystem::ItemInfo ItemInfo;

    static void Members(auto& type) {
        type.Field("id", &SlotInfo::Id).Field("isBought", &SlotInfo::IsBought).Field("itemInfo", &SlotInfo::ItemInfo);
    }
};

// The places of the dark market that the player knows.
struct DarkMarketInfo {
    std::vector<std::shared_ptr<SlotInfo>> Slots;

    static void Members(auto& type) { type.Field("slts", &DarkMarketInfo::Slots); }
};

}
