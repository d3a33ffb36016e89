#include "Play.h"
#include "Source.h"

#include <fstream>

using testing::ElementsAre;

namespace {

// Plays an evening by a script, without the tutorial. A picture of each screen is left beside the test program.
void PlayScript(const char* name) {
    std::filesystem::current_path(Play::Folder());
    std::ifstream script(Source / "tests/startup" / name);
    ASSERT_TRUE(script) << name;
    Play play({}, true);
    play.Game().MakeDriver().Run(script, std::cout);
    EXPECT_THAT(play.Errors, ElementsAre()) << name;
}

}

TEST(Story, TheSecondEveningBeginsWhereTheFirstOneEnded) {
    const Device device;
    for (const char* evening : {"first-evening.txt", "next-evening.txt"}) PlayScript(evening);
}

TEST(Story, ANewPlayerFindsTheFirstCustomerWithoutHelp) {
    const Device device;
    PlayScript("first-customer.txt");
}

TEST(Story, ANewPlayerComesAsFarAsTheRadioWithoutHelp) {
    const Device device;
    PlayScript("first-chapter.txt");
}
