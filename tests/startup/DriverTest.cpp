/*
 * Checks the commands by which the other tests play. Waiting means that a thing can be seen, and
 * tapping means that it rests and that time runs. Impossible commands throw, and a script names
 * the line at which it stopped.
 */
#include "startup/Play.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/services/TransitionOverlay.h"

using namespace Engine;

namespace {

struct Driving : testing::Test {
    Device Laptop;
    Play Play;
};

}

TEST_F(Driving, WaitsForWhatCanBeSeenAndNotOnlyForItsObject) {
    Play("wait for Play");
    EXPECT_EQ(Driver::Find("LaunchPanel")->GetComponent<CanvasGroup>()->Alpha(), 1);
    Play("tap Play");
    Play("wait for RoomKeys");
    EXPECT_THAT(Play("tree"), testing::StartsWith("MainNew\n"));
    // The change of scenes lies over them no longer.
    EXPECT_FALSE(World::KeptRoot()->GetComponentInChildren<Wirecat::TransitionOverlay>()->IsPlaying());
}

TEST_F(Driving, PressesNothingThatOnlyRestsBecauseTimeStandsStill) {
    Play("wait for Play");
    GameObject* panel = Driver::Find("LaunchPanel");
    int presses = 0;
    Driver::Find("Play")->GetComponent<Button>()->OnClick.Add(panel, [&presses] { ++presses; });
    // Linear, so after the 0.02 s below the panel has gone a fifth of its way, 100 of 500, and is
    // still moving when time is stopped.
    Tween::Move(panel, panel->Transform.Position() - Vec2{0, 500}, 0.1f).Ease(Easing::Linear);
    Play("wait 0.02");
    // Something outside is under way for some frames.
    std::optional<Clock::Hold> hold(std::in_place);
    // The counter lives in the lambda, hence `mutable`. On the tenth poll the hold is let go;
    // until then the panel stands still in mid-course, and a tap that compared positions alone
    // would take it for resting.
    App::Instance->OnPoll.Add(panel, [&hold, frames = 0]() mutable {
        if (++frames == 10) hold.reset();
    });
    Play("tap Play");
    EXPECT_EQ(presses, 1);
}

TEST_F(Driving, RefusesWhatItCantDo) {
    Play("wait for Play");
    for (const char* command : {"tap", "tap \"\"", "tap Nobody", "type \"where?\"", "wait 1,5", "wait -1", "drag Play", "stored nothing",
                                "picture /dev/full", "picture /nowhere/at-all.png", "dance"}) {
        EXPECT_THROW(Play(command), Exception) << command;
    }
}

TEST_F(Driving, NamesTheFirstCommandThatFails) {
    std::istringstream commands("# First she waits.\r\n\r\nwait for \"Play\"\r\ntap \"Spielen\"\r\nquit\r\n");
    std::ostringstream answers;
    try {
        Play.Game().MakeDriver().Run(commands, answers);
        FAIL();
    } catch (const Exception& error) { EXPECT_EQ(error.Message(), "Line 4, `tap \"Spielen\"`: it can't be seen"); }
}
