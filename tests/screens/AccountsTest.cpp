/*
 * Plays the game's economy at random and keeps a second set of accounts beside it. Each deed calls
 * the real managers, then books in Coins, Gems, Parts, LooseParts, Boxes and Materials what should
 * have changed. Step picks one deed, and IsRight compares the books with the user's wallet and
 * inventory after it. Since parts also sit in computers and stalls, CountParts recounts them from
 * time to time and the result must equal Parts. Many deeds are tried twice in a row, so that a
 * repeated press that is paid or credited wrongly shows up as a difference.
 */
#include "screens/SessionTest.h"

#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/Costs/CostKinds.h"
#include "Core/DarkMarket/DarkMarketManager.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/Shop/MissingResources.h"
#include "Core/Shop/ShopManager.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Random.h"

namespace Wirecat {

using namespace Core;
using ShopSystem::ShopManager;
using UserSystem::CurrencyType;

namespace {

// STEPS=1000000 build/dev/test-economy --gtest_filter=AccountsTest.*
const char* const AskedFor = std::getenv("STEPS");

// A player who buys, opens, builds and sells at random, mostly twice, and a book in which all of that is written down.
struct AccountsTest : SessionTest {
    using Item = std::shared_ptr<const Databases::ComputerItems::ComputerItem>;
    using Computer = std::shared_ptr<ComputerSystem::Computer>;

    SessionManagers& Rules = UserService::Managers();
    ShopManager& Shop = *Rules.ShopManager;
    DarkMarketSystem::DarkMarketManager& Market = *Rules.DarkMarketManager;
    Random& Dice = Random::Global();

    // Doubles hold whole amounts exactly, so IsRight can compare with == as long as the wallet's
    // own values stay exact too.
    double Coins = User->Wallet->SOFT.Value(), Gems = User->Wallet->HARD.Value();
    // All that the player owns, wherever it is.
    std::map<std::string, int, std::less<>> Parts = CountParts();
    // LooseParts counts only what lies in the inventory, so building a computer lowers it while
    // Parts stays the same.
    int LooseParts = User->Inventory->ComputerItems.Count();
    // A new player is taken to have neither boxes nor materials; IsRight would fail after the
    // first step otherwise.
    int Boxes = 0, Materials = 0;
    std::map<std::string, int> Done;

    AccountsTest() {
        // Dice is a reference to the global generator, so this assignment replaces that generator
        // for everyone who draws from it, and a failing step can be reached again.
        Dice = Random(99);
        using Databases::UpgradeResources::ResourcesDatabase;
        ResourcesDatabase::Instance = ResourcesDatabase::Load(Home / "assets/data/UpgradeResources.json");
    }
    ~AccountsTest() override { Databases::UpgradeResources::ResourcesDatabase::Instance = nullptr; }

    // Counts afresh from the user's data: loose parts, those in computers, and those in computers
    // standing in a stall. An id without parts has no entry at all, which is why Lose erases an
    // entry that reaches zero; otherwise the two maps would differ.
    std::map<std::string, int, std::less<>> CountParts() const {
        std::map<std::string, int, std::less<>> parts;
        const auto count = [&](const auto& references) {
            for (const auto& reference : references) ++parts[std::string(reference->DatabaseID())];
        };
        count(User->Inventory->ComputerItems);
        for (const Computer& computer : User->Inventory->Computers) {
            if (computer) count(computer->Items);
        }
        for (const auto& slot : User->DarkMarketInfo->Slots) {
            if (slot->ItemInfo.Computer()) count(slot->ItemInfo.Computer()->Items);
        }
        return parts;
    }

    // The conditional yields the variable itself, so the amount is taken from Gems for "HARD" and
    // from Coins for everything else.
    void Pay(const CostSystem::Cost& cost) { (cost.GetSpriteInfo().second == "HARD" ? Gems : Coins) -= cost.Target(); }
    void Get(std::string_view id) { ++Parts[std::string(id)], ++LooseParts; }
    // The id must be in Parts, because the result of the search is used without a check.
    void Lose(std::string_view id) {
        const auto part = Parts.find(id);
        if (--part->second == 0) Parts.erase(part);
    }
    Item Find(const ComputerItemReference& reference) const { return (*Databases::ComputerItemsDb::Instance)[reference]; }
    // What is done, and how often it worked.
    void Note(const char* what, bool worked) { Done[what] += worked, Done[std::string(what) + ", refused"] += !worked; }

