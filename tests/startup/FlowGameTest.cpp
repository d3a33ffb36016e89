#include "Play.h"

#include "Core/FlowGame/EnergyData.h"
#include "Core/FlowGame/FlowGameManager.h"
#include "engine/objects/World.h"
#include "minigames/flowgame/FlowBoard.h"

using namespace Wirecat;
using Core::FlowGame::Difficulty;

namespace {

int Energy() { return Core::UserSystem::User::Instance->EnergyData->Value(); }
int Streak() { return Core::FlowGame::FlowGameManager(*Core::UserSystem::User::Instance).GetCurrentStreak(Difficulty::Easy); }

void SetStreak(int streak) {
    Core::UserSystem::User::Instance->Change([&](auto& user) { user.FlowGameData->StreakData.SetStreakFor(Difficulty::Easy, streak); });
}

void Solve(std::size_t lines) {
    FlowGameSystem::FlowInputManager& play = World::SceneRoot()->GetComponentInChildren<FlowBoard>()->Play();
    const auto solutions = play.Board().Level().Solutions;
    for (std::size_t i = 0; i < std::min(lines, solutions.size()); ++i) {
        auto steps = solutions[i].Steps;
        if (play.Board().ChipAt(steps.front().Cell)->IsShared()) std::ranges::reverse(steps);
        play.BeginDragFrom(steps.front().Cell);
        for (const auto& step : steps) play.DragOver(step.Cell);
    }
}

}

TEST(FlowGame, IsWonForAChestAndLostWithItsStreak) {
    const Device device;
    Play play;
    play("wait for Play");
    play("wait 2");
    play("tap Play");
    play("wait for Pipes");
    play("wait 2");
    SetStreak(4);
    const int energy = Energy();
    play("tap Pipes");
    play("wait 1");
    play.Picture("flow-menu");
    play("tap Card-easy");
    play("tap Play");
    play("wait 1");
    EXPECT_EQ(Energy(), energy - 1);

    Solve(3);
    play("wait 0.5");
    play.Picture("flow-board");
    Solve(99);
    play("wait 2");
    play.Picture("flow-won");
    EXPECT_EQ(Streak(), 4);
    play("tap Collect");
    play("wait 0.5");
    play.Picture("flow-prize");
    EXPECT_EQ(Streak(), 5);

    play("tap Again");
    play("wait 60");
    play.Picture("flow-lost");
    EXPECT_EQ(Streak(), 5);
    play("tap RetryGems");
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
