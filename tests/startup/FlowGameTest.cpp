/*
 * Plays the pipe game from its menu to the prize and checks what the player pays and keeps on the
 * way. The tests act through driver commands, and read energy, streak, gems and chests straight
 * from the current User. The fixture stops at the menu, where the lesson still stands before the
 * first real level, so most tests call PassLesson and then Begin. The FlowGameKill tests run two
 * games in turn on one Device to see what outlasts a game that ends in the middle.
 */
#include "Play.h"

#include "Core/FlowGame/EnergyData.h"
#include "Core/FlowGame/FlowGameManager.h"
#include "Core/FlowGame/FlowSolver.h"
#include "Core/Inventory/Inventory.h"
#include "engine/app/Driver.h"
#include "engine/app/PointerInput.h"
#include "engine/objects/World.h"
#include "engine/ui/Toggle.h"
#include "foundation/widgets/TimerUIController.h"
#include "screens/flowgame/FlowBoard.h"
#include "screens/flowgame/FlowGameController.h"
#include "screens/flowgame/Leaderboard.h"

using namespace Wirecat;
using Core::FlowGame::BonusType;
using Core::FlowGame::Difficulty;
using Core::FlowGame::FlowGameManager;
using Core::UserSystem::User;

namespace {

int Energy() { return User::Instance->EnergyData->Value(); }
// Made anew for each question from the current User, so nothing is kept from a game that has
// ended.
FlowGameManager Rules() { return FlowGameManager(*User::Instance); }
int Streak() { return Rules().GetCurrentStreak(Difficulty::Easy); }

void SetStreak(int streak) {
    User::Instance->Change([&](auto& user) { user.FlowGameData->StreakData.SetStreakFor(Difficulty::Easy, streak); });
}

// Draws the solution on the board without the pointer. The default of 99 is meant as every line; a
// small number such as 2 or 3 leaves the level unfinished. It needs a FlowBoard in the scene.
void Solve(std::size_t lines = 99) { FlowGameSystem::DrawSolution(World::SceneRoot()->GetComponentInChildren<FlowBoard>()->Play(), lines); }

struct FlowGame : testing::Test {
    // Ends in the menu of the pipe game. The waits between the taps let windows and scenes settle
    // before the next key is looked for.
    FlowGame() {
        for (const char* command : {"wait for Play", "wait 2", "tap Play", "wait for Pipes", "wait 2", "tap Pipes", "wait 1"})
            play(command);
    }
    // The first Play opens the lesson, and closing it is enough to be rid of it. Without this call
    // the next tap on Play would not lead to a level that costs energy.
    void PassLesson() {
        play("tap Play");
        play("wait 1");
        play("tap Close");
        play("wait 1");
    }
    // Energy is taken by Play already, while the streak is at stake from Begin on. A caller who
    // wants the energy from before the level has to read it before this call.
    void Begin(const std::string& card) {
        play("tap Card-" + card);
        play("tap Play");
        play("wait 1.5");
        play("tap Begin");
        play("wait 1");
    }

    const Device device;
    Play play;
};

}

TEST_F(FlowGame, IsWonForAChestAndLostWithItsStreak) {
    PassLesson();
    SetStreak(4);
    const int energy = Energy();
    play("tap Card-easy");
    play("wait 1");
    play.Picture("flow-menu");
    play("tap Play");
    play("wait 1.5");
    play.Picture("flow-ready");
    play("tap Begin");
    play("wait 1");
    // One energy has been paid for this level. The second one, started by Again below, brings the
    // sum to the `energy - 2` at the end.
    EXPECT_EQ(Energy(), energy - 1);

    // Three lines leave the board unfinished for the picture; the second call draws the whole
    // solution and wins.
    Solve(3);
    play("wait 0.5");
    play.Picture("flow-board");
    Solve();
    play("wait 2");
    play.Picture("flow-won");
    // It is the player's from the win on, whatever becomes of the game.
    EXPECT_EQ(Streak(), 5);
    play("tap Collect");
    play("wait 1");
    play.Picture("flow-prize");
    EXPECT_EQ(Streak(), 5);

    play("tap Again");
    // Nothing is drawn for a minute, so the clock runs out and the level is lost.
    play("wait 60");
    play.Picture("flow-lost");
    // The battery counts on, though it was away while the level was played.
    play("wait for \"" + std::to_string(Energy()) + "/20\"");
    // A lost level doesn't end the streak at once, because the player may still buy a retry. It
    // falls from 5 to 0 when they accept leaving the game that they have bought on.
    EXPECT_EQ(Streak(), 5);
    play("tap RetryGems");
    play("wait 1");
    play.Picture("flow-question");
    play("tap Accept");
    play("wait 1");
    EXPECT_EQ(Streak(), 5);
    play("key Escape");
    play("wait 1");
    play.Picture("flow-leave");
    play("tap Accept");
    play("wait 1");
    EXPECT_EQ(Streak(), 0);
    play("wait for Pipes");
    EXPECT_EQ(Energy(), energy - 2);
    EXPECT_THAT(play.Errors, testing::IsEmpty());
}

