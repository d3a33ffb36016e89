/*
 * Tests rewarded films, prices paid in films, repeated loading and announced ads, with LocalAds in
 * place of a real ad network. The fixture starts AdsService by hand, and time is moved on with
 * Wait, so the waits in each test decide whether a film is loaded, running or over. Some tests
 * check the answers given to callbacks, others whether an ad may be shown at that moment.
 */
#include "screens/SessionTest.h"

#include "Core/Costs/CostKinds.h"
#include "Core/Purchasing/PurchaseData.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Wallet/Wallet.h"
#include "screens/ads/AdTimer.h"
#include "screens/ads/AdsService.h"
#include "screens/ads/LocalAds.h"
#include "screens/ads/RegisterTypes.h"
#include "screens/costs/CostButton.h"
#include "screens/costs/RegisterTypes.h"
#include "screens/hud/RegisterTypes.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace Wirecat {

namespace {

struct AdsTest : SessionTest {
    std::vector<bool> Answers;

    AdsTest() {
        RegisterPayingTypes();
        RegisterHudTypes();
        RegisterAdsTypes();
        // Without the automatic start, loading begins at the Execute below, which the first test
        // relies on.
        AdsService::Restart()->ExecuteOnStart = false;
        Frames(1);
        AdsService::Instance->Execute();
    }
    // IsAway is static and would otherwise stay set for later tests.
    ~AdsTest() override { LocalAds::IsAway = false; }

    void Watch() {
        AdsService::Instance->Rewarded()->ShowAd([this](bool earned) { Answers.push_back(earned); });
        Wait(0.3);
    }
};

}

TEST_F(AdsTest, AFilmCountsOnlyWhenItWasSeenToItsEnd) {
    Watch();
    EXPECT_THAT(Answers, ElementsAre(false)) << "none is loaded yet";
    Wait(1);
    Watch();
    Save("ad-film");
    Tap(Driver::Find("Back"));
    EXPECT_EQ(Answers.size(), 1U) << "its key doesn't work yet";
    Press("Escape");
    Wait(2);
    EXPECT_THAT(Answers, ElementsAre(false, false));
    // The third film runs for 0.3 seconds in Watch and 8.2 more, which is enough for it to count
    // when it is closed.
    Watch();
    Wait(8.2);
    Save("ad-film-end");
    Press("Escape");
    Wait(0.3);
    EXPECT_THAT(Answers, ElementsAre(false, false, true));
    EXPECT_FALSE(Driver::Find("AdFilm"));
}

TEST_F(AdsTest, APriceInFilmsIsPaidWithTheLastOfThem) {
    auto* key = Build(R"(<CostKey name="Buy" top="40" width="320" height="110"/>)")->GetComponentInChildren<CostButton>();
    Layout::SetFolder(Home / "assets/layouts");
    key->SetCost(std::make_shared<Core::CostSystem::AdsCost>("gift", 2), "test");
    std::vector<std::string> told;
    // This event also comes when a film was seen but more are needed, so the first of two films
    // tells "more".
    key->OnPurchaseFailed.Add([&] { told.push_back("more"); });
    key->OnPurchaseSuccess.Add([&] { told.push_back("paid"); });
    for (int i = 0; i < 2; i++) {
        Wait(2);
        Tap(Driver::Find("Buy"));
        Wait(8.5);
        Tap(Driver::Find("Back"));
        Wait(0.3);
    }
    EXPECT_THAT(told, ElementsAre("more", "paid"));
    EXPECT_EQ((*User->Wallet)["gift"].Value(), 0);
}

TEST_F(AdsTest, LoadingIsTriedAgainEverMoreRarely) {
    LocalAds::IsAway = true;
    const auto service = std::make_unique<LocalAds>(*AdsService::Instance);
    std::vector<double> failures;
    service->Of(AdType::RewardedVideo).OnFailedToLoad.Add([&] { failures.push_back(std::round(Clock::Now())); });
    const double start = std::round(Clock::Now());
    // Loading starts with this object, so the listener has to be added before. The expected times
    // fit half a second per attempt and pauses of 2, 4 and 8 seconds: 0.5, 3, 7.5, 16. A pause of
    // 16 puts the next attempt at about 32 seconds, within the 37 waited in all.
    AdImplementation ad(*service, AdType::RewardedVideo, *AdsService::Instance);
    Wait(20);
    for (double& time : failures) time -= start;
    EXPECT_EQ(failures.size(), 4U) << "after 0.5, 3, 7.5 and 16 seconds";
    LocalAds::IsAway = false;
    Wait(17);
    EXPECT_TRUE(ad.CanShow());
}

TEST_F(AdsTest, AnAdIsAnnouncedAndComesAtOnceWhenSomethingLongBegins) {
    bool isDue = false;
    AdTimer::ShowAndThen([&] { isDue = true; }, 5);
    Wait(2.5);
    Save("ad-count");
    EXPECT_TRUE(AdTimer::IsAdPending());
    EXPECT_FALSE(isDue);
    // Only 3.5 of the 5 seconds have passed when the callback is expected, so it is this component
    // that brings it forward.
    GameObject::Create("Monitor")->AddComponent<AdFreeSystem>();
    Wait(1);
    EXPECT_TRUE(isDue);
    EXPECT_FALSE(AdTimer::IsAdPending());
    EXPECT_FALSE(AdsService::Instance->CanShowInterstitialAd());
}

TEST_F(AdsTest, AnAnnouncedFilmComesBeforeTheWorkAtAMonitor) {
    bool comes = false;
    // The answer is taken inside the callback, because the permission holds only for the announced
    // film and is gone afterwards.
    AdTimer::ShowAndThen([&] { comes = AdsService::Instance->CanShowInterstitialAd(); }, 5);
    Wait(1.5);
    Build(R"(<Object component="AdFreeSystem" _letsAnnouncedPass="true"/>)");
    Wait(1);
    EXPECT_TRUE(comes);
    EXPECT_FALSE(AdsService::Instance->CanShowInterstitialAd()) << "no other one does";
}

}
