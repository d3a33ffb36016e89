#pragma once

#include "Core/Costs/CostsContainer.h"
#include "Core/SalesMarket/SalesMarket.h"
#include "Core/Session/ManagerBase.h"
#include "Core/Wallet/CurrencyTransaction.h"

namespace Wirecat::Core::Managers {

// Sells loose parts for the player. Each takes a place on the market for a while, which gems can shorten, and then its money is
// there to be fetched.
class SalesMarketManager : public ManagerBase {
public:
    using Sale = SalesMarket::SaleInfo;

    // How long a part takes, and what for; how much of what everything costs. Levels begin at 0.
    struct Balance {
        std::function<TimeSpan(const ComputerItemReference& item)> GetSellTime;
        std::function<UserSystem::CurrencyTransaction(const ComputerItemReference& item)> GetSellValue;
        std::function<UserSystem::CurrencyTransaction(const Sale& sale)> GetSkipCost;
        // Nothing for a level that there isn't.
        std::function<std::optional<CostSystem::CostsContainer>(int level)> GetUpgradeCost;
        std::function<int(int level)> GetCapacityByLevel;
    };

    SalesMarketManager(Session session, Balance balance);

    // All of them say whether it was done. The part must be one of the player's loose ones.
    bool TrySell(const std::shared_ptr<ComputerItemReference>& item, int slot);
    bool Skip(const Sale& sale);
    bool Collect(const Sale& sale);
    bool Upgrade();
    // Begins anew. What is on the market is lost.
    void ResetNClear();

private:
    UserSystem::SalesMarket& Market() const { return *User().SalesMarket; }
    void SetLevel(int level);

    Balance _balance;
};

}