TEST_F(FlowGame, AFingerThatStillDrawsGivesNothingAway) {
    PassLesson();
    SetStreak(4);
    // Three quick presses, 0.15 s apart, at a place that is worked out once. They go to the
    // pointer directly, since `tap` would wait until the key can be pressed, and a finger that is
    // still drawing doesn't wait.
    const auto press = [this](const GameObject* key) {
        const Vec2 place = key->Transform.RootRect().Center();
        for (int i = 0; i < 3; ++i) {
            PointerInput::Instance->Move(place);
            PointerInput::Instance->Press();
            play("wait 0.05");
            PointerInput::Instance->Release();
            play("wait 0.1");
        }
    };
    Begin("easy");
    const int energy = Energy();
    // The panel comes by itself, and its keys are pale at first.
    const GameObject* retry = World::SceneRoot()->Find("RetryEnergy");
    while (!retry->IsActive()) play("wait 0.05");
    // The presses fall on a key that has just come up. Had one of them counted, the retry would
    // have been paid with energy, which the last comparison of energy would show.
    press(retry);
    EXPECT_EQ(Streak(), 4);
    play("wait 1");
    play("tap RetryGems");
    play("tap Accept");
    play("wait 1");
    Solve();
    play("wait 2.5");
    // Another level is offered in the same place.
    press(Driver::Find("Collect"));
    EXPECT_TRUE(Driver::Find("Again"));
    // Read after Begin had paid, so equal means that neither the early presses on the retry nor
    // the repeated ones on Collect have bought another level. The retry itself was paid with gems.
    EXPECT_EQ(Energy(), energy);
    EXPECT_EQ(Streak(), 5);
}

TEST_F(FlowGame, BeforeItBeginsAPlayerLeavesWithTheirEnergy) {
    PassLesson();
    SetStreak(2);
    const int energy = Energy();
    play("tap Play");
    play("wait 1.5");
    // Play takes the energy before Begin is pressed. Escape at this point gives it back and leaves
    // the streak of 2 alone, unlike leaving a level that is under way.
    EXPECT_EQ(Energy(), energy - 1);
    play("key Escape");
    play("wait for Pipes");
    EXPECT_EQ(Energy(), energy);
    EXPECT_EQ(Streak(), 2);
}

TEST_F(FlowGame, HelpThatCostsGemsIsAskedForWhileTheClockStands) {
    PassLesson();
    // With the three free ones taken away, the help has to be bought, and the game asks first.
    User::Instance->Change([](auto& user) { user.FlowGameData->BonusesData.RemoveBonus(BonusType::AdditionalTime, 3); });
    Begin("easy");
    const auto* timer =
        World::SceneRoot()->GetComponentInChildren<FlowGameController>()->Object()->GetComponentInChildren<TimerUIController>();
    play("tap Bonus-AdditionalTime");
    play("wait 0.3");
    const TimeSpan before = timer->TimeLeft();
    play("wait 5");
    // Five seconds go by while the question is open, and the clock must not move at all. After
    // Decline it runs on from the same place, and the 10 gems are untouched.
    EXPECT_EQ(timer->TimeLeft(), before);
    EXPECT_EQ(User::Instance->Wallet->HARD, 10);
    play("tap Decline");
    play("wait 1");
    EXPECT_LT(timer->TimeLeft(), before);
    EXPECT_EQ(User::Instance->Wallet->HARD, 10);
    play("tap Bonus-AdditionalTime");
    play("wait 0.3");
    play("tap Accept");
    play("wait 1");
    // The help costs 5 of the 10 gems. The time left is then above what it was before the first
    // question, although some of it has run since.
    EXPECT_EQ(User::Instance->Wallet->HARD, 5);
    EXPECT_GT(timer->TimeLeft(), before);
}

