/*
 * Runs the shop against the shipped parts catalogue, with a wall clock that the tests set by hand.
 * The manager works on the ShopInfo of the user, so a test can spoil or inspect that state
 * directly and then open a new manager on it, as a new start of the game would. Time passes in two
 * ways: by moving Now and reopening, or by moving Now and letting the running world update.
 * Refused purchases are checked by their return value, by the recorded reasons and toasts, and by
 * a wallet that stays as it was.
 */
#include "Core/Shop/ShopManager.h"

#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Inventory/Inventory.h"
#include "Core/PlayerTest.h"
#include "Core/Reputation/ExperiencePerLevelProvider.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Shop/RefreshSchedule.h"
#include "Core/Wallet/Wallet.h"
#include "Source.h"
#include "engine/time/Clock.h"
#include "engine/values/Random.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::ShopSystem;
using Databases::ComputerItemsDb;
using testing::ElementsAre;
using testing::IsEmpty;
using UserSystem::CurrencyType;

namespace {

// The shop as a new player finds it, at noon.
struct ShopManagerTest : PlayerTest {
    // Shop is built from Items, and Items from Db. Members are destroyed in reverse order, so keep
    // this order of declaration.
    std::shared_ptr<const ComputerItemsDb> Db;
    std::optional<Managers::ComputerItemsManager> Items;
    std::optional<ShopManager> Shop;

    ShopManagerTest() {
        Databases::RegisterTypes();
        // The seed is set before the shop first opens, because opening already draws parts. With
        // another order the offers would differ from run to run.
        Random::Global() = Random(7);
        Db = ComputerItemsDb::Load(Source / "assets/data/ComputerItems.json");
        Items.emplace(Session, Db);
        Open();
    }
    // Replaces the manager but keeps the user's ShopInfo. Handlers added to the old manager's
    // events are gone afterwards, so tests subscribe after the last Open.
    void Open() { Shop.emplace(Session, *Items, Db); }

    // Leaves out empty slots and sold parts, so a purchase shortens the list as well.
    std::vector<std::string> Offered() const {
        std::vector<std::string> ids;
        for (const auto& slot : User->ShopInfo->Slots) {
            if (slot->ItemInfo.ItemId && !slot->ItemInfo.IsBought) ids.push_back(*slot->ItemInfo.ItemId);
        }
        return ids;
    }
    void Give(CurrencyType currency, float amount) { User->Wallet->Change({currency, amount}); }
    float Has(CurrencyType currency) const { return (*User->Wallet)[currency].Value(); }
    int CountParts() const { return static_cast<int>(User->Inventory->ComputerItems.Count()); }
};

}

TEST(RefreshSchedule, FindsTheMomentsAroundNow) {
    const DateTime anchor = DateTime::Utc(2026, 3, 1), noon = DateTime::Utc(2026, 3, 2, 12);
    const TimeSpan half = TimeSpan::FromHours(12), second = TimeSpan::FromSeconds(1);
    // With a step of 12 hours the moments are each midnight and noon from the anchor on. The last
    // argument asks for a moment strictly later: at noon exactly, true gives the next midnight and
    // false gives noon itself.
    EXPECT_EQ(RefreshSchedule::NextFromAnchor(noon - second, half, anchor, true), noon);
    EXPECT_EQ(RefreshSchedule::NextFromAnchor(noon, half, anchor, true), noon + half);
    EXPECT_EQ(RefreshSchedule::NextFromAnchor(noon, half, anchor, false), noon);
    EXPECT_EQ(RefreshSchedule::NextFromAnchor(anchor - half, half, anchor, true), anchor);
    EXPECT_EQ(RefreshSchedule::PreviousFromAnchor(noon - second, half, anchor), noon - half);
    // Nothing comes before the anchor, so even for a time 12 hours earlier the previous moment is
    // the anchor.
    EXPECT_EQ(RefreshSchedule::PreviousFromAnchor(anchor - half, half, anchor), anchor);
    // 12:00 plus 11.5 hours is 23:30, and the next full hour is 24. It isn't wrapped to 0, which
    // would lie in the past.
    EXPECT_EQ(RefreshSchedule::NextHourFromMidnight(noon + TimeSpan::FromHours(11.5), TimeSpan::FromHours(1), true), 24);
    EXPECT_THROW(RefreshSchedule::NextFromAnchor(noon, TimeSpan::Zero, anchor, true), ArgumentException);
}

