/*
 * Takes a sale through its stages: a part leaves the inventory for a slot, time passes or is
 * bought off, and the value goes to the wallet. No timer runs here; whether a sale is over is
 * worked out from its start, its duration and the present time whenever somebody asks. Checks come
 * first and a refusal changes nothing, while steps that belong together are made within one
 * User().Change.
 */
#include "Core/SalesMarket/SalesMarketManager.h"

#include "Core/Inventory/Inventory.h"
#include "Core/SalesMarket/SalesMarket.h"
#include "Core/Session/Reasons.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Number.h"

namespace Wirecat::Core::Managers {

using Reason = SalesMarketReasons;

namespace {

// Names the market in the reports on the player's money.
constexpr const char* Source = "sales_market";

}

SalesMarketManager::SalesMarketManager(Session session, Balance balance) : ManagerBase(std::move(session)), _balance(std::move(balance)) {
    // The collection starts with room for 1, so the capacity has to be set again from the level in
    // the player's record.
    Market().Sales.SetCapacity(_balance.GetCapacityByLevel(Market().Level()));
}

bool SalesMarketManager::TrySell(const std::shared_ptr<ComputerItemReference>& item, int slot) {
    if (!item) throw ArgumentException("itemReference is missing.");
    if (std::ranges::any_of(Market().Sales, [&](const Sale& sale) { return sale.Slot == slot; })) return Refuse(Reason::SlotBusy);
    if (!Market().Sales.CanAddCount(1)) return Refuse(Reason::NotEnoughSpace);
    const int index = User().Inventory->ComputerItems.IndexOf(item);
    if (index < 0) return Refuse(Reason::NotFound);

    const ComputerItemReference& owned = *User().Inventory->ComputerItems[index];
    // The sale gets its own copy of the part here, because `owned` refers into the inventory, from
    // which RemoveAt takes the part below.
    const Sale sale{.Item = owned, .Started = TimeNow(), .Duration = _balance.GetSellTime(owned), .Slot = slot};
    User().Change([&](auto& user) {
        user.Inventory->ComputerItems.RemoveAt(index);
        user.SalesMarket->Sales.TryAdd(sale);
    });
    return true;
}

bool SalesMarketManager::Skip(const Sale& sale) {
    const DateTime now = TimeNow();
    if (!Market().Sales.Contains(sale)) return Refuse(Reason::NotFound);
    // A sale that ends at this very moment counts as sold, here as in Collect, so it can be
    // fetched but not skipped.
    if (sale.End() <= now) return Refuse(Reason::AlreadySold);
    const UserSystem::CurrencyTransaction cost = _balance.GetSkipCost(sale);
    if (!User().Wallet->HasEnough(cost)) return Refuse(Reason::NotEnoughMoney);

    Sale sold = sale;
    // Moving the start back makes End() equal to now, so Collect accepts the sale at once. A sale
    // of 60 minutes that began 20 minutes ago now began 60 minutes ago. The skipped time, 40
    // minutes, must come from `sale`, as `sold` has none left.
    sold.Started = now - sale.Duration;
    sold.SkipInfo = {.Skipped = true, .SkippedTime = sale.TimeLeft(now).Seconds(), .GemSpent = Number::Truncate<int>(cost.Amount)};
    User().Change([&](auto& user) {
        user.SalesMarket->Sales.Replace(sale, sold);
        user.Wallet->Subtract(cost, Source, {.PurchaseId = "skip", .PurchaseType = Source});
    });
    return true;
}

bool SalesMarketManager::Collect(const Sale& sale) {
    if (!Market().Sales.Contains(sale)) return Refuse(Reason::NotFound);
    if (sale.End() > TimeNow()) return Refuse(Reason::NotYetSold);
    const UserSystem::CurrencyTransaction value = _balance.GetSellValue(sale.Item);
    User().Change([&](auto& user) {
        user.SalesMarket->Sales.Remove(sale);
        user.Wallet->Add(value, true, Source, "");
    });
    return true;
}

bool SalesMarketManager::Upgrade() {
    const int next = Market().Level() + 1;
    // The price is that of the level to be reached: at level 0 it is asked for level 1.
    const std::optional<CostSystem::CostsContainer> costs = _balance.GetUpgradeCost(next);
    if (!costs) return Refuse(Reason::MaxLevelReached);
    if (!costs->CanAfford(User())) return Refuse(Reason::NotEnoughResources);
    bool isPaid = false;
    User().Change([&](auto& user) {
        // The withdrawal can still fail after CanAfford, so its own answer decides whether the
        // level rises.
        isPaid = costs->WithdrawAll(user, Source, {.PurchaseId = "upgrade_" + std::to_string(next), .PurchaseType = Source});
        if (isPaid) SetLevel(next);
    });
    return isPaid;
}

void SalesMarketManager::ResetNClear() {
    User().Change([this](auto& user) {
        // The sales go first, so the capacity of level 0 is set on an empty market.
        user.SalesMarket->Sales.Clear();
        SetLevel(0);
    });
}

void SalesMarketManager::SetLevel(int level) {
    // LevelChanged is raised inside this call, before the new capacity is set.
    Market().SetLevel(level);
    Market().Sales.SetCapacity(_balance.GetCapacityByLevel(level));
}

}
