#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/DarkMarket/DarkMarketInfo.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/ManagerBase.h"

namespace Wirecat::Core::DarkMarketSystem {

// A place of the dark market: open from the start, or to be opened for a price.
struct DefaultSlotData {
    std::string Id;
    std::shared_ptr<const CostSystem::Cost> Cost;
    bool IsDefault = false;
};

// The rules of the dark market. A computer that is put up there leaves its room; after some hours a buyer comes who offers coins for
// it. The player sells, takes it back, or waits for another buyer.
class DarkMarketManager : public Managers::ManagerBase {
public:
    using Slot = std::shared_ptr<SlotInfo>;
    using Computer = UserSystem::ComputerPlace::ComputerPointer;

    static constexpr TimeSpan SaleDuration = TimeSpan::FromHours(6);
    // They are known by their numbers, from 0 on.
    static constexpr int BuyersCount = 6;

    DarkMarketManager(Managers::Session session, Managers::ComputerManager& computerManager,
                      std::shared_ptr<const Databases::ComputerItemsDb> db);

    // Raised after a sale that brought something.
    Event<const Computer&> OnPcSell;

    static const std::vector<DefaultSlotData>& Places();
    static const DefaultSlotData* GetDefaultSlotData(std::string_view id);
    Slot GetSlot(std::string_view id) const;

    // Says whether it was bought.
    bool BuyPlace(const Slot& slot);
    // What buyers will pay for it, give or take a third.
    int GetUsualPrice(const ComputerSystem::Computer& computer) const;
    // Only on a free and open place, and one that stands in a room. Says whether it is there now.
    bool SetComputerForSale(const Slot& slot, const Computer& computer);
    // Zero when the buyer is there.
    TimeSpan GetTimeLeft(const SlotInfo& slot) const;
    // How many are there and wait for an answer.
    int CountBuyers() const;

    // Says whether it was sold. The computer is gone then.
    bool CompleteSale(const Slot& slot);
    // Sends the buyer away and waits for another one.
    void RestartSale(const Slot& slot);
    // Takes it back into a room; says whether there was a place.
    bool RemovePC(const Slot& slot);

    static int ComputeOfferPrice(int basePrice);

private:
    void EnsureAllSlots();
    int GetBasePrice(const ComputerSystem::Computer& computer) const;
    // Within a change.
    void BeginOffer(ItemInfo& item) const;

    Managers::ComputerManager& _computerManager;
    std::shared_ptr<const Databases::ComputerItemsDb> _db;
};

}
