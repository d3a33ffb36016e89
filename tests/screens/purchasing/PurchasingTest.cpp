/*
 * Tests buying with real payments against a local store that takes toy notes from a purse. The
 * fixture opens the store as the game does at its start, fills the purse with 4.01 and listens for
 * finished purchases. The tests press a cost key, answer the store's window, and compare gems,
 * purse and statistics; some open the store again to see what it restores. The player starts with
 * 10 gems, on which all the sums below rest.
 */
#include "screens/SessionTest.h"

#include "Core/Costs/CostKinds.h"
#include "Core/Purchasing/PurchaseData.h"
#include "Core/Purchasing/PurchaseElementsDb.h"
#include "Core/Purchasing/Purse.h"
#include "Core/Purchasing/Store.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Wallet/Wallet.h"
#include "backend/QUELVO_API.h"
#include "screens/costs/CostButton.h"
#include "screens/costs/RegisterTypes.h"
#include "screens/purchasing/IAPService.h"
#include "screens/purchasing/LocalStore.h"
#include "screens/purchasing/NotEnoughMoneyPanel.h"
#include "screens/purchasing/RegisterTypes.h"

using testing::ElementsAre;

namespace Wirecat {

using namespace Core::Purchasing;
using Core::CostSystem::RealPayment;
using Core::UserSystem::CurrencyType;

namespace {

// A player in front of the local store. Nothing can be downloaded, so the shipped catalogue holds.
struct PurchasingTest : SessionTest {
    // Product IDs in the order in which the store reported them as purchased.
    std::vector<std::string> Bought;

    PurchasingTest() {
        Core::RewardsSystem::RegisterTypes();
        RegisterPayingTypes();
        RegisterPurchasingTypes();
        QUELVOAPI::Device::Resources = Home / "assets/data";
        OpenStore();
        FillPurse(4.01);
        Core::CostSystem::Store::OnProductPurchased.Add(&Owner,
                                                        [this](const QuelvoProduct& product) { Bought.push_back(product.ProductId); });
    }
    // The switch is static, so a test that stopped halfway would leave the next one's payments
    // declined.
    ~PurchasingTest() override { LocalStore::DeclinesPayments = false; }

