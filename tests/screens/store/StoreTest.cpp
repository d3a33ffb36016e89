/*
 * Runs the store and its offers against a local store service. The fixture registers the types,
 * starts the service and waits until it is ready, gives the player a known wallet, and then starts
 * the shipped offers. The tests open a page or an offer window, pay through its price key and
 * compare the wallet, the inventory and the open windows with the figures from that start.
 */
#include "screens/SessionTest.h"

#include "Core/Costs/CostKinds.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Offers/GroupOffersManager.h"
#include "Core/Offers/RegisterTypes.h"
#include "Core/Offers/SingleOffersManager.h"
#include "Core/Purchasing/PurchaseData.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Wallet/Wallet.h"
#include "engine/storage/Files.h"
#include "engine/ui/LayoutGroup.h"
#include "screens/ads/RegisterTypes.h"
#include "screens/building/RegisterTypes.h"
#include "screens/catalogue/RegisterTypes.h"
#include "screens/costs/RegisterTypes.h"
#include "screens/hud/RegisterTypes.h"
#include "screens/lootboxes/RegisterTypes.h"
#include "screens/offers/FullScreenOfferView.h"
#include "screens/offers/RegisterTypes.h"
#include "screens/purchasing/IAPService.h"
#include "screens/purchasing/RegisterTypes.h"
#include "screens/reputation/RegisterTypes.h"
#include "screens/store/IAPStoreController.h"
#include "screens/store/NoADSPopUp.h"
#include "screens/store/RegisterTypes.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace Wirecat {

using namespace Core::Offers;
using Core::UserSystem::LootBoxInfo;
using Core::UserSystem::LootBoxType;

