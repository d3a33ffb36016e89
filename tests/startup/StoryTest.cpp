#include "Play.h"
#include "Source.h"

#include <fstream>

using testing::ElementsAre;

// What a person can play by the same scripts. They leave a picture of each screen beside the test program.
TEST(Story, TheSecondEveningBeginsWhereTheFirstOneEnded) {
    const Device device;
    std::filesystem::current_path(Play::Folder());
    for (const char* evening : {"first-evening.txt", "next-evening.txt"}) {
        std::ifstream script(Source / "tests/startup" / evening);
        ASSERT_TRUE(script) << evening;
        Play play;
        play.Game().MakeDriver().Run(script, std::cout);
        EXPECT_THAT(play.Errors, ElementsAre()) << evening;
    }
}
