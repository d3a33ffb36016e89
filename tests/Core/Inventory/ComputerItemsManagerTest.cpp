/*
 * Checks the manager of the player's parts: adding, selling, locking by kind and buying room. The
 * fixture starts from an empty inventory and counts lock changes; each test then calls the manager
 * and looks at the wallet, the list of parts, the refusals and whether the player was saved.
 * Asking WasSaved also forgets, so it is called without a check where an earlier save mustn't
 * count. A refused call must leave parts and money as they were.
 */
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Computer/Parts.h"
#include "Core/Inventory/ComputerItemsData.h"
#include "Core/Inventory/Inventory.h"
#include "Core/PlayerTest.h"
#include "Core/Wallet/Wallet.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using Managers::ComputerItemsManager;
using Parts::Describe;
using Parts::New;
using Parts::Reference;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The manager is built from the base's Session, and the inventory is emptied after that, so that
// Owned lists just what a test adds.
struct ComputerItemsManagerTest : PlayerTest {
    ComputerItemsManager Manager{Session, Parts::Db()};
    int LockChanges = 0;

    ComputerItemsManagerTest() {
        User->Inventory->ComputerItems.Clear();
        Manager.LockedItemsChanged.Add([this] { ++LockChanges; });
        WasSaved();
    }
    std::string Owned() { return Describe(User->Inventory->ComputerItems); }
    float Soft() { return User->Wallet->SOFT.Value(); }
};

}

TEST_F(ComputerItemsManagerTest, SellsPartsByTheirRarity) {
    const std::vector<Reference> parts{New("MB-1"), New("MB-1"), New("RM-1"), New("GP-1")};
    Manager.AddItems(parts);
    WasSaved();
    Manager.SellItems({parts[0], parts[1], parts[2]});
    // MB-1 brings 15 and RM-1 brings 5. The 30 is there once however many parts are sold: a single
    // MB-1 ends at 45 in the next test.
    EXPECT_EQ(Soft(), 30 + 15 + 15 + 5);
    EXPECT_EQ(Owned(), "GP-1:-1");
    EXPECT_TRUE(WasSaved());
}

TEST_F(ComputerItemsManagerTest, PaysForNoPartTwice) {
    const Reference part = New("MB-1"), foreign = New("GP-1");
    Manager.AddItems({part});
    // The list names one part twice and another that was never added; just one sale is paid.
    Manager.SellItems({part, part, foreign});
    EXPECT_EQ(Soft(), 45);
    WasSaved();
    Manager.SellItems({part, foreign});
    EXPECT_EQ(Soft(), 45);
    // Nothing in the list is owned any more, so there is nothing to save.
    EXPECT_FALSE(WasSaved());
}

TEST_F(ComputerItemsManagerTest, KeepsWhatNobodyBuys) {
    const Reference grease = New("TG-000"), part = New("RM-1");
    Manager.AddItems({part}, true);
    // Put straight into the list, past the manager.
    User->Inventory->ComputerItems.ForceAdd(grease);
    // A part that can't be sold doesn't hold up the others in the same call.
    Manager.SellItems({grease, part});
    EXPECT_EQ(Owned(), "TG-000:-1");
}

TEST_F(ComputerItemsManagerTest, TakesAllPartsOrNone) {
    EXPECT_EQ(User->Inventory->ComputerItems.Capacity(), 800);
    User->Inventory->ComputerItems.SetCapacity(2);
    const std::vector<Reference> parts{New("RM-1"), New("GP-1"), New("RM-1")};
    // Two of the three would fit, but none is taken, and none counts as found.
    EXPECT_FALSE(Manager.AddItems(parts));
    EXPECT_EQ(Owned(), "");
    EXPECT_EQ(User->ComputerItemsData->FoundItems.Count(), 0);
    EXPECT_THAT(Refusals->Reasons, ElementsAre("inventory_not_enough_space"));
    EXPECT_FALSE(WasSaved());

    // The flag takes parts in beyond the capacity, three into room for two.
    EXPECT_TRUE(Manager.AddItems(parts, true));
    EXPECT_EQ(Owned(), "RM-1:-1 GP-1:-1 RM-1:-1");
    // Found items are counted by kind, and RM-1 came twice.
    EXPECT_EQ(User->ComputerItemsData->FoundItems.Count(), 2);
}

