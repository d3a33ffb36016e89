/*
 * Checks the player's saved flow game data: its starting values, its JSON text and the counters
 * inside it. The JSON tests go through FromJson and ToJson, the others call the counters directly.
 * Taking more than there is must fail and leave the count as it was.
 */
#include "Core/FlowGame/FlowGameData.h"

#include "engine/data/Json.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::FlowGame;
using enum BonusType;
using enum Difficulty;

TEST(FlowGameData, KeepsANewPlayersBonusesWhereTheSaveKnowsNone) {
    FlowGameData data;
    FromJson(R"({"bD":{"b":{"PathHint":0,"AdditionalTime":7}}})", data);
    // A saved 0 is kept and not taken for a missing entry, which would give the starting 3.
    EXPECT_EQ(data.BonusesData.GetBonusCount(PathHint), 0);
    EXPECT_EQ(data.BonusesData.GetBonusCount(AdditionalTime), 7);
    EXPECT_EQ(data.BonusesData.GetBonusCount(AdditionalMoves), 3);
}

TEST(FlowGameData, IsSavedInItsFixedForm) {
    FlowGameData data;
    // Difficulties are saved as numbers, Expert as 3 and Hard as 2, so another order of the enum
    // would misread saves.
    data.StreakData.SetStreakFor(Expert, 2);
    data.LeaderboardStreakDataContainer.AddStreakFor(Hard, 1, "May");
    const std::string text =
        R"({"sD":{"dS":{"3":2}},"bD":{"b":{"AdditionalTime":3,"AdditionalMoves":3,"PathHint":3}},)"
        R"("activities":{"hintPuzzles":{"count":0}},)"
        R"("leaderboardStreakDataContainer":{"lSD":[{"p":"May","s":1,"d":2}]},"lastPrizes":[],"LeaderboardStreakDatas":[]})";
    // The texts are compared letter by letter, so names and their order count as well.
    EXPECT_EQ(ToJson(data), text);
    FlowGameData read;
    FromJson(text, read);
    EXPECT_EQ(ToJson(read), text);
}

TEST(FlowGameData, NeverGivesMoreThanThereIs) {
    FlowGameData data;
    EXPECT_TRUE(data.BonusesData.RemoveBonus(PathHint, 3));
    EXPECT_FALSE(data.BonusesData.RemoveBonus(PathHint, 1));
    EXPECT_EQ(data.BonusesData.GetBonusCount(PathHint), 0);

    HintPuzzles& puzzles = data.ActivitiesData.HintPuzzles;
    std::vector<std::pair<int, int>> changes;
    puzzles.OnCountChanged.Add([&](int old, int now) { changes.emplace_back(old, now); });
    puzzles.Add(12);
    EXPECT_TRUE(puzzles.Subtract(10));
    EXPECT_FALSE(puzzles.Subtract(10));
    // The refused second Subtract tells nothing.
    EXPECT_THAT(changes, testing::ElementsAre(std::pair(0, 12), std::pair(12, 2)));
}

TEST(FlowGameData, CountsWinsForEachLeaderboardAnew) {
    LeaderboardStreakDataContainer streaks;
    for (int i = 0; i < 3; ++i) streaks.AddStreakFor(Hard, 1, "May");
    EXPECT_EQ(streaks.GetStreakFor(Hard), 3);
    streaks.AddStreakFor(Hard, 1, "June");
    // Another leaderboard name starts the count afresh: three wins in May don't carry over to
    // June.
    EXPECT_EQ(streaks.GetStreakFor(Hard), 1);
    streaks.ClearStreakFor(Hard);
    streaks.AddStreakFor(Hard, 2, "June");
    EXPECT_EQ(streaks.GetStreakFor(Hard), 2);
    EXPECT_EQ(streaks.GetStreakFor(Easy), 0);
}