    // As at the start of the game.
    void OpenStore() {
        IAPService* service = IAPService::Restart();
        // Set before the first frame, so the service doesn't start before the handler below is
        // attached; otherwise the restoring could be missed.
        service->ExecuteOnStart = false;
        Frames(1);
        service->StoreController().OnInitialized.Add(service, [service] { service->StoreController().Restore({}); });
        service->Execute();
        // Lets up to 2000 seconds of game time pass in steps of 0.1, but stops as soon as the
        // store is ready.
        for (int i = 0; i < 20'000 && !service->StoreController().IsInitialized(); i++) Wait(0.1);
        ASSERT_TRUE(service->StoreController().IsInitialized());
    }
    CostButton* Sell(const std::string& product) {
        auto* key = Build(R"(<CostKey name="Buy" top="40" width="320" height="110"/>)")->GetComponentInChildren<CostButton>();
        Layout::SetFolder(Home / "assets/layouts");
        key->SetCost(std::make_shared<RealPayment>(product), "test");
        Frames(2);
        return key;
    }
    // The purse is kept in whole hundredths: 0.5 notes are stored as 50.
    void FillPurse(double notes) {
        User->Change([&](auto& user) { user.IAPData->LogicData["toy_notes"]["left"] = static_cast<int>(notes * 100); });
    }
    float Gems() const { return (*User->Wallet)[CurrencyType::HARD].Value(); }
    void TapAndWait(const char* name) {
        Tap(Driver::Find(name));
        Wait(0.3);
    }

    // The subscription in the constructor is made in its name.
    struct : Listener {
    } Owner;
};

}

TEST_F(PurchasingTest, ToyNotesBuyWhatTheCatalogueSays) {
    const CostButton* key = Sell("gems_120");
    TapAndWait("Buy");
    Save("store-notes");
    // The key is locked while the store's window is open, and must come free again after every
    // outcome: declined by the player, declined by the store, and paid.
    EXPECT_FALSE(key->IsInteractable());
    TapAndWait("Decline");
    EXPECT_TRUE(key->IsInteractable());
    EXPECT_EQ(Gems(), 10);

    LocalStore::DeclinesPayments = true;
    TapAndWait("Buy");
    TapAndWait("Accept");
    EXPECT_TRUE(key->IsInteractable());
    EXPECT_EQ(Gems(), 10);

    LocalStore::DeclinesPayments = false;
    TapAndWait("Buy");
    TapAndWait("Accept");
    EXPECT_TRUE(key->IsInteractable());
    // The 10 gems from the start and the 120 bought.
    EXPECT_EQ(Gems(), 130);
    EXPECT_THAT(Bought, ElementsAre("gems_120"));
    const auto& purchases = User->Statistics->CommercialStats.Purchases;
    ASSERT_EQ(purchases.size(), 1U);
    EXPECT_FLOAT_EQ(purchases[0].Price, 1.99F);
    // 4.01 less the price of 1.99.
    EXPECT_DOUBLE_EQ(Purse(*User).Balance(), 2.02);
}

TEST_F(PurchasingTest, AnEmptyPurseDeclinesInAFriendlySentence) {
    FillPurse(0.5);
    const CostButton* key = Sell("gems_120");
    TapAndWait("Buy");
    Save("store-purse");
    // Half a note doesn't cover 1.99, so there is nothing to accept.
    EXPECT_FALSE(Driver::Find("Accept"));
    TapAndWait("Ok");
    EXPECT_TRUE(key->IsInteractable());
    EXPECT_EQ(Gems(), 10);
    EXPECT_EQ(Purse(*User).Balance(), 0.5);
}

TEST_F(PurchasingTest, WhatIsNoLongerInThePurseBuysNothing) {
    const CostButton* key = Sell("gems_120");
    TapAndWait("Buy");
    // The purse is emptied while the window is already open, so the balance has to be checked
    // again when the payment is accepted.
    FillPurse(0.5);
    TapAndWait("Accept");
    EXPECT_TRUE(key->IsInteractable());
    EXPECT_EQ(Gems(), 10);
    OpenStore();
    // Opening the store again would hand out a purchase still pending; there must be none.
    EXPECT_EQ(Gems(), 10) << "nothing is owed either";
    EXPECT_EQ(Purse(*User).Balance(), 0.5);
}

TEST_F(PurchasingTest, WhatWasBoughtForGoodComesBackAtEachStartAndMoneyDoesNot) {
    Sell("no_ads");
    TapAndWait("Buy");
    TapAndWait("Accept");
    EXPECT_TRUE(User->NonConsumablePurchases->RemoveAds);
    // Cleared by hand, so that only the restoring at the next start can set it again. It isn't a
    // new sale, so the statistics still hold one purchase.
    User->NonConsumablePurchases->RemoveAds = false;
    OpenStore();
    EXPECT_TRUE(User->NonConsumablePurchases->RemoveAds);
    EXPECT_EQ(User->Statistics->CommercialStats.Purchases.size(), 1U);
}

TEST_F(PurchasingTest, WhatWasBoughtForGoodBelongsToThePlayerAndNotToTheDevice) {
    Sell("no_ads");
    TapAndWait("Buy");
    TapAndWait("Accept");
    const auto buyer = User;
    // Changes the current player, opens the store anew and tells whether the purchase was restored
    // for that player.
    const auto play = [this](const std::shared_ptr<Core::UserSystem::User>& user) {
        Core::UserSystem::User::SetInstance(nullptr);
        Core::UserSystem::User::SetInstance(user);
        OpenStore();
        return user->NonConsumablePurchases->RemoveAds;
    };
    EXPECT_FALSE(play(std::make_shared<Core::UserSystem::User>()));
    const auto elsewhere = std::make_shared<Core::UserSystem::User>();
    // The copy stands for the same player on another device: what was bought travels in the
    // player's own data.
    FromJson(ToJson(*buyer), *elsewhere);
    EXPECT_TRUE(play(elsewhere));

    // Earlier versions noted it on the device only.
    QUELVOAPI::Device::Settings->Set("local_store", R"({"owned": [{"product": "no_ads", "transaction": "a"}], "pending": []})");
    // The old note on the device goes to the first player who comes, and is then used up: the next
    // one gets nothing.
    EXPECT_TRUE(play(std::make_shared<Core::UserSystem::User>()));
    EXPECT_FALSE(play(std::make_shared<Core::UserSystem::User>()));
    play(buyer);
}

TEST_F(PurchasingTest, APaymentIsGivenOutOnceHoweverOftenTheStoreTellsOfIt) {
    DetailedStoreListener& store = IAPService::Instance->StoreController();
    const StoreProduct gems = *store.GetProduct("gems_320");
    EXPECT_TRUE(store.ProcessPurchase(gems, "first"));
    // The same transaction again is confirmed, so that the store stops asking, but pays nothing:
    // 10 and 320 make 330. Only the new transaction brings it to 650.
    EXPECT_TRUE(store.ProcessPurchase(gems, "first")) << "the store didn't hear the answer";
    EXPECT_EQ(Gems(), 330);
    EXPECT_TRUE(store.ProcessPurchase(gems, "second"));
    EXPECT_EQ(Gems(), 650);
    EXPECT_FALSE(store.ProcessPurchase({.Id = "unknown"}, "third")) << "it comes again when the catalogue knows it";
    EXPECT_THAT(Errors.back(), testing::HasSubstr("`unknown` not found"));
}

TEST_F(PurchasingTest, TheSmallestPackThatWillDoIsOffered) {
    // Exactly 120 missing is met by the pack of 120, while 120.2 already needs the next one, 320.
    // A negative amount gets the smallest.
    for (const auto& [missing, gems] : std::map<double, const char*>{{-3, "\"60\""}, {120, "\"120\""}, {120.2, "\"320\""}}) {
        NotEnoughMoneyPanel::Open(missing);
        Wait(0.3);
        EXPECT_TRUE(Driver::Find(gems)) << missing;
        if (missing == 120.2) Save("store-short");
        TapAndWait("Decline");
    }
    NotEnoughMoneyPanel::Open(321);
    Wait(0.3);
    Save("store-too-short");
    // No pack covers 321, so the panel offers none.
    EXPECT_FALSE(Driver::Find("Buy"));
    TapAndWait("Decline");

    NotEnoughMoneyPanel::Open(48);
    Wait(0.3);
    TapAndWait("Buy");
    TapAndWait("Accept");
    Wait(0.3);
    // The pack of 60 covers the missing 48, and joins the 10 from the start.
    EXPECT_EQ(Gems(), 70);
    EXPECT_FALSE(Driver::Find("NotEnoughMoneyPanel"));
}

TEST_F(PurchasingTest, SomeThingsCanBeHadOnlySoOften) {
    const PurchaseElement& film = *(*PurchaseElementsDb::Instance)["gems_film"];
    EXPECT_EQ(film.TotalAvailable(*User), 3);
    for (int i = 1; i <= 4; i++) {
        // Available before the first, second and third use, but not before the fourth. The fourth
        // call mustn't raise the count above 3 either.
        EXPECT_EQ(film.IsAvailable(*User), i < 4);
        User->Change([&](auto& user) { film.IncrementLogic(user); });
    }
    EXPECT_EQ(film.UsedCount(*User), 3);
    EXPECT_LE(*film.TimeToNext(*User), TimeSpan::FromHours(24));
    Wait(1);
    EXPECT_LT(*film.TimeToNext(*User), TimeSpan::FromHours(24));
    // The first was bought while the clock was wrong.
    auto& calendar = User->Statistics->Calendar;
    JsonValue& state = User->IAPData->LogicData["gems_film"];
    // Pushes the player's calendar 1000 hours ahead and dates the first use there. The wait must
    // still not exceed a day.
    calendar.Reach(Clock::UtcNow() + TimeSpan::FromHours(1000));
    state["d"] = calendar.Now();
    EXPECT_FALSE(film.IsAvailable(*User));
    EXPECT_LE(*film.TimeToNext(*User), TimeSpan::FromHours(24));
    // A day has passed since the first.
    state["d"] = calendar.Now() - TimeSpan::FromHours(24);
    EXPECT_TRUE(film.IsAvailable(*User));
    EXPECT_EQ(film.UsedCount(*User), 0);
    EXPECT_FALSE(film.TimeToNext(*User));
}

}
