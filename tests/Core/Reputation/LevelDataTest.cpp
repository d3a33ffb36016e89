/*
 * Checks how experience turns into levels and back, with a table in which each level takes 100.
 * Make builds a record at a given point and Listen then writes its events into Told, so the
 * building itself isn't told. The tests add or subtract experience and compare both the saved
 * state and the order of the events.
 */
#include "Core/Reputation/LevelData.h"

#include "engine/data/Json.h"
#include "engine/values/Exception.h"
#include "engine/values/Format.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem::LevelSystem;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Five levels of 100 each.
struct Hundreds : IExperiencePerLevel {
    int MaxLevel() const override { return 5; }
    int GetRequiredExp(int) const override { return 100; }
};

struct LevelTest : testing::Test {
    std::vector<std::string> Told;

    LevelData Make(int level, int experience, bool canGoDown = false) {
        LevelData data(level, canGoDown);
        // The table has to be there before experience is set.
        data.SetExperiencePerLevel(std::make_shared<Hundreds>());
        data.SetExperience(experience);
        return data;
    }
    void Listen(LevelData& data) {
        const auto note = [this](const char* what) {
            return [this, what](int a, int b, int c) { Told.push_back(Format("{0} {1} {2} {3}", what, a, b, c)); };
        };
        data.OnLevelUp.Add(note("up"));
        data.OnLevelDown.Add(note("down"));
        data.OnExpGained.Add(note("gained"));
    }
};

}

TEST_F(LevelTest, RisesAsFarAsTheExperienceGoesAndTellsItOnce) {
    LevelData data = Make(1, 0);
    Listen(data);
    data.AddExperience(250, "order", true);
    // 250 pays for two levels of 100 and leaves 50. The rise from 1 to 3 is told as one event,
    // ahead of the gain.
    EXPECT_EQ(ToJson(data), R"({"exp":50,"level":3,"canGoDown":false})");
    EXPECT_THAT(Told, ElementsAre("up 1 3 0", "gained 0 250 50"));
}

TEST_F(LevelTest, StopsShortOfTheLevelAfterTheLast) {
    LevelData data = Make(5, 90);
    Listen(data);
    data.AddExperience(50, "order", true);
    data.AddExperience(50, "order", true);
    EXPECT_TRUE(data.IsMaxLevel());
    // 90 + 50 would pass 100, so it stops at 99. The event still names the full 50, and the second
    // call, which changes nothing, tells nothing.
    EXPECT_THAT(Told, ElementsAre("gained 90 50 99"));
}

TEST_F(LevelTest, LosesLevelsOnlyWhereItMay) {
    LevelData proud = Make(3, 10), humble = Make(3, 10, true), first = Make(1, 5, true);
    Listen(humble);
    proud.SubtractExperience(250, "admin");
    humble.SubtractExperience(250, "admin");
    first.SubtractExperience(200, "admin");
    // A record that can't go down keeps its level and owes the rest: 10 - 250 = -240.
    EXPECT_EQ(ToJson(proud), R"({"exp":-240,"level":3,"canGoDown":false})");
    EXPECT_EQ(ToJson(humble), R"({"exp":60,"level":1,"canGoDown":true})");
    // Below level 1 there is nothing to lose, so the experience ends at 0 and not below it.
    EXPECT_EQ(ToJson(first), R"({"exp":0,"level":1,"canGoDown":true})");
    EXPECT_THAT(Told, ElementsAre("down 3 1 10", "gained 10 -250 60"));
}

TEST_F(LevelTest, CantChangeExperienceBeforeItKnowsWhatALevelTakes) {
    LevelData data(1, false);
    Listen(data);
    EXPECT_THROW(data.AddExperience(5, "order", true), Exception);
    EXPECT_THROW(data.SetExperiencePerLevel(nullptr), ArgumentException);
    EXPECT_EQ(data.Experience(), 0);
    EXPECT_THAT(Told, IsEmpty());
    // Setting a level directly works without a table.
    data.SetLevel(2);
    EXPECT_THAT(Told, ElementsAre("up 1 2 0"));
}
