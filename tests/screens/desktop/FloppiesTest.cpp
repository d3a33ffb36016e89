/*
 * Checks how floppies lying about in the city are found: a click adds one to the player's
 * encrypted story and takes its object out of sight. The first is there from the start, under a
 * rug that takes two taps, while the others stay inactive until their quest is accepted. Objects
 * are found by number and story entries by the Id of the floppy.
 */
#include "Core/Story/Floppies.h"
#include "Core/Story/EncryptedStory.h"
#include "Core/User/User.h"
#include "engine/world/Collider.h"
#include "screens/city/WorkshopTest.h"

using namespace Wirecat;

struct FloppiesTest : WorkshopTest {
    const Core::UserSystem::EncryptedStory& Story = *User->EncryptedStory;

    // Null when the scene has no such object, which the second test relies on.
    static GameObject* Floppy(int number) { return Find(("Floppy" + std::to_string(number)).c_str()); }
};

TEST_F(FloppiesTest, TheFirstOneIsUnderTheRug) {
    Save("floppies-rug");
    GameObject* rug = Floppy(1);
    Tap(rug);
    Wait(0.5);
    Save("floppies-rug-lifted");
    EXPECT_TRUE(Story.Contains("floppy-1st"));
    EXPECT_TRUE(rug->IsSelfActive()) << "One still sees what was under it";
    // An impatient player finds it once.
    Tap(rug);
    Wait(0.5);
    EXPECT_TRUE(Story.Contains("floppy-1st"));
    EXPECT_FALSE(rug->IsSelfActive());
}

// Those up to the fifth are handed over; the others wait in the city until somebody tells of them.
TEST_F(FloppiesTest, OthersAreFoundWhenTheirQuestHasBegun) {
    const std::map<int, std::string> quests{{6, "road.coin"},  {7, "road.table"}, {8, "road.lamps"},    {9, "road.form"},
                                            {10, "road.fare"}, {11, "road.coat"}, {13, "ninth.candles"}};
    // Numbers without a quest in the map, such as 2 to 5 and 12, must have no object at all.
    for (int number = 2; number <= std::ssize(Core::Story::Floppy::All()); number++)
        EXPECT_EQ(Floppy(number) != nullptr, quests.contains(number)) << number;
    for (const auto& [number, quest] : quests) {
        GameObject* floppy = Floppy(number);
        EXPECT_FALSE(floppy->IsSelfActive()) << number;
        User->QuestsData->AcceptQuest({"ninth-life", "road", quest});
        ASSERT_TRUE(floppy->IsSelfActive()) << number;
        // Calls the collider directly, so the floppy needn't be in view of the camera.
        floppy->GetComponent<Collider>()->OnClick();
        EXPECT_FALSE(floppy->IsSelfActive()) << number;
        // Numbers start at 1 and the list at 0: floppy 6 is All()[5]. The Id is taken from the
        // list because its ending can't be derived from the number.
        EXPECT_TRUE(Story.Contains(std::string(Core::Story::Floppy::All()[static_cast<std::size_t>(number) - 1].Id)));
    }
}
