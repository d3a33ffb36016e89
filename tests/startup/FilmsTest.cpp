/*
 * Checks when an ad becomes pending: not during 1000 seconds with the orders open, nor 1.5 seconds
 * after they are closed, but once 4.5 seconds have passed there without the player opening
 * anything else.
 */
#include "Play.h"

#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "screens/ads/AdTimer.h"

using namespace Engine;
using namespace Wirecat;
using Core::UserSystem::User;

TEST(Films, WaitUntilThePlayerIsInTheMiddleOfNothing) {
    const Device device;
    Play play;
    play("wait for Play");
    User::Instance->Change([](User& user) { user.Statistics->TutorialSessionCompleted = 0; });
    play("tap Play");
    play("wait for Orders");
    play("tap Orders");
    play("wait 1000");
    EXPECT_FALSE(AdTimer::IsAdPending());
    play("key Escape");
    play("wait 1.5");
    EXPECT_FALSE(AdTimer::IsAdPending()) << "They may be on their way to the next thing";
    play("wait 3");
    EXPECT_TRUE(AdTimer::IsAdPending());
}