TEST_F(ShopManagerTest, OffersFivePartsThatABeginnerCanUse) {
    EXPECT_EQ(User->ShopInfo->Slots.size(), ShopSlotsData::All().size());
    const auto offered = Offered();
    // The set removes duplicates, so five ids here mean five different parts.
    EXPECT_EQ(std::set(offered.begin(), offered.end()).size(), 5U);
    for (const std::string& id : offered) EXPECT_EQ((*Db)[id]->OpenLevel, 1) << id;
    EXPECT_EQ(Shop->ManualRefreshesLeft(), 3);
    EXPECT_EQ(User->ShopInfo->NextAutoRefreshAt, DateTime::Utc(2026, 3, 3));
    EXPECT_EQ(User->ShopInfo->ManualWindowResetAt, DateTime::Utc(2026, 3, 3));
    // Asked only to use up the save made by the first opening. The next answer then tells about
    // the reopening alone.
    WasSaved();
    Open();
    EXPECT_FALSE(WasSaved());
    EXPECT_EQ(Offered(), offered) << "the same after a new start";
}

TEST_F(ShopManagerTest, ChangesItsPartsAtMidnightAndAtNoon) {
    const auto before = Offered();
    Now = DateTime::Utc(2026, 3, 2, 23, 59, 59);
    EXPECT_EQ(Shop->GetTimeLeftToAutoRefresh(), TimeSpan::FromSeconds(1));
    Open();
    EXPECT_EQ(Offered(), before);
    Now = DateTime::Utc(2026, 3, 3);
    int told = 0;
    // The shop isn't reopened from here on: the running one has to notice midnight during the
    // update, and to tell of it once.
    Shop->OnItemsRefreshed.Add([&] { ++told; });
    Clock::Advance(1.1);
    World::Update();
    EXPECT_EQ(told, 1);
    // A refresh has to bring entirely new parts, not just a different selection that overlaps the
    // old one.
    for (const std::string& id : Offered()) EXPECT_THAT(before, testing::Not(testing::Contains(id)));
    EXPECT_EQ(User->ShopInfo->NextAutoRefreshAt, DateTime::Utc(2026, 3, 3, 12));
}

TEST_F(ShopManagerTest, ReplacesWhatADamagedSaveLeftUnsellable) {
    // Both references point into slots that the user's ShopInfo owns. They are read again after
    // reopening, so the repair has to happen in these same slots.
    ItemInfo &gone = Shop->GetSlotInfo("slot_1")->ItemInfo, &unpriced = Shop->GetSlotInfo("slot_2")->ItemInfo;
    gone.ItemId = "no such part";
    unpriced.Cost = nullptr;
    Open();
    EXPECT_TRUE((*Db)[*gone.ItemId]);
    EXPECT_TRUE(unpriced.Cost);
}

TEST_F(ShopManagerTest, DoesNotWaitForAClockThatWentWrong) {
    const DateTime today = Now;
    Now += TimeSpan::FromHours(24 * 400);
    Open();
    const auto then = Offered();
    const TimeSpan left = Shop->GetTimeLeftToAutoRefresh();
    // The next refresh was set by a clock 400 days ahead. Measured from today it would be more
    // than 9600 hours away, but the player keeps the offer and waits no longer than the time that
    // was left.
    Now = today;
    Open();
    EXPECT_EQ(Offered(), then);
    EXPECT_EQ(Shop->GetTimeLeftToAutoRefresh(), left);
    Now += left;
    Open();
    EXPECT_NE(Offered(), then);
}

TEST_F(ShopManagerTest, SellsAPartOnceAndOnlyWhoCanTakeItPays) {
    const auto slot = Shop->GetSlotInfo("slot_1");
    const auto& price = slot->ItemInfo.Cost->CurrencyTransaction();
    User->Wallet->SOFT.SetValue(0), User->Wallet->HARD.SetValue(0);
    EXPECT_FALSE(Shop->TryBuyItem(slot));
    EXPECT_THAT(Toasts, ElementsAre("ORDERS_MENU/not_enough_money "));
    // Three more than the price, so that exactly 3 must remain after one sale, and a second charge
    // couldn't go unnoticed.
    User->Wallet->Get(price.CurrencyName).SetValue(price.Amount + 3);

    const int capacity = User->Inventory->ComputerItems.Capacity(), parts = CountParts();
    // A capacity equal to the present number of parts leaves no free place. The refusal has to
    // come before any money is taken.
    User->Inventory->ComputerItems.SetCapacity(parts);
    EXPECT_FALSE(Shop->TryBuyItem(slot));
    EXPECT_EQ((*User->Wallet)[price.CurrencyName].Value(), price.Amount + 3) << "the drawers are full";
    User->Inventory->ComputerItems.SetCapacity(capacity);

    int sold = 0;
    Shop->OnBuyItem.Add([&] { ++sold; });
    EXPECT_TRUE(Shop->TryBuyItem(slot));
    EXPECT_FALSE(Shop->TryBuyItem(slot));
    EXPECT_EQ(sold, 1);
    EXPECT_EQ((*User->Wallet)[price.CurrencyName].Value(), 3);
    EXPECT_EQ(CountParts(), parts + 1);
    EXPECT_EQ(Refusals->Reasons.back(), "Item already bought.");
}

