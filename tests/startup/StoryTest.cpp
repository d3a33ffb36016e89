#include "Play.h"
#include "Source.h"

#include <fstream>

using testing::ElementsAre;

namespace {

// What a person can play by the same scripts. They leave a picture of each screen beside the test program.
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
