/*
 * Checks small parts of a player's record on their own, without a User around them: daily logins,
 * the season pass, tasks, mail, floppies, energy and game scores. The tests mostly drive a part
 * through its setters and compare its state, its JSON or what its events told. The event tests
 * subscribe before the first change and gather the calls in a local list, so a repeated or refused
 * change shows as a missing entry.
 */
#include "Core/Arcade/MiniGamesData.h"
#include "Core/DailyRewards/DailyRewardsData.h"
#include "Core/FlowGame/EnergyData.h"
#include "Core/Mail/MailBox.h"
#include "Core/People/NpcTasksData.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Season/TechPassData.h"
#include "Core/Story/EncryptedStory.h"
#include "engine/data/Json.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;
using testing::ElementsAre;

TEST(DailyRewardsData, CountsDaysAndForgetsRewardsOfABrokenRow) {
    // The late hour matters, because days are counted by the calendar: 3 hours on it is already 2
    // March, while 25 hours on it is still 2 March.
    const DateTime start = DateTime::Utc(2026, 3, 1, 22);
    DailyRewardsData data;
    data.CalculateDays(start);
    data.ConsecutiveCollected.Add(1);
    // Hours after the first login, the days in a row, all days, and how many rewards are still known as taken.
    const std::tuple<int, int, int, int> visits[] = {{1, 1, 1, 1}, {3, 2, 2, 1}, {25, 2, 2, 1}, {72, 1, 3, 0}, {48, 1, 3, 0}};
    for (const auto& [hours, consecutive, cumulative, collected] : visits) {
        // At 72 hours 3 March has been missed, so the row falls back to 1 and the collected reward
        // is forgotten. The last visit, at 48 hours, lies before that one; a clock that goes back
        // must change nothing.
        data.CalculateDays(start + TimeSpan::FromHours(hours));
        EXPECT_EQ(std::tuple(data.ConsecutiveLogin.RetentionDay(), data.CumulativeLogin, data.ConsecutiveCollected.Count()),
                  std::tuple(consecutive, cumulative, collected))
            << hours;
    }
}

TEST(TechPassData, BeginsAnewWithEachSeason) {
    TechPassData data;
    const std::vector<int> steps = {10, 20, 30};
    data.SetTechPass("spring", steps);
    // 40 points pay the steps of 10 and 20, which leaves level 2 with 10 points.
    data.LevelData.AddExperience(40, "star", false);
    data.AddCollectedElement("a");
    data.AdvancedBought = true;
    const std::string before = ToJson(data);
    EXPECT_EQ(before, R"({"id":"spring","collectedElements":["a"],"level":{"exp":10,"level":2,"canGoDown":false},"advancedBought":true})");

    // As after a start: the season goes on.
    TechPassData loaded;
    FromJson(before, loaded);
    // The JSON holds no steps, so they must be set again after loading. The same id keeps the
    // progress.
    loaded.SetTechPass("spring", steps);
    EXPECT_EQ(ToJson(loaded), before);
    // At the last level experience stops one short of its step: 29 of 30.
    loaded.LevelData.AddExperience(1000, "star", false);
    EXPECT_EQ(loaded.LevelData.Level(), 3);
    EXPECT_EQ(loaded.LevelData.Experience(), 29);

    for (const char* next : {"summer", "without steps"}) {
        TechPassData other = loaded;
        const bool isSeason = next == std::string("summer");
        other.SetTechPass(next, isSeason ? steps : std::vector<int>());
        EXPECT_THAT(ToJson(other),
                    testing::StartsWith(R"({"id":")" + std::string(isSeason ? next : "") +
                                        R"(","collectedElements":[],"level":{"exp":0,"level":0,"canGoDown":false},"advancedBought":false)"));
        EXPECT_NO_THROW(other.LevelData.AddExperience(5, "star", false));
    }
}

TEST(NpcTasksData, PaysATaskOnce) {
    NpcTasksData data;
    std::vector<std::string> told;
    data.OnTaskCollected.Add([&](const std::string& id) { told.push_back(id); });
    EXPECT_TRUE(data.CollectReward("clear_viruses_1"));
    // The second call is refused and tells nobody, so the id stands in the list once.
    EXPECT_FALSE(data.CollectReward("clear_viruses_1"));
    EXPECT_THAT(told, ElementsAre("clear_viruses_1"));
}

TEST(MailBox, CountsAMailAsShownOnceItIsReadOrItsRewardTaken) {
    MailBox box;
    box.AddReadMail("a");
    box.AddMailRewardCollected("b");
    EXPECT_TRUE(box.IsMailAlreadyShown("a") && box.IsMailAlreadyShown("b"));
    EXPECT_FALSE(box.IsMailAlreadyShown("c") || box.IsRead("b"));
}

TEST(EncryptedStory, DecryptsOnlyWhatWasFound) {
    EncryptedStory story;
    std::string told;
    story.OnFloppyAdded.Add([&] { told += "added "; });
    story.OnFloppyDecrypted.Add([&] { told += "decrypted "; });
    // Decrypting a floppy that hasn't been found leaves no trace, so the later Add still finds it
    // encrypted.
    story.SetDecrypted("F1");
    EXPECT_FALSE(story.Contains("F1"));
    story.Add("F1");
    EXPECT_FALSE(story.IsDecoded("F1"));
    story.SetDecrypted("F1");
    // Adding it again neither tells of it nor encrypts it anew.
    story.Add("F1");
    EXPECT_TRUE(story.IsDecoded("F1"));
    EXPECT_EQ(told, "added decrypted ");
}

TEST(EnergyData, TellsOnlyOfRealChanges) {
    EnergyData energy;
    std::vector<std::pair<int, int>> changes;
    energy.OnEnergyChanged.Add([&](int old, int now) { changes.emplace_back(old, now); });
    for (const int value : {50, 50, 45}) energy.SetValue(value);
    EXPECT_THAT(changes, ElementsAre(std::pair(0, 50), std::pair(50, 45)));
}

TEST(MiniGamesData, TellsOfEachNewValueOnce) {
    MiniGamesData games;
    std::vector<int> scores;
    games.SnakeData.Score.OnChanged.Add([&](int score) { scores.push_back(score); });
    // The score begins at 0, so setting 0 is no change.
    for (const int score : {0, 10, 10, 20}) games.SnakeData.Score.SetValue(score);
    EXPECT_THAT(scores, ElementsAre(10, 20));
}