TEST_F(ShopManagerTest, BringsOtherPartsForARisingPriceThreeTimesADay) {
    // A new player has 30 coins, so 70 more pay the 100 of the first refresh. The next two cost 10
    // and 25 in gems, which is why the price rises although the number falls. Both currencies end
    // at 0.
    Give(CurrencyType::SOFT, 70), Give(CurrencyType::HARD, 25);
    std::vector<float> prices;
    for (int i = 0; i < 3; i++) {
        const auto before = Offered();
        prices.push_back(Shop->GetNextManualRefreshCost()->CurrencyTransaction().Amount);
        EXPECT_TRUE(Shop->TryRefreshItemsManual());
        EXPECT_NE(Offered(), before);
    }
    EXPECT_THAT(prices, ElementsAre(100, 10, 25));
    EXPECT_EQ(Has(CurrencyType::SOFT) + Has(CurrencyType::HARD), 0);
    EXPECT_FALSE(Shop->TryRefreshItemsManual());
    EXPECT_THAT(Refusals->Reasons, ElementsAre("No manual refreshes left."));
    // Midnight starts a new count, so the price is back at the 100 of the first refresh.
    Now = DateTime::Utc(2026, 3, 3);
    EXPECT_EQ(Shop->GetNextManualRefreshCost()->CurrencyTransaction().Amount, 100);
}

TEST_F(ShopManagerTest, OpensAPlaceForItsPriceAndPutsAPartThere) {
    EXPECT_FALSE(Shop->TryBuySlot("slot_12")) << "it isn't for sale";
    EXPECT_FALSE(Shop->TryBuySlot("slot_6")) << "there are only 30 coins";
    Give(CurrencyType::SOFT, 1500);
    EXPECT_TRUE(Shop->TryBuySlot("slot_6"));
    EXPECT_FALSE(Shop->TryBuySlot("slot_6"));
    // 30 + 1500 - 1500 leaves 30, so the refused second attempt wasn't charged. The new place is
    // filled at once, without waiting for a refresh.
    EXPECT_EQ(Has(CurrencyType::SOFT), 30);
    EXPECT_EQ(Offered().size(), 6U);
    // An unknown place is an error of the caller and throws, while a place that can't be bought
    // just returns false.
    EXPECT_THROW(Shop->TryBuySlot("elsewhere"), Exception);
}

TEST_F(ShopManagerTest, SellsNoMoreThermalPasteThanAnybodyNeeds) {
    Give(CurrencyType::SOFT, 10'000);
    // The loop ends at the first refusal. The coins are plentiful, and the single recorded reason
    // shows that the limit stopped it and not the price.
    int bought = 0;
    while (Shop->TryBuyThermalPaste("TG-000")) ++bought;
    EXPECT_EQ(bought, 5) << "five were there";
    EXPECT_THAT(Refusals->Reasons, ElementsAre("Thermal paste limit reached."));
    EXPECT_FALSE(Shop->TryBuyThermalPaste("CP-01"));
    EXPECT_FALSE(Shop->TryBuyThermalPaste("TG-none"));
}

TEST_F(ShopManagerTest, DrawsRaritiesAndCurrenciesByTheirChances) {
    User->LevelData->SetExperiencePerLevel(std::make_shared<ExperiencePerLevelProvider>());
    // Enough experience to open the higher groups. The table of levels is set first, since
    // experience turns into levels by it.
    User->LevelData->AddExperience(10'000'000, "test", false);
    Give(CurrencyType::SOFT, 1e7F), Give(CurrencyType::HARD, 1e7F);
    // Indexing adds a group that was never drawn with a count of 0, so it fails the comparison
    // below instead of being skipped.
    std::map<std::string, int> groups;
    int all = 0;
    for (int day = 0; day < 3000; day++) {
        Now += TimeSpan::FromHours(24);
        Shop->GetNextManualRefreshCost();
        // One refresh a day costs the first price of 100, so 3000 days take 300,000, far less than
        // was given.
        Shop->TryRefreshItemsManual();
        std::set<std::string> currencies;
        for (const auto& slot : User->ShopInfo->Slots) {
            if (!slot->ItemInfo.ItemId) continue;
            currencies.insert(slot->ItemInfo.Cost->CurrencyTransaction().CurrencyName);
            const std::string rarity = (*Db)[*slot->ItemInfo.ItemId]->Rarity;
            // Counts by the word before the first space. Without a space, find gives npos and
            // substr keeps the whole name.
            ++groups[rarity.substr(0, rarity.find(' '))], ++all;
        }
        ASSERT_EQ(currencies.size(), 2U) << "something for coins, and something for gems";
    }
    // What the player has outgrown mostly makes room for the next group.
    for (const auto& [group, percent] :
         std::map<std::string, double>{{"Basic", 12}, {"Common", 7}, {"Rare", 56}, {"Unique", 15}, {"Epic", 7}, {"Legendary", 3}})
        EXPECT_NEAR(100.0 * groups[group] / all, percent, 1.5) << group;
}