    void BuyPart() {
        const auto slot = Dice.Pick(User->ShopInfo->Slots);
        // The offer is kept from before the first press, so both presses are booked at the price
        // and part the player saw.
        const auto offer = slot->ItemInfo;
        for (int press = 0; press < 2; ++press) {
            const bool isBought = Shop.TryBuyItem(slot);
            if (isBought) Pay(*offer.Cost), Get(*offer.ItemId);
            Note("part", isBought);
        }
    }
    void BuyPaste() {
        const bool isBought = Shop.TryBuyThermalPaste("TG-000");
        if (isBought) Pay(*ShopManager::GetThermalPasteCost(*(*Databases::ComputerItemsDb::Instance)["TG-000"])), Get("TG-000");
        Note("paste", isBought);
    }
    // Only the price is booked. IsRight therefore also demands that buying a case adds no box and
    // no part to the inventory by itself.
    void OpenCase() {
        const auto& slot = Dice.Pick(ShopSystem::ShopSlotsData::All());
        const bool isBought = Shop.TryBuySlot(slot.Id);
        if (isBought) Pay(*slot.Cost);
        Note("case", isBought);
    }
    void RefreshShop() {
        // The price is that of the next refresh, so it has to be asked for before refreshing.
        const auto cost = Shop.GetNextManualRefreshCost();
        const bool isPaid = Shop.TryRefreshItemsManual();
        if (isPaid) Pay(*cost);
        Note("new goods", isPaid);
    }
    // Offers the same part three times, twice in one call and once more afterwards, but books a
    // single sale. A part worth 40 must bring 40 coins, not 80 or 120. A part with a sale value of
    // 0 is expected to stay where it is.
    void SellParts() {
        for (int i = Dice.Int(0, 6); i > 0 && User->Inventory->ComputerItems.Count() > 0; --i) {
            const auto& items = User->Inventory->ComputerItems;
            const auto reference = items[Dice.Int(0, items.Count())];
            const int gold = Managers::ComputerItemsManager::GetSaleGold(*Find(*reference));
            Rules.ComputerItemsManager->SellItems({reference, reference});
            Rules.ComputerItemsManager->SellItems({reference});
            Note("sale", gold > 0);
            if (gold > 0) Coins += gold, Lose(reference->DatabaseID()), --LooseParts;
        }
    }
    void OpenBox() {
        // Topping up below three also guarantees that there is a first box to take.
        if (User->Inventory->LootBoxes.Count() < 3) {
            User->Inventory->LootBoxes.Add(
                std::make_shared<UserSystem::LootBoxInfo>(static_cast<UserSystem::LootBoxType>(Dice.Int(0, 6)), false));
            ++Boxes;
        }
        const auto box = *User->Inventory->LootBoxes.begin();
        for (int press = 0; press < 2; ++press) {
            const auto found = Rules.LootBoxesManager->Exchange(box, *Rules.ComputerItemsManager, *Databases::ComputerItemsDb::Instance);
            for (const Item& item : found) Get(item->ID);
            // The bool counts as 0 or 1. If the second press found something as well, Boxes would
            // drop by two for one box and IsRight would fail.
            Boxes -= !found.empty();
            Note("box", !found.empty());
        }
    }
    // Some loose parts that happen to be there; nobody asks here whether they fit.
    void Build() {
        const auto& items = User->Inventory->ComputerItems;
        if (items.Count() < 3 || !Rules.ComputerManager->HasFreePlaces()) return;
        const auto computer = std::make_shared<ComputerSystem::Computer>();
        computer->ID = "PC-" + std::to_string(++_built);
        computer->Source = ComputerSystem::Computer::BuildingSource;
        // The count is read again on each turn because the list shrinks; three parts at the start
        // are enough for three turns. Parts isn't touched, since they only change their place.
        for (int i = 0; i < 3; ++i) {
            const auto part = items[Dice.Int(0, items.Count())];
            Rules.ComputerItemsManager->Remove({part});
            computer->Items.Add(part), --LooseParts;
        }
        Rules.ComputerManager->AddPC(computer);
        Note("computer", true);
    }
    // Both presses offer the same computer, perhaps to different slots. Were it to stand in two
    // places, IsRight wouldn't notice, but CountParts would count its parts twice.
    void PutUp() {
        const auto computers = Rules.ComputerManager->Computers();
        if (computers.empty()) return;
        const Computer computer = Dice.Pick(computers);
        for (int press = 0; press < 2; ++press) Note("put up", Market.SetComputerForSale(Dice.Pick(User->DarkMarketInfo->Slots), computer));
    }
    void Answer() {
        const auto slot = Dice.Pick(User->DarkMarketInfo->Slots);
        // Computer and offer are read before the sale, as they are needed to book it afterwards.
        // The computer may be null for an empty slot and is used only once a sale has succeeded.
        const Computer computer = slot->ItemInfo.Computer();
        const int offer = slot->ItemInfo.OfferPrice();
        // The upper bound is exclusive, so each of the three branches comes up about once in three
        // times. Restarting a sale books nothing and so must cost nothing.
        switch (Dice.Int(0, 3)) {
        case 0:
            return Market.RestartSale(slot);
        case 1:
            return Note("taken back", Market.RemovePC(slot));
        default:
            const bool isSold = Market.CompleteSale(slot);
            Note("computer sold", isSold);
            if (!isSold) return;
            Coins += offer;
            for (const auto& part : computer->Items) Lose(part->DatabaseID());
        }
    }
    // A stall costs either money or materials. For materials, what is missing is bought first and
    // added to Materials, then the whole price is taken off again if the place is bought. Price
    // and count are read before buying, so that what is booked is what was offered.
    void OpenStall() {
        const auto slot = Dice.Pick(User->DarkMarketInfo->Slots);
        const auto cost = DarkMarketSystem::DarkMarketManager::GetDefaultSlotData(slot->Id)->Cost;
        const auto* material = dynamic_cast<const CostSystem::ResourceCost*>(cost.get());
        if (material) {
            const ShopSystem::MissingResources missing(*User, *material);
            const auto price = missing.Price();
            const int count = missing.Count();
            const bool isBought = missing.TryBuy();
            if (isBought) Pay(*price), Materials += count;
            Note("material", isBought);
            // The second attempt is made only after a successful first one, and must then be
            // refused.
            EXPECT_FALSE(isBought && missing.TryBuy());
        }
        const bool isBought = Market.BuyPlace(slot);
        if (isBought && material) Materials -= static_cast<int>(cost->Target());
        if (isBought && !material) Pay(*cost);
        Note("stall", isBought);
    }
    void Earn() {
        // Balances are kept small enough for every coin to count.
        const int coins = Coins < 100'000 ? Dice.Int(0, 4000) : 0, gems = Gems < 2'000 ? Dice.Int(0, 40) : 0;
        User->Wallet->Change({CurrencyType::SOFT, static_cast<float>(coins)});
        User->Wallet->Change({CurrencyType::HARD, static_cast<float>(gems)});
        Coins += coins, Gems += gems;
    }