TEST(FlowGameKill, GivesTheEnergyBackForALevelThatHasNotBegun) {
    const Device device;
    int energy = 0;
    // Both rounds share the Device, while each has a Play of its own that ends with the round. The
    // first stops between Play and Begin; the second looks at what the next start finds.
    for (const bool isSecond : {false, true}) {
        Play play;
        for (const char* command : {"wait for Play", "wait 2", "tap Play", "wait for Pipes", "wait 2"}) play(command);
        if (isSecond) {
            EXPECT_EQ(Energy(), energy);
            continue;
        }
        energy = Energy();
        // The first Play with its Close gets rid of the lesson, and the second Play pays for a
        // real level. The round then ends before Begin is pressed.
        for (const char* command : {"tap Pipes", "wait 1", "tap Play", "wait 1", "tap Close", "wait 1", "tap Play", "wait 1.5"})
            play(command);
        EXPECT_EQ(Energy(), energy - 1);
    }
}

TEST(FlowGameKill, LeavesAPlayerTheChestThatTheyHaveWon) {
    const Device device;
    int boxes = 0;
    for (const bool isSecond : {false, true}) {
        Play play;
        for (const char* command : {"wait for Play", "wait 2", "tap Play", "wait for Pipes", "wait 2"}) play(command);
        const int now = User::Instance->Inventory->LootBoxes.Count();
        if (isSecond) {
            // The first game ended after the win but before Collect was pressed, so the chest has
            // to be stored with the win and not with the key.
            EXPECT_EQ(now, boxes + 1);
            continue;
        }
        boxes = now;
        for (const char* command : {"tap Pipes", "wait 1", "tap Play", "wait 1", "tap Close", "wait 1", "tap Card-easy", "tap Play",
                                    "wait 1.5", "tap Begin", "wait 1"})
            play(command);
        Solve();
        play("wait 1");
    }
}

TEST(FlowGameKill, LeavesAPlayerWhatTheyHadWhenTheLevelBegan) {
    const Device device;
    int energy = 0;
    for (const bool isSecond : {false, true}) {
        Play play;
        for (const char* command : {"wait for Play", "wait 2", "tap Play", "wait for Pipes", "wait 2"}) play(command);
        if (isSecond) {
            // Once the level has begun its energy is spent, even if the game ends in the middle.
            // The streak is still the 3 that was set before, since an interrupted level is not
            // counted as lost.
            EXPECT_EQ(Energy(), energy - 1);
            EXPECT_EQ(Streak(), 3);
            continue;
        }
        SetStreak(3);
        for (const char* command : {"tap Pipes", "wait 1", "tap Play", "wait 1", "tap Close", "wait 1"}) play(command);
        energy = Energy();
        for (const char* command : {"tap Play", "wait 1.5", "tap Begin", "wait 1"}) play(command);
        Solve(2);
    }
}

TEST_F(FlowGame, AWeeksPrizesArePaidOnce) {
    PassLesson();
    Begin("easy");
    Solve();
    play("wait 2");
    play("tap Collect");
    play("wait 1");
    // The win has to count for the leaderboard first, or there would be no place in it to give
    // prizes for.
    EXPECT_EQ(User::Instance->FlowGameData->LeaderboardStreakDataContainer.GetStreakFor(Difficulty::Easy), 1);
    play("tap Done");
    play("wait 1");
    const auto boxes = [] { return User::Instance->Inventory->LootBoxes.Count(); };
    const auto before = boxes();
    // Seven days in seconds, so the week in which the level was won is over.
    Clock::Advance(7 * 24 * 3600);
    // The evening's gift comes first.
    play("wait for DailyRewardsPanel");
    play("wait 1");
    play("key Escape");
    play("wait 2");
    play("tap Pipes");
    play("wait 1");
    play("tap Standing");
    play("wait 2");
    play.Picture("flow-week");
    // They come even if the window is gone before the backend answers.
    auto* prizes = World::SceneRoot()->GetComponentInChildren<GetRewardPanel>();
    // Called directly rather than tapped, so that no frame passes between the press and the end of
    // the window. The prizes must not hang on an answer that is handed to the panel.
    prizes->Object()->Find("Collect")->GetComponent<Button>()->OnClick();
    prizes->Object()->DestroyNow();
    play("wait 1");
    const auto after = boxes();
    EXPECT_GT(after, before);
    play("key Escape");
    play("wait 1");
    play("tap Standing");
    play("wait 2");
    EXPECT_EQ(play("tree").find("WonPrizes"), std::string::npos);
    EXPECT_EQ(boxes(), after);

    // Had the answer been lost, they would come again: once, however often they are asked for meanwhile.
    User::Instance->Change([](auto& user) { user.FlowGameData->LastPrizes.clear(); });
    // Both requests go out before the wait lets either of them be answered. With LastPrizes
    // cleared the prizes are due once more, and the gain must equal the first one, not twice that.
    for (int press = 0; press < 2; ++press) Core::FlowGame::LeaderboardsService::Instance->CollectRewards().Execute();
    play("wait 1");
    EXPECT_EQ(boxes() - after, after - before);
}

