#include "Anybody.h"

using namespace Wirecat;

// Somebody presses whatever they see, with money and without, with the tutorial and without, now and then a day later.
TEST(Anybody, MayPressWhateverTheySee) {
    for (const int seed : {1, 2, 3, 4}) {
        SCOPED_TRACE(seed);
        const Device device;
        Play play({}, seed % 2 == 0);
        TutorialService::IsOn = seed % 2 == 0;
        play("wait for Play");
        play("wait 1");
        play("tap Play");
        play("wait 5");
        if (seed > 2) play.Earn(20'000);
        PressAnything(play, seed, 400);
        if (HasFatalFailure()) return;
        for (const std::string& error : play.Errors) EXPECT_EQ(error.find("There is no "), std::string::npos) << error;
    }
}