    void Step() {
        static constexpr std::array Deeds{&AccountsTest::BuyPart,   &AccountsTest::BuyPaste,    &AccountsTest::OpenCase,
                                          &AccountsTest::SellParts, &AccountsTest::RefreshShop, &AccountsTest::OpenBox,
                                          &AccountsTest::Build,     &AccountsTest::PutUp,       &AccountsTest::Answer,
                                          &AccountsTest::OpenStall, &AccountsTest::Earn,        &AccountsTest::SellParts};
        // SellParts is listed twice among the twelve deeds and so comes up twice as often as the
        // others.
        const auto deed = Deeds[static_cast<std::size_t>(Dice.Int(0, std::ssize(Deeds)))];
        (this->*deed)();
        // About one step in twenty is followed by a jump of 0 to 11 whole hours.
        if (Dice.Int(0, 20) == 0) Clock::Advance(3600.0 * Dice.Int(0, 12));
    }
    // Compares amounts and numbers only; which parts they are is left to the rarer comparison with
    // CountParts.
    bool IsRight() const {
        const auto& inventory = *User->Inventory;
        return User->Wallet->SOFT.Value() == Coins && User->Wallet->HARD.Value() == Gems && Coins >= 0 && Gems >= 0 &&
               inventory.ComputerItems.Count() == LooseParts && inventory.LootBoxes.Count() == Boxes &&
               inventory.UpgradeResources.Count() == Materials;
    }

private:
    int _built = 0;
};

}

TEST_F(AccountsTest, EveryCoinAndEveryPartIsAccountedFor) {
    const int steps = AskedFor ? std::atoi(AskedFor) : 2'000;
    // Many steps are saved together where there are many; a change within a change belongs to it.
    const int together = AskedFor ? 1000 : 1;
    // Only whole batches are run: STEPS=1500 gives two of them, so 2000 steps.
    for (int i = 0; i < steps; i += together) {
        const auto work = [&] {
            for (int step = 0; step < together; ++step) {
                Step();
                ASSERT_TRUE(IsRight()) << "after step " << i + step;
            }
        };
        if (together == 1)
            work();
        else
            User->Change([&](auto&) { work(); });
        // A failed ASSERT leaves only the lambda, so the test itself has to stop here.
        if (HasFatalFailure()) return;
        // Step by step this comes at 0, 100, 200 and so on; with batches of 1000 it holds after
        // each batch.
        if (i % 100 == 0) ASSERT_EQ(CountParts(), Parts) << "after step " << i;
    }
    // Books that agree prove little about a deed that never worked, so each must have succeeded at
    // least once.
    for (const char* deed :
         {"part", "paste", "case", "new goods", "sale", "box", "computer", "put up", "taken back", "computer sold", "material", "stall"}) {
        EXPECT_GT(Done[deed], 0) << deed;
        if (AskedFor) std::cout << deed << ": " << Done[deed] << ", refused: " << Done[std::string(deed) + ", refused"] << "\n";
    }
}

}