namespace {

// A player who has learned the game, in front of the local store, with all offers as they are shipped.
struct StoreTest : SessionTest {
    StoreTest() {
        Core::Offers::RegisterTypes();
        RegisterAdsTypes();
        RegisterBuildingTypes();
        RegisterCatalogueTypes();
        RegisterHudTypes();
        RegisterLootBoxTypes();
        RegisterOfferTypes();
        RegisterPayingTypes();
        RegisterPurchasingTypes();
        RegisterReputationTypes();
        RegisterStoreTypes();
        // Set before the service is restarted, so that it can find its data when it runs.
        QUELVOAPI::Device::Resources = Home / "assets/data";
        IAPService* service = IAPService::Restart();
        // Switched off before the first frame, so that the service does not run by itself and the
        // call to Execute below is the one start.
        service->ExecuteOnStart = false;
        Frames(1);
        service->Execute();
        // Initialization takes an unknown number of frames, so it is polled, for at most 20,000
        // waits.
        for (int i = 0; i < 20'000 && !service->StoreController().IsInitialized(); i++) Wait(0.1);
        User->Change([](auto& user) {
            user.Statistics->TutorialSessionCompleted = 0;
            user.Statistics->Sessions = 9;
            // The sums in the tests start from these 20 gems and 48250 coins.
            user.Wallet->HARD.SetValue(20);
            user.Wallet->SOFT.SetValue(48250);
            user.IAPData->LogicData["toy_notes"]["left"] = 900;
        });
        Single().Start(Read("SingleOffers"));
        Group().Start(Read("GroupOffers"));
        // What was reported during the set-up is dropped, so the tests judge just their own
        // errors.
        Errors.clear();
    }
    std::string Read(const std::string& file) const { return Files::Read(Home / "assets/data/Offers" / (file + ".json")); }
    static SingleOffersManager& Single() { return *Core::UserService::Managers().SingleOffersManager; }
    static GroupOffersManager& Group() { return *Core::UserService::Managers().GroupOffersManager; }
    void Open(const std::string& page) {
        // Takes the page's id, whereas PriceOf takes the name of its object: "636" is CoinsPage
        // and "970" is BoxesPage.
        IAPStoreController::Open()->ScrollToPage(page);
        Wait(1);
    }
    float Gems() const { return User->Wallet->HARD.Value(); }
    void TapAndWait(const std::string& name, double seconds = 0.5) {
        const GameObject* object = Driver::Find(name);
        // Leaves this helper and not the test, which goes on with the failure noted.
        ASSERT_TRUE(object) << name;
        Tap(object);
        Wait(seconds);
    }
    // The price key of something on a page.
    GameObject* PriceOf(const std::string& page, std::size_t slot) {
        // Counts from zero in the first grid of the page, so the slot must be smaller than the
        // number of entries there.
        const auto slots = Driver::Find(page)->GetComponentsInChildren<Grid>().front()->Object()->Children();
        return slots[slot]->Find("Buy");
    }
    void Pay(GameObject* price) {
        // For prices that ask first. What is free is tapped directly, as no question follows.
        Tap(price);
        Wait(0.5);
        TapAndWait("Accept");
    }
};

}

TEST_F(StoreTest, ThePagesStandSideBySide) {
    for (const char* page : {"636", "gems", "5328", "970", "offers", "no_ads"}) {
        Open(page);
        Save("store-" + std::string(page));
    }
    EXPECT_EQ(IAPStoreController::Open(), IAPStoreController::Open()) << "there is one";
    // A tab leads to its page, and by hand the tab follows.
    TapAndWait("CoinsTab", 1);
    // The coins page is the leftmost, so its tab scrolls back to the very beginning.
    EXPECT_EQ(Driver::Find("Strip")->GetComponent<ScrollView>()->Offset().X, 0);
    // Moves the strip without a tab; two frames later the tab of the page now in view has to be
    // on.
    Driver::Find("Strip")->GetComponent<ScrollView>()->SetOffset({760, 0});
    Frames(2);
    EXPECT_TRUE(Driver::Find("GemsTab")->GetComponent<Toggle>()->IsOn());
    Press("Escape");
    Wait(0.5);
    EXPECT_FALSE(IAPStoreController::Instance);
    // Nobody is told of purchases here.
    std::erase(Errors, "Not yet initialized");
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(StoreTest, EachPriceBringsWhatItSays) {
    Open("gems");
    Pay(PriceOf("GemsPage", 2));
    // 20 gems and the 120 bought make 140.
    EXPECT_EQ(Gems(), 140);
    Open("636");
    Pay(PriceOf("CoinsPage", 1));
    // The coins cost 28 of the 140 gems and bring 3000 to the 48250.
    EXPECT_EQ(std::pair(Gems(), User->Wallet->SOFT.Value()), std::pair(112.0F, 51250.0F));
    Pay(PriceOf("CoinsPage", 5));
    // The tokens are not paid for in gems: the count is still 112 at the end.
    EXPECT_EQ((*User->Wallet)["ArcadeToken"].Value(), 5);
    // Declined, nothing is taken, and the store works on.
    Tap(PriceOf("CoinsPage", 1));
    Wait(0.5);
    Press("Escape");
    Wait(0.5);
    EXPECT_EQ(Gems(), 112);
    // Nothing may be left lying over the store after a declined question.
    EXPECT_FALSE(Driver::Find("Blocker"));
}

TEST_F(StoreTest, BoxesAreBoughtAndOpened) {
    User->Change([](auto& user) {
        // Given straight to the inventory, so that the page has a box to open without a purchase.
        user.Inventory->LootBoxes.Add(std::make_shared<LootBoxInfo>(LootBoxInfo{LootBoxType::Epic, false, {}}));
    });
    Open("970");
    const int parts = User->Inventory->ComputerItems.Count();
    Save("store-box-open");
    TapAndWait("Open", 1);
    // Every box in this test brings five parts, so the count goes up to 5, 10 and 15 above the
    // start.
    EXPECT_EQ(User->Inventory->ComputerItems.Count(), parts + 5);
    // Skip cuts the unpacking short and Escape then leaves it; until then the page cannot be
    // tapped again.
    TapAndWait("Skip", 0.6);
    Press("Escape");
    Wait(0.6);
    // One is free every six hours.
    Tap(PriceOf("BoxesPage", 5));
    Wait(1);
    EXPECT_EQ(User->Inventory->ComputerItems.Count(), parts + 10);
    TapAndWait("Skip", 0.6);
    Press("Escape");
    Wait(0.6);
    // A key opens a common one.
    User->Change([](auto& user) { user.Wallet->Get("SparkKey").SetValue(1); });
    // Gives the page time to notice the key and change its price.
    Frames(2);
    Tap(PriceOf("BoxesPage", 4));
    Wait(0.5);
    Save("store-box-key");
    TapAndWait("Accept", 1);
    EXPECT_EQ(User->Inventory->ComputerItems.Count(), parts + 15);
    TapAndWait("Skip", 0.6);
    Press("Escape");
    Wait(0.6);
    // The key has been spent, so the same slot asks for coins next.
    EXPECT_EQ(User->Wallet->Get("SparkKey"), 0);
    // Coins are asked for too.
    Tap(PriceOf("BoxesPage", 4));
    Wait(0.5);
    Save("store-box-question");
    // No coins have gone so far: the boxes were owned, free or paid for with a key.
    EXPECT_EQ(User->Wallet->SOFT, 48250);
    TapAndWait("Decline");
    Save("store-box-taken");
    // The free box has been taken, so a waiting time stands on the page.
    EXPECT_TRUE(Driver::Find("BoxesPage")->Find("Wait"));
    // Bought boxes are opened at once and not stored, and the epic one was used up.
    EXPECT_EQ(User->Inventory->LootBoxes.Count(), 0);
}

TEST_F(StoreTest, WhoHasBoughtTheAdsAwaySeesThatPageNoMore) {
    Open("no_ads");
    TapAndWait("NoAdsPrice");
    TapAndWait("Accept");
    EXPECT_TRUE(User->NonConsumablePurchases->RemoveAds);
    // The page and its tab vanish while the store is still open, and the pop-up can no longer be
    // opened.
    EXPECT_FALSE(Driver::Find("NoAdsPage"));
    EXPECT_FALSE(Driver::Find("NoAdsTab"));
    EXPECT_FALSE(NoADSPopUp::Open());
}

TEST_F(StoreTest, OnceADayItSaysThatOneCanDoWithoutAds) {
    EXPECT_TRUE(NoADSPopUp::Open());
    Wait(1);
    Save("store-no-ads-popup");
    // The second call on the same day opens nothing.
    EXPECT_FALSE(NoADSPopUp::Open());
    TapAndWait("Store", 1.5);
    // The pop-up closes and leads to the page it speaks of.
    EXPECT_TRUE(Driver::Find("NoAdsTab")->GetComponent<Toggle>()->IsOn());
    EXPECT_FALSE(Driver::Find("NoADSPopUp"));
}

TEST_F(StoreTest, EachOfferHasItsWindowAndSellsWhatIsInIt) {
    for (const auto& offer : Single().AllOffers()) {
        if (!Single().IsActive(*offer)) continue;
        FullScreenOfferViewBase::Open(*offer);
        // Opened twice on purpose: a single Escape must leave no window behind, so the second call
        // may not add one.
        FullScreenOfferViewBase::Open(*offer);
        Wait(0.6);
        Save("offer-" + offer->Id);
        Press("Escape");
        Wait(0.5);
        EXPECT_FALSE(Driver::Find(offer->FullScreenName)) << "there was one";
    }
    // Enough for the first offer, which costs 180 and leaves 20.
    User->Change([](auto& user) { user.Wallet->HARD.SetValue(200); });
    SingleOffer& shift = *Single().Find("first_shift");
    FullScreenOfferViewBase::Open(shift);
    Wait(0.6);
    TapAndWait("Look", 1);
    Save("offer-look");
    // Closes what Look opened; the offer's own window stays and is paid for next.
    Press("Escape");
    Wait(0.6);
    Pay(Driver::Find("Buy"));
    Save("offer-done");
    EXPECT_EQ(Gems(), 20);
    // Once bought, the offer is no longer active, and its window says so with Done.
    EXPECT_FALSE(Single().IsActive(shift));
    EXPECT_TRUE(Driver::Find("Done"));
    Press("Escape");
    Wait(0.6);

    SingleOffer& rain = *Single().Find("cloudburst");
    FullScreenOfferViewBase::Open(rain);
    Wait(0.6);
    Pay(Driver::Find("Buy"));
    // This one is not paid in gems but brings 300, on top of the 20 left.
    EXPECT_EQ(Gems(), 320);
    EXPECT_FALSE(Single().IsActive(rain));
    // Nobody is told of purchases here.
    std::erase(Errors, "Not yet initialized");
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(StoreTest, StepsFillWithWhatIsBoughtAndAreTakenTogether) {
    GroupOffer& stairs = *Group().Find("top_up");
    FullScreenOfferViewBase::Open(stairs);
    Wait(0.6);
    Save("steps-empty");
    // Two purchases are handed directly to the store controller, past the store's pages, while the
    // window of steps is open and has to follow them.
    IAPService::Instance->StoreController().ProcessPurchase(*IAPService::Instance->StoreController().GetProduct("gems_320"), "a");
    IAPService::Instance->StoreController().ProcessPurchase(*IAPService::Instance->StoreController().GetProduct("gems_320"), "b");
    Wait(0.6);
    Save("steps-ready");
    // Read after the purchases, so that the difference below comes from the steps alone.
    const float coins = User->Wallet->SOFT.Value();
    TapAndWait("Take");
    Save("steps-taken");
    // The steps filled by both purchases are taken with one tap: 1500 coins and two boxes
    // together. After that there is nothing left to take.
    EXPECT_EQ(User->Wallet->SOFT.Value(), coins + 1500);
    EXPECT_EQ(User->Inventory->LootBoxes.Count(), 2);
    EXPECT_FALSE(Driver::Find("Take"));
    TapAndWait("Help");
    Save("steps-help");
    TapAndWait("Ok");
    Press("Escape");
    Wait(0.6);

    FullScreenOfferViewBase::Open(*Group().Find("three_saucers"));
    Wait(0.6);
    TapAndWait("Take");
    Save("steps-saucers");
    // This offer's first step needs no purchase and adds 200 coins to the 1500.
    EXPECT_EQ(User->Wallet->SOFT.Value(), coins + 1700);
    // Moves the start of the offer thirty days back so that its time has run out; the open window
    // has to notice this and close by itself.
    User->Change([](auto& user) { user.OffersData->Infos["three_saucers"].LastActivationTime = Clock::UtcNow() - TimeSpan::FromDays(30); });
    Wait(3);
    EXPECT_FALSE(Driver::Find("Offer_three_saucers")) << "its time is over";
    // Nobody is told of purchases here.
    std::erase(Errors, "Not yet initialized");
    EXPECT_THAT(Errors, IsEmpty());
}

}
