#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Session/ManagerBase.h"
#include "Core/Shop/ShopInfo.h"
#include "Core/Shop/ShopSlotsData.h"
#include "engine/time/Routine.h"

namespace Wirecat::Core::ShopSystem {

// The rules of the parts shop. Each open place offers one part; at midnight and at noon all get another one, and a few times a day
// the player may ask for that at once, for a price that rises. Parts come on sale with the player's level, and stay: customers ask for
// simple ones at every level. Which of them lie there is a matter of luck: the rarer, the less often, and the more often for gems.
class ShopManager : public Managers::ManagerBase, public Listener {
public:
    static constexpr int ManualRefreshLimitPerCycle = 3;
    static constexpr TimeSpan ManualRefreshRenewal = TimeSpan::FromHours(24);
    static constexpr TimeSpan ItemsRefresh = TimeSpan::FromHours(12);
    // The shop sells no more to a player who has this many tubes of thermal paste.
    static constexpr int ThermalPasteLimit = 10;

    using Price = std::shared_ptr<CostSystem::CurrencyCost>;
    using Item = std::shared_ptr<const Databases::ComputerItems::ComputerItem>;
    using Slot = std::shared_ptr<SlotInfo>;

    ShopManager(Managers::Session session, Managers::ComputerItemsManager& computerItemsManager,
                std::shared_ptr<const Databases::ComputerItemsDb> db);

    // The player may ask for other parts as often again as at first; the shop has changed its parts by itself. Both within the
    // change that does it.
    Event<> OnManualRefreshesReset;
    Event<> OnItemsRefreshed;
    // Raised after a purchase.
    Event<> OnBuySlot;
    Event<> OnBuyItem;
    Event<> OnBuyResources;

    // Null when the player's record knows none of that ID.
    Slot GetSlotInfo(std::string_view id) const;

    // These say whether it was bought. An unknown place throws.
    bool TryBuySlot(const std::string& slotId);
    bool TryBuyItem(const Slot& slot);
    bool TryBuyThermalPaste(const std::string& itemId);
    bool TryRefreshItemsManual();

    int ManualRefreshesLeft() const { return User().ShopInfo->ManualRefreshesLeft; }
    Price GetNextManualRefreshCost();
    // Zero when it is due.
    TimeSpan GetTimeLeftToAutoRefresh() const;

    int CountThermalPaste() const;
    bool IsThermalPasteLimitReached() const { return CountThermalPaste() >= ThermalPasteLimit; }
    static Price GetThermalPasteCost(const Databases::ComputerItems::ComputerItem& item);

private:
    struct Offer {
        Item Part;
        Price Cost;
    };

    // Gives the record the places that it lacks, and opens those that are open for everybody.
    void EnsureAllSlots();
    // Others take the place of what the catalogue no longer has, and of what has no price.
    void ReplaceLostItems();
    // Does what is due by the clock, each second.
    Routine Poll();
    void ResetManualRefreshesIfDue();
    void RefreshItemsIfDue();
    DateTime Anchor(UserSystem::User& user) const;

    void RegenerateOpenSlots(ShopInfo& shop) const;
    void EnforceAtLeastOneSoftAndOneHard(ShopInfo& shop) const;
    std::optional<Offer> GetRandomShopItemWithCost(const ShopInfo& shop) const;
    static void SetOffer(SlotInfo& slot, const std::optional<Offer>& offer);

    // Tells the player, and is false, when the drawers are full or there is too little money.
    bool HasSpaceForOne() const;
    bool CanPay(const CostSystem::Cost& cost) const;
    // Within a change. What isn't paid isn't given.
    bool Buy(UserSystem::User& user, const CostSystem::Cost& cost, const Databases::ComputerItems::ComputerItem& item) const;

    Managers::ComputerItemsManager& _computerItemsManager;
    std::shared_ptr<const Databases::ComputerItemsDb> _db;
};

}
