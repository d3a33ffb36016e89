/*
 * Checks paying by a key: what is taken, what is told and in which order. Coins go at once, while
 * gems first open a window that asks. A tap tells start, and then paid or failed once the matter
 * is decided. The sums below start from the 30 coins and 10 gems of the test's player.
 */
#include "screens/SessionTest.h"

#include "Core/Costs/CostKinds.h"
#include "Core/Wallet/Wallet.h"
#include "screens/costs/CostButton.h"
#include "screens/costs/RegisterTypes.h"

using testing::ElementsAre;

namespace Wirecat {

using namespace Core::CostSystem;
using Core::UserSystem::CurrencyType;

namespace {

// A key with a price, and all that it tells of a payment. What is bought is an arcade token.
struct CostButtonTest : SessionTest {
    Ref<CostButton> Key;
    std::vector<std::string> Told;

    CostButtonTest() {
        RegisterPayingTypes();
        Key = Build(R"(<CostKey name="Buy" text="Buy" width="320" height="110"/>)")->GetComponentInChildren<CostButton>();
        Layout::SetFolder(Home / "assets/layouts");
        Key->OnPurchaseStart.Add([this] { Told.push_back("start"); });
        Key->OnPurchaseFailed.Add([this] { Told.push_back("failed"); });
        Key->OnPurchaseSuccess.Add([this] {
            Told.push_back("paid");
            // The key takes the price and this listener grants the goods, so a token in the wallet
            // shows that paid was told.
            User->Change([](auto& user) { user.Wallet->Add({CurrencyType::ArcadeToken, 1}, false, "test", ""); });
        });
    }

    void Price(CurrencyType currency, float amount) {
        Key->SetCost(std::make_shared<CurrencyCost>(Core::UserSystem::CurrencyTransaction(currency, amount)), "test", {"token", "test"});
        Frames(2);
    }
    float Has(CurrencyType currency) const { return (*User->Wallet)[currency].Value(); }
    void TapAndWait(const char* name) {
        Tap(Driver::Find(name));
        Wait(0.3);
    }
};

}

// The first tap takes 20 of 30 coins. The second finds only 10, so it fails and takes nothing, and
// the key can be used again.
TEST_F(CostButtonTest, TakesCoinsAtOnceAndSavesThemWithWhatTheyBought) {
    Price(CurrencyType::SOFT, 20);
    Save("cost-key");
    TapAndWait("Buy");
    EXPECT_THAT(Told, ElementsAre("start", "paid"));
    EXPECT_EQ(Has(CurrencyType::SOFT), 10);
    EXPECT_EQ(Has(CurrencyType::ArcadeToken), 1);
    EXPECT_TRUE(Key->IsInteractable());

    TapAndWait("Buy");
    EXPECT_THAT(Told, ElementsAre("start", "paid", "start", "failed")) << "there are only ten left";
    EXPECT_TRUE(Driver::Find("\"Not enough coins\""));
    EXPECT_EQ(Has(CurrencyType::SOFT), 10);
    EXPECT_TRUE(Key->IsInteractable());
}

// The window names the rest, 10 - 6 = 4, and the key is off while it asks. Declining counts as
// failed and lets the player try again.
TEST_F(CostButtonTest, AsksBeforeGemsGo) {
    Price(CurrencyType::HARD, 6);
    TapAndWait("Buy");
    Save("cost-confirm");
    EXPECT_TRUE(Driver::Find("\"4\"")) << "what is kept";
    EXPECT_FALSE(Key->IsInteractable());
    TapAndWait("Decline");
    EXPECT_THAT(Told, ElementsAre("start", "failed"));
    EXPECT_EQ(Has(CurrencyType::HARD), 10);

    TapAndWait("Buy");
    TapAndWait("Accept");
    EXPECT_THAT(Told, ElementsAre("start", "failed", "start", "paid"));
    EXPECT_EQ(Has(CurrencyType::HARD), 4);
    EXPECT_EQ(Has(CurrencyType::ArcadeToken), 1);
}

// The window holds on to the price it was opened with: Accept takes 6 gems, though the key asks
// for 20 coins by then, and all 30 coins stay.
TEST_F(CostButtonTest, TakesThePriceThatItNamed) {
    Price(CurrencyType::HARD, 6);
    TapAndWait("Buy");
    Price(CurrencyType::SOFT, 20);
    TapAndWait("Accept");
    EXPECT_EQ(std::pair(Has(CurrencyType::HARD), Has(CurrencyType::SOFT)), std::pair(4.0F, 30.0F));
}

// The listeners that hand over the token go with the key, so Accept must leave the gems alone.
// Neither paid nor failed is told after the start.
TEST_F(CostButtonTest, TakesNothingForAWindowThatHasGone) {
    Price(CurrencyType::HARD, 6);
    TapAndWait("Buy");
    Key->Object()->Destroy();
    TapAndWait("Accept");
    EXPECT_EQ(Has(CurrencyType::HARD), 10);
    EXPECT_THAT(Told, ElementsAre("start"));
}

}
