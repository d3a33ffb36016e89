#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Costs/CostsContainer.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Session/ManagerBase.h"

namespace Wirecat::Core::Managers {

// The rules over the parts that lie loose in the player's inventory: how many it holds, and what selling them brings. Screens ask before
// they sell parts of a kind that the player has locked; the most valuable kinds lock themselves.
class ComputerItemsManager : public ManagerBase {
public:
    using Item = std::shared_ptr<const Databases::ComputerItems::ComputerItem>;
    using Reference = std::shared_ptr<ComputerItemReference>;

    explicit ComputerItemsManager(Session session,
                                  std::shared_ptr<const Databases::ComputerItemsDb> db = Databases::ComputerItemsDb::Instance);

    // Raised after kinds were locked or unlocked.
    Event<> LockedItemsChanged;

    // All of them or, when they don't fit, none.
    bool AddItems(const std::vector<Reference>& references, bool ignoreCapacity = false);
    // Parts that aren't there are passed over.
    void Remove(const std::vector<Reference>& references);
    void ClearItems();

    // What one of them brings, in soft money; 0 for what nobody buys.
    static int GetSaleGold(const Databases::ComputerItems::ComputerItem& item);
    // Sells those of them that somebody buys, new ones and used ones, but no customer's.
    void SellItems(const std::vector<Reference>& references);

    bool IsItemLocked(const Databases::ComputerItems::ComputerItem& item) const { return User().Inventory->LockedItems.Contains(item.ID); }
    void LockItems(const std::vector<Item>& items) { SetLocked(items, true); }
    void UnLockItems(const std::vector<Item>& items) { SetLocked(items, false); }

    static int GetMaxLevel();
    static int GetCapacityByLevel(int level);
    // It sums up all levels from the present one to that one.
    CostSystem::CostsContainer GetUpgradeCost(int newLevel) const;
    // Says whether it was paid.
    bool UpgradeInventory(int newLevel);

private:
    void SetLocked(const std::vector<Item>& items, bool isLocked);

    std::shared_ptr<const Databases::ComputerItemsDb> _db;
};

}
