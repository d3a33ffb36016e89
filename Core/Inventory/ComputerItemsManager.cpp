/*
 * Adds, removes, sells and locks the player's computer parts and raises the level of their
 * storage. The database turns a reference into an item, whose rarity sets the gold it brings and
 * whether it is locked on arrival. Checks come first and may refuse or return; the changes then go
 * through User().Change, which hands over the user to be altered. New parts go into ComputerItems,
 * while selling also looks through UsedComputerItems.
 */
#include "Core/Inventory/ComputerItemsManager.h"

#include "Core/Catalogue/EconomyMetricsProvider.h"
#include "Core/Catalogue/Extensions.h"
#include "Core/Catalogue/Rarity.h"
#include "Core/Inventory/ComputerItemsData.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Outside.h"
#include "Core/Session/Reasons.h"
#include "Core/Wallet/Wallet.h"
#include "foundation/services/QuelvoLocalization.h"

#include <unordered_set>

namespace Wirecat::Core::Managers {

using namespace Databases::ComputerItems;
using UserSystem::CurrencyType;

namespace {

constexpr const char* UpgradeSource = "inventory_computer_items";

// The group of the rarity decides.
const std::map<std::string_view, int> GoldToSaleByRarity{{"Basic", 5},   {"Common", 10}, {"Rare", 15},
                                                         {"Unique", 30}, {"Epic", 75},   {"Legendary", 150}};

bool IsValuable(const ComputerItem& item) {
    constexpr int lowest = RarityExtensions::RarityOrder(Rarity::Epic_I);
    // An empty rarity is tested first, so GetRarity isn't asked about it.
    return !item.Rarity.empty() && RarityExtensions::RarityOrder(RarityExtensions::GetRarity(item.Rarity)) >= lowest;
}

}

ComputerItemsManager::ComputerItemsManager(Session session, std::shared_ptr<const Databases::ComputerItemsDb> db)
    : ManagerBase(std::move(session)), _db(std::move(db)) {
    User().Change([](auto& user) { user.Inventory->ComputerItems.SetCapacity(&GetCapacityByLevel); });
}

bool ComputerItemsManager::AddItems(const std::vector<Reference>& references, bool ignoreCapacity) {
    // The whole list must fit: it is added complete or not at all. ignoreCapacity skips this.
    if (!ignoreCapacity && !User().Inventory->ComputerItems.CanAddCount(static_cast<int>(references.size())))
        return Refuse(QUELVOAPI::Data::ErrorBase("inventory_not_enough_space", "Inventory is full"));
    User().Change([&](auto& user) {
        std::vector<Item> valuable;
        for (const Reference& reference : references) {
            user.ComputerItemsData->FoundItems.Add(std::string(reference->DatabaseID()));
            const Item item = (*_db)[*reference];
            // A reference that the database doesn't know is still noted as found and added, but
            // can't be locked.
            if (item && IsValuable(*item)) valuable.push_back(item);
        }
        LockItems(valuable);
        user.Inventory->ComputerItems.ForceAdd(references);
    });
    return true;
}

void ComputerItemsManager::Remove(const std::vector<Reference>& references) {
    User().Change([&](auto& user) { user.Inventory->ComputerItems.Remove(references); });
}

void ComputerItemsManager::ClearItems() {
    User().Change([](auto& user) { user.Inventory->ComputerItems.Clear(); });
}

int ComputerItemsManager::GetSaleGold(const ComputerItem& item) {
    // A group that isn't in the table gives 0, and SellItems leaves such a part unsold.
    const auto gold = GoldToSaleByRarity.find(Extensions::GroupOf(item.Rarity));
    return gold == GoldToSaleByRarity.end() ? 0 : gold->second;
}

void ComputerItemsManager::SellItems(const std::vector<Reference>& references) {
    std::unordered_set<std::string_view> chosen;
    // Parts are matched by ID within the storage itself, so a reference given twice is paid once
    // and one that isn't there is ignored.
    for (const Reference& reference : references) chosen.insert(reference->ID);
    std::vector<Reference> sold;
    int reward = 0;
    UserSystem::Inventory& inventory = *User().Inventory;
    for (const auto* drawer : {&inventory.ComputerItems, &inventory.UsedComputerItems}) {
        for (const Reference& reference : *drawer) {
            if (!chosen.contains(reference->ID) || reference->IsOrderPart()) continue;
            const int gold = GetSaleGold(*_db->GetItem(*reference));
            // Two Rare parts and one Epic bring 15 + 15 + 75 = 105 gold.
            if (gold > 0) sold.push_back(reference);
            reward += gold;
        }
    }
    if (sold.empty()) return;
    User().Change([&](auto& user) {
        // Removed only now, as taking parts out during the loops above would disturb them. Each
        // drawer gets the whole list, though it may hold only some of it.
        for (auto* drawer : {&inventory.ComputerItems, &inventory.UsedComputerItems}) drawer->Remove(sold);
        user.Wallet->Add({CurrencyType::SOFT, static_cast<float>(reward)}, true, "inventory", "");
    });
}

void ComputerItemsManager::SetLocked(const std::vector<Item>& items, bool isLocked) {
    // Without a real change, which includes an empty list, neither Change nor the event is run.
    if (std::ranges::all_of(items, [&](const Item& item) { return IsItemLocked(*item) == isLocked; })) return;
    User().Change([&](auto& user) {
        for (const Item& item : items) {
            if (isLocked)
                user.Inventory->LockedItems.Add(item->ID);
            else
                user.Inventory->LockedItems.Remove(item->ID);
        }
    });
    LockedItemsChanged();
}

int ComputerItemsManager::GetMaxLevel() { return static_cast<int>(EconomyMetricsProvider::InventoryInfo.size()) - 1; }

int ComputerItemsManager::GetCapacityByLevel(int level) {
    // Levels outside the table are brought to its ends: -1 counts as 0.
    return EconomyMetricsProvider::InventoryInfo[std::clamp(level, 0, GetMaxLevel())].OpenedSlots;
}

CostSystem::CostsContainer ComputerItemsManager::GetUpgradeCost(int newLevel) const {
    std::vector<std::shared_ptr<CostSystem::Cost>> costs;
    // All levels in between are paid for: from 2 to 4 costs what 3 and 4 cost together. A level
    // not above the present one adds nothing.
    for (int level = User().Inventory->ComputerItems.Level() + 1; level <= newLevel; ++level)
        std::ranges::copy(EconomyMetricsProvider::InventoryInfo.at(level).UpgradeCost, std::back_inserter(costs));
    return CostSystem::CostsContainer(std::move(costs)).Merged();
}

bool ComputerItemsManager::UpgradeInventory(int newLevel) {
    // Checked before the costs, because GetUpgradeCost throws for a level beyond the table.
    if (newLevel > GetMaxLevel()) return Refuse(InventoryComputerItemsReasons::MaxLevelReached);
    const CostSystem::CostsContainer costs = GetUpgradeCost(newLevel);
    if (!costs.CanAfford(User())) {
        Outside::Toast(QuelvoLocalization::Translate("ORDERS_MENU/not_enough_gems"));
        return Refuse(InventoryComputerItemsReasons::NotEnoughResources);
    }
    User().Change([&](auto& user) {
        // Paying and raising the level happen in one Change, after CanAfford has agreed.
        costs.WithdrawAll(user, UpgradeSource, {"upgrade_" + std::to_string(newLevel), UpgradeSource});
        user.Inventory->ComputerItems.SetLevel(newLevel, &GetCapacityByLevel);
    });
    return true;
}

}
