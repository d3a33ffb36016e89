/*
 * Plays the arcade as a player would, through taps, keys and the pointer, from the hall to a
 * machine's title, through a game and back. The fixture opens the hall with 120 coins, and the
 * tests follow that balance to see what is paid and earned. A game is paid for on the machine's
 * title, not in the hall, so "Play" is tapped twice before one begins. Other tests cover pausing,
 * challenges, settings and tokens.
 */
#include "screens/SessionTest.h"

#include "Core/Arcade/MiniGamesData.h"
#include "Core/Wallet/Wallet.h"
#include "screens/ads/AdsService.h"
#include "screens/ads/RegisterTypes.h"
#include "screens/arcade/Arcade.h"
#include "screens/arcade/ArcadeCabinet.h"
#include "screens/arcade/RegisterTypes.h"
#include "screens/costs/RegisterTypes.h"
#include "screens/hud/RegisterTypes.h"

using testing::ElementsAre;

namespace Wirecat {

namespace {

struct ArcadeTest : SessionTest {
    ArcadeTest() {
        RegisterPayingTypes();
        RegisterHudTypes();
        RegisterAdsTypes();
        RegisterArcadeTypes();
        World::BeginScene("MainNew");
        GameObject* windows = GameObject::Create("Windows");
        windows->Transform.SetAnchors({0, 0}, {1, 1});
        windows->AddComponent<PrefabsController>();
        // Enough for two games of Top Floor at 50 coins each; the 20 left over can't pay for a
        // third.
        User->Wallet->SOFT.SetValue(120);
        PrefabsService::OpenUI("Arcade", PrefabType::Local);
        Wait(1);
    }
    float Coins() const { return User->Wallet->SOFT.Value(); }
    // Throws rather than returning null, so a test ends with the name of what is missing.
    GameObject* Find(const std::string& name) {
        GameObject* found = Driver::Find(name);
        if (!found) throw Exception("Nobody sees " + name);
        return found;
    }
    void TapOn(const std::string& name) { Tap(Find(name)), Wait(0.5); }
    // From the title to the first step of the game.
    void Begin() {
        // Expects the machine's title to be open already. The wait covers the countdown before the
        // game.
        TapOn("Play");
        Wait(4);
    }
};

}

TEST_F(ArcadeTest, TopFloorIsPaidPlayedAndPays) {
    Save("arcade-hall");
    TapOn("Play");
    Wait(0.5);
    Save("arcade-blocks-title");
    Begin();
    EXPECT_EQ(Coins(), 70);
    EXPECT_GT(AdsService::AdFreeSystems().Count(), 0) << "No film comes between the player and a falling block";
    for (int i = 0; i < 5; i++) Press("Left"), Press("Up"), Press("Space"), Press("Right"), Press("Right"), Press("Space");
    Save("arcade-blocks");
    // The first Escape pauses and the second one resumes, so the pieces dropped next reach a
    // running game.
    Press("Escape");
    Wait(0.5);
    Save("arcade-pause");
    EXPECT_TRUE(Driver::Find("Resume")) << "Escape doesn't throw the game away";
    Press("Escape");
    // Twenty pieces dropped without steering pile up to the top and end the game.
    for (int i = 0; i < 20; i++) Press("Space");
    EXPECT_EQ(User->MiniGamesLiveData->BlocksData.Status.Value(), Core::UserSystem::GameData::GameStatus::End);
    Wait(1);
    Save("arcade-blocks-over");
    Press("Space");
    EXPECT_EQ(Coins(), 70) << "Who still hammers on the space bar doesn't buy another game";
    TapOn("Again");
    EXPECT_EQ(Coins(), 20);
    Wait(4);
    for (int i = 0; i < 20; i++) Press("Space");
    Wait(1);
    // With 20 coins left the price of 50 can't be paid, so the balance stays as it is.
    TapOn("Again");
    EXPECT_EQ(Coins(), 20);
    Press("Escape");
    Wait(1);
    EXPECT_TRUE(Driver::Find("Machine"));
    TapOn("Close");
    EXPECT_FALSE(Arcade::Instance);
    EXPECT_THAT(Errors, ElementsAre());
}

TEST_F(ArcadeTest, StretchIsSteeredAndEndsAtTheWall) {
    TapOn("Next");
    Wait(1);
    Save("arcade-hall-snake");
    TapOn("Play");
    Begin();
    // This machine takes 30 of the 120 coins.
    EXPECT_EQ(Coins(), 90);
    for (const char* way : {"W", "A", "Down", "Down", "Right"}) {
        Press(way);
        Wait(0.4);
    }
    Save("arcade-snake");
    // Steered upwards and then left alone, the snake reaches the wall within the wait.
    Tap(Find("Up"));
    Wait(4);
    EXPECT_EQ(User->MiniGamesLiveData->SnakeData.Status.Value(), Core::UserSystem::GameData::GameStatus::End);
    Save("arcade-snake-over");
    Press("Escape");
    Wait(1);
    EXPECT_TRUE(Driver::Find("Machine"));
    EXPECT_THAT(Errors, ElementsAre());
}

TEST_F(ArcadeTest, OffTheShelfFollowsKeysAndMouse) {
    // Next leads from the first machine to the snake and Previous to the bricks, so the row goes
    // round.
    TapOn("Previous");
    Wait(1);
    Save("arcade-hall-bricks");
    // The dots beneath the machines mustn't overlap.
    EXPECT_LE(Find("Dot2")->Transform.RootRect().Right(), Find("Dot3")->Transform.RootRect().X);
    TapOn("Play");
    Begin();
    EXPECT_EQ(Coins(), 80);
    Save("arcade-bricks");
    // The key is held for half a second rather than tapped, long enough to reach the left end.
    Keyboard::Press("Left", false, false);
    Wait(0.5);
    Keyboard::Release("Left");
    const Rect bar = Find("Groove")->Transform.RootRect();
    EXPECT_NEAR(Find("Knob")->Transform.RootRect().X, bar.X, 1) << "The bar goes with the cushion";
    // Ten units before the end of the bar the knob must already stand at its limit, not beyond it.
    Pointer->Move({bar.Right() - 10, 500});
    Frames(2);
    EXPECT_NEAR(Find("Knob")->Transform.RootRect().Right(), bar.Right(), 1);
    Wait(8);
    EXPECT_EQ(User->MiniGamesLiveData->BricksData.Status.Value(), Core::UserSystem::GameData::GameStatus::End);
    // The game cost 40 and pays a coin for each brick: with 6 destroyed, 80 becomes 86.
    EXPECT_EQ(Coins(), 80 + static_cast<float>(User->MiniGamesLiveData->BricksData.BricksDestroyed.Value()));
    Save("arcade-bricks-over");
    EXPECT_THAT(Errors, ElementsAre());
}

TEST_F(ArcadeTest, TheDayHasItsChallenges) {
    // The counters are set directly instead of being played for; the wait then lets the hall take
    // notice.
    User->MiniGamesLiveData->BlocksData.LinesCleared.SetValue(20);
    User->MiniGamesLiveData->SnakeData.FoodCollected.SetValue(20);
    Wait(1.1);
    Save("arcade-hall-ready");
    TapOn("Challenges");
    // The lower one of two.
    TapOn("Collect");
    EXPECT_EQ(User->Wallet->Get("ArcadeToken").Value(), 1);
    Wait(1);
    Save("arcade-challenges");
    const float before = Coins();
    TapOn("SnakeTab");
    TapOn("Collect");
    EXPECT_GT(Coins(), before);
    // Once collected, a reward can't be collected again.
    EXPECT_FALSE(Driver::Find("Collect"));
    Press("Escape");
    Wait(1);
    EXPECT_TRUE(Driver::Find("Machine"));
    EXPECT_THAT(Errors, ElementsAre());
}

TEST_F(ArcadeTest, ARewardIsThereAtOnceAndOnce) {
    TapOn("Play");
    Begin();
    const float before = Coins();
    // Ends the game directly with a reward of 85. After the price of 50 the balance is 70, so it
    // must be 155 at once, and still 155 after leaving early.
    Find("Cabinet")->GetComponent<ArcadeCabinet>()->GameOver({3000, 17, 4}, 85);
    EXPECT_EQ(Coins(), before + 85) << "Also for those who leave while it still comes up";
    Frames(1);
    Press("Escape");
    Wait(3);
    EXPECT_EQ(Coins(), before + 85);
}

TEST_F(ArcadeTest, AGameWaitsForWhoeverLooksAway) {
    TapOn("Play");
    Begin();
    Program->OnFocus(false);
    Frames(2);
    EXPECT_TRUE(Driver::Find("Resume"));
    Save("arcade-pause");
    Program->OnFocus(true);
    Press("Escape");
    EXPECT_FALSE(Driver::Find("Resume"));
    // A window above the game must pause it as well; Escape closes that window and leaves the
    // pause beneath it.
    PrefabsService::OpenUI("TokensInfo", PrefabType::Local);
    Wait(0.5);
    Press("Escape");
    Wait(0.5);
    EXPECT_TRUE(Driver::Find("Resume")) << "Nor does it go on below another window";
}

TEST_F(ArcadeTest, ACountdownSurvivesWhatOpensAboveIt) {
    TapOn("Play");
    // Begin isn't used here because its wait would let the countdown run out. After half a second
    // it is still running when the other window opens, and the 6 seconds that follow are longer
    // than it needs.
    TapOn("Play");
    PrefabsService::OpenUI("DailyChallenges", PrefabType::Local);
    Wait(6);
    Press("Escape");
    Wait(5);
    EXPECT_TRUE(Driver::Find("Resume"));
}

TEST_F(ArcadeTest, AGameThatWasLeftCountsAsPlayed) {
    int games = 0;
    // Counts each change to Playing. Leaving has to end the status too, or the second start would
    // be no change and the count would stay at 1.
    User->MiniGamesLiveData->SnakeData.Status.OnChanged.Add([&](Core::UserSystem::GameData::GameStatus status) {
        if (status == Core::UserSystem::GameData::GameStatus::Playing) games++;
    });
    TapOn("Next");
    Wait(1);
    for (int i = 0; i < 2; i++) {
        TapOn("Play");
        Begin();
        Press("Escape");
        TapOn("Leave");
        Wait(1);
    }
    EXPECT_EQ(games, 2);
}

TEST_F(ArcadeTest, TopFloorLooksAsOneLikes) {
    TapOn("Play");
    Wait(0.5);
    TapOn("Settings");
    Save("arcade-settings");
    TapOn("Autumn");
    // The choice is stored as soon as it is made, without closing the settings.
    EXPECT_EQ(Store.Get("blocks.settings.themeType"), "Autumn");
    TapOn("KeysOnly");
    TapOn("Music");
    Press("Escape");
    Wait(0.5);
    EXPECT_TRUE(Driver::Find("Play")) << "Escape closes the settings, not the machine";
    Begin();
    Tap(Find("Board"));
    Save("arcade-blocks-autumn");
    EXPECT_EQ(Find("Screen")->GetComponent<Image>()->Sprite(), "arcade-play-blocks-autumn");
    EXPECT_THAT(Errors, ElementsAre());
}

TEST_F(ArcadeTest, TokensAreExplained) {
    TapOn("AboutTokens");
    EXPECT_TRUE(Driver::Find("Sources"));
    Save("arcade-tokens");
    Press("Escape");
    Wait(0.5);
    EXPECT_FALSE(Driver::Find("Sources"));
    EXPECT_TRUE(Driver::Find("Machine"));
}

TEST_F(ArcadeTest, TwoQuickPressesPayForOneGame) {
    // In the hall, and on the machine's title.
    for (int title = 0; title < 2; title++) {
        Pointer->Move(Find("Play")->Transform.RootRect().Center());
        // Two presses without a frame between them, then a third a moment later while the next
        // panel is coming up.
        for (int i = 0; i < 2; i++) Pointer->Press(), Pointer->Release();
        Wait(0.1);
        Pointer->Press(), Pointer->Release();
        Wait(1);
    }
    // One price of 50 was paid, and only the hall and one machine are open.
    EXPECT_EQ(Coins(), 70);
    EXPECT_EQ(PrefabsController::Instance->Panels().size(), 2);
}

TEST_F(ArcadeTest, WhoOnlyLooksAtAMachinePaysNothing) {
    TapOn("Play");
    Press("Escape");
    Wait(1);
    EXPECT_TRUE(Driver::Find("Machine"));
    EXPECT_EQ(Coins(), 120);
}

TEST_F(ArcadeTest, WhoHasNoTokenKeepsTheirCoins) {
    TapOn("PlayByToken");
    // A missing token is neither replaced by coins nor does it open the machine.
    EXPECT_EQ(Coins(), 120);
    EXPECT_FALSE(Driver::Find("Cabinet"));
    User->Wallet->Add({Core::UserSystem::CurrencyType::ArcadeToken, 1}, false, "test", "");
    TapOn("PlayByToken");
    EXPECT_TRUE(Driver::Find("Cabinet"));
    // The way of paying chosen in the hall still holds on the title: Play takes the token there
    // and leaves the coins alone.
    Begin();
    EXPECT_EQ(User->Wallet->Get("ArcadeToken").Value(), 0);
    EXPECT_EQ(Coins(), 120);
}

}
