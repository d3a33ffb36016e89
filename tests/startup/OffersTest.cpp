/*
 * One long visit to the game, driven by commands to a Play, leads from the moment an offer first
 * appears through its window, its changing pictures, the store and the counters of coins, gems and
 * keys. The steps build on one another: each starts where the last one left the screen, so their
 * order matters. A second game on the same Device then checks that the offer is still there.
 */
#include "Play.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Statistics/Statistics.h"
#include "engine/ui/Toggle.h"
#include "screens/offers/MainOffersBtn.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

using namespace Engine;
using namespace Wirecat;
using Core::UserSystem::LootBoxInfo;
using Core::UserSystem::LootBoxType;
using Core::UserSystem::User;

TEST(Offers, ComeWhenThePlayerHasLearnedTheGameAndStayAfterwards) {
    const Device device;
    {
        Play play;
        play("wait for Play");
        play("tap Play");
        play("wait for Coins");
        play("wait 1");
        EXPECT_EQ(Driver::Find("Offer"), nullptr);
        // Until here Offer isn't found. With the tutorial done in session 0 and three sessions
        // counted, it comes within the next two seconds.
        User::Instance->Change([](User& user) {
            user.Statistics->TutorialSessionCompleted = 0;
            user.Statistics->Sessions = 3;
        });
        play("wait 2");
        play.Picture("offers-hud");
        play("tap Offer");
        play("wait 1");
        play.Picture("offers-window");
        play("key Escape");
        play("wait 1");
        // Whoever leaves in the middle of a turn doesn't come back to an empty key.
        const GameObject* picture = Driver::Find("OfferPicture");
        // At most 660 steps of 0.01 are waited, about 6.6 seconds, for the picture to shrink to
        // half its width. The bound turns a picture that never shrinks into a failed expectation
        // instead of an endless loop.
        for (int frame = 0; frame < 660 && picture->Transform.Scale().X > 0.5F; ++frame) play("wait 0.01");
        EXPECT_LE(picture->Transform.Scale().X, 0.5F);
        GameObject* tile = World::SceneRoot()->GetComponentInChildren<MainOffersBtn>()->Object();
        tile->SetActive(false);
        play("wait 1");
        tile->SetActive(true);
        play("wait 0.1");
        EXPECT_EQ(picture->Transform.Scale().X, 1);
        play.Picture("offers-next");
        // A chest flies to the store, and is counted there.
        User::Instance->Change([](User& user) {
            user.Inventory->LootBoxes.Add(std::make_shared<LootBoxInfo>(LootBoxInfo{LootBoxType::Rare, false, {}}));
        });
        play("wait 0.7");
        play.Picture("offers-chest");
        play("tap Store");
        play("wait 1");
        play("tap OffersTab");
        play("wait 1");
        play.Picture("offers-store");
        play("tap Card");
        play("wait 1");
        play("key Escape");
        play("wait 1");
        play("key Escape");
        play("wait 1");
        EXPECT_THAT(play("tree"), Not(HasSubstr("IAPPanel")));
        // What one has of a currency leads to where more of it is sold.
        for (const auto& [counter, tab] : {std::pair{"Coins", "CoinsTab"}, {"Gems", "GemsTab"}, {"Keys", "SuppliesTab"}}) {
            play(std::string("tap ") + counter);
            play("wait 1.5");
            EXPECT_TRUE(Driver::Find(tab)->GetComponent<Toggle>()->IsOn()) << counter;
            play("key Escape");
            play("wait 1");
        }
        EXPECT_THAT(play.Errors, ElementsAre());
    }
    // The statistics aren't set again: what the first game has kept must be enough.
    Play again;
    again("wait for Play");
    again("tap Play");
    again("wait for Offer");
    EXPECT_THAT(again.Errors, ElementsAre());
}