TEST_F(ComputerItemsManagerTest, LocksValuableKinds) {
    Manager.AddItems({New("M2-1"), New("ST-1")});
    EXPECT_EQ(LockChanges, 0);
    Manager.AddItems({New("CP-2")});
    Manager.AddItems({New("CP-2")});
    // The first CP-2 locks its kind, and the second finds it locked and tells nothing.
    EXPECT_EQ(LockChanges, 1);
    const auto processor = (*Parts::Db())["CP-2"], drive = (*Parts::Db())["M2-1"];
    EXPECT_TRUE(Manager.IsItemLocked(*processor));
    EXPECT_FALSE(Manager.IsItemLocked(*drive));
    Manager.LockItems({processor, drive});
    Manager.LockItems({processor, drive});
    Manager.UnLockItems({processor});
    // One change from adding CP-2, one from locking the drive and one from unlocking the
    // processor. Repeating the same LockItems tells nothing.
    EXPECT_EQ(LockChanges, 3);
    EXPECT_THAT(User->Inventory->LockedItems, ElementsAre("M2-1"));
}

TEST_F(ComputerItemsManagerTest, SellsRoomLevelByLevel) {
    User->Wallet->HARD.SetValue(149);
    EXPECT_EQ(Manager.GetUpgradeCost(2).Costs().front()->Target(), 150);
    // One gem short of the 150, so nothing is taken.
    EXPECT_FALSE(Manager.UpgradeInventory(2));
    EXPECT_THAT(Toasts, ElementsAre("ORDERS_MENU/not_enough_gems "));
    EXPECT_EQ(User->Wallet->HARD, 149);

    User->Wallet->HARD.SetValue(2000);
    EXPECT_TRUE(Manager.UpgradeInventory(2));
    EXPECT_EQ(User->Wallet->HARD, 1850);
    EXPECT_EQ(User->Inventory->ComputerItems.Capacity(), 900);
    EXPECT_FALSE(Manager.UpgradeInventory(15));
    // Levels may be skipped, here from 2 to 14, which is the last one, as 15 is refused.
    EXPECT_TRUE(Manager.UpgradeInventory(14));
    EXPECT_EQ(User->Inventory->ComputerItems.Capacity(), 1500);
    EXPECT_THAT(Refusals->Reasons, ElementsAre("not_enough_resources", "max_level_reached"));
    // A new session gives the same room.
    User->Inventory->ComputerItems.SetCapacity(1);
    // The manager sets the capacity from the level bought when it is made, so the 1 written above
    // doesn't last.
    ComputerItemsManager again(Session, Parts::Db());
    EXPECT_EQ(User->Inventory->ComputerItems.Capacity(), 1500);
}

TEST_F(ComputerItemsManagerTest, SellsHundredsOfPartsWithinAFrame) {
    constexpr int Runs = 5, Owned = 1500, Sold = 500;
    double fastest = 1;
    for (int run = 0; run < Runs; ++run) {
        Manager.ClearItems();
        std::vector<Reference> parts, chosen;
        for (int i = 0; i < Owned; ++i) parts.push_back(New(i % 2 == 0 ? "RM-1" : "M2-1"));
        // 7 and 1500 share no factor, so the 500 indexes all differ and lie spread over the whole
        // list: 0, 7, 14 and so on, starting over after 1498 at 5.
        for (int i = 0; i < Sold; ++i) chosen.push_back(parts[i * 7 % Owned]);
        // Forced, because 1500 parts are more than the 800 that fit at first.
        Manager.AddItems(parts, true);
        const auto start = std::chrono::steady_clock::now();
        Manager.SellItems(chosen);
        // The fastest run counts, so that a busy machine doesn't fail the test.
        fastest = std::min(fastest, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        EXPECT_EQ(User->Inventory->ComputerItems.Count(), Owned - Sold);
    }
    RecordProperty("milliseconds", std::to_string(fastest * 1000));
    EXPECT_LT(fastest, 0.010);
}
