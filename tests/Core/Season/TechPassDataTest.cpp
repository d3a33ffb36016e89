/*
 * Checks what a player keeps of a season: its ID, collected rewards, level and whether the
 * advanced pass was bought. SetTechPass with the same ID goes on with that state, and with another
 * it begins anew. The steps are not saved, so they have to be set again after loading and before
 * more experience is added.
 */
#include "Core/Season/TechPassData.h"

#include "engine/data/Json.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;

TEST(TechPassData, BeginsAnewWithEachSeason) {
    TechPassData data;
    const std::vector<int> steps = {10, 20, 30};
    data.SetTechPass("spring", steps);
    data.LevelData.AddExperience(40, "star", false);
    data.AddCollectedElement("a");
    data.AdvancedBought = true;
    const std::string before = ToJson(data);
    // Of the 40, the first step takes 10 and the second 20, which leaves 10 at level 2.
    EXPECT_EQ(before, R"({"id":"spring","collectedElements":["a"],"level":{"exp":10,"level":2,"canGoDown":false},"advancedBought":true})");

    // As after a start: the season goes on.
    TechPassData loaded;
    FromJson(before, loaded);
    loaded.SetTechPass("spring", steps);
    EXPECT_EQ(ToJson(loaded), before);
    loaded.LevelData.AddExperience(1000, "star", false);
    EXPECT_EQ(loaded.LevelData.Level(), 3);
    // The last step uses up 30 and the rest is cut to one below that step: 29, however much was
    // added.
    EXPECT_EQ(loaded.LevelData.Experience(), 29);

    for (const char* next : {"summer", "without steps"}) {
        TechPassData other = loaded;
        const bool isSeason = next == std::string("summer");
        // Without steps there is no season: the ID is left empty as well, and adding experience
        // must still not throw.
        other.SetTechPass(next, isSeason ? steps : std::vector<int>());
        EXPECT_THAT(ToJson(other), testing::StartsWith(
                                       R"({"id":")" + std::string(isSeason ? next : "") +
                                       R"(","collectedElements":[],"level":{"exp":0,"level":0,"canGoDown":false},"advancedBought":false)"));
        EXPECT_NO_THROW(other.LevelData.AddExperience(5, "star", false));
    }
}