TEST_F(FlowGame, HelpIsTakenOnceAndOnlyWhereItHelps) {
    PassLesson();
    Begin("expert");
    const auto* board = World::SceneRoot()->GetComponentInChildren<FlowBoard>();
    EXPECT_EQ(board->Puzzles.size(), 3u);
    play("tap Bonus-AdditionalMoves");
    // The help lowers the count of moves done instead of raising a limit, so on an untouched board
    // it goes from 0 to -1.
    EXPECT_EQ(board->Play().MovesDone(), -1);
    play("tap Bonus-AdditionalTime");
    play("wait 0.25");
    play.Picture("flow-help-flies");
    play("tap Bonus-PathHint");
    play("wait 1");
    EXPECT_EQ(board->Hints().size(), 1u);
    play.Picture("flow-help");
    // One of three is used up for each kind of help.
    for (const BonusType type : {BonusType::AdditionalTime, BonusType::AdditionalMoves, BonusType::PathHint})
        EXPECT_EQ(Rules().GetBonusCount(type), 2);
    Solve();
    play("wait 1");
    play("tap Collect");
    play("wait 1");
    // The help with the path has put its puzzle among the three of this level. The prize must
    // therefore not announce three more pieces.
    EXPECT_EQ(User::Instance->FlowGameData->ActivitiesData.HintPuzzles.Count(), 3);
    EXPECT_EQ(play("tree").find("\"+3\""), std::string::npos) << "they are among the three";
    play.Picture("flow-pieces");
}

TEST_F(FlowGame, EachWindowOfTheMenuOpensAndCloses) {
    PassLesson();
    SetStreak(3);
    // Set below the full 20, so that there is a reason to offer more energy.
    User::Instance->Change([](auto& user) { user.EnergyData->SetValue(3); });
    for (const char* key : {"MoreEnergy", "RowInfo", "AllChests", "Chips", "HowItGoes", "Standing"}) {
        play(std::string("tap ") + key);
        play("wait 1.5");
        play.Picture(std::string("flow-") + key);
        play("key Escape");
        play("wait 1");
        // The card can be seen again only when the window has really gone, so a window that
        // ignores Escape fails here under its own key.
        play("wait for Card-easy");
    }
    // Whoever doesn't want to wait for energy gets some in the store, and is then back here.
    play("tap MoreEnergy");
    play("wait 1");
    play("tap BuyMore");
    play("wait 2");
    play.Picture("flow-energy-store");
    // The store has to open on the page that sells energy, and the window that led there must not
    // be left lying over it.
    EXPECT_TRUE(Driver::Find("SuppliesTab")->GetComponent<Toggle>()->IsOn());
    EXPECT_FALSE(Driver::Find("NotEnoughtEnergy"));
    play("key Escape");
    play("wait 1");
    play("wait for Card-easy");
    EXPECT_THAT(play.Errors, testing::IsEmpty());
}

TEST_F(FlowGame, TheFirstLevelIsALesson) {
    const int energy = Energy();
    play("tap Play");
    play("wait 3");
    play.Picture("flow-lesson");
    FlowGameSystem::FlowInputManager& lines = World::SceneRoot()->GetComponentInChildren<FlowBoard>()->Play();
    for (const auto& solution : lines.Board().Level().Solutions) {
        // Each line is drawn cell by cell, as a finger would do it. The first cell is visited
        // twice, by the start and by the first step.
        lines.BeginDragFrom(solution.Steps.front().Cell);
        for (const auto& step : solution.Steps) lines.DragOver(step.Cell);
        play("wait 1.5");
        // After the line of colour 2 the lesson stops to show how a line is taken out, so this one
        // needs an extra touch before the rest can go on.
        if (solution.ColorId != 2) continue;
        play.Picture("flow-lesson-taps");
        // The paw shows how a line is taken out; whoever touches it has understood.
        lines.BeginDragFrom(solution.Steps[1].Cell);
        play("wait 1");
    }
    play("wait 2");
    play("tap Collect");
    play("wait 1");
    play("tap Done");
    play("wait for Card-easy");
    // The lesson is free, even when it is played to its end and its prize is collected.
    EXPECT_EQ(Energy(), energy);
    EXPECT_THAT(play.Errors, testing::IsEmpty());
}
