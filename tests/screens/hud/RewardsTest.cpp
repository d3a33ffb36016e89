/*
 * Sends three rewards flying at one counter and checks that it swells and then returns to exactly
 * its first size.
 */
#include "screens/hud/Rewards.h"

#include "screens/SessionTest.h"

#include "screens/RegisterTypes.h"

namespace Wirecat {

namespace {

struct RewardsTest : SessionTest {
    RewardsTest() { RegisterScreenTypes(); }
};

}

TEST_F(RewardsTest, LeaveTheirCounterAsLargeAsItWas) {
    GameObject* counter = GameObject::Create("Counter");
    counter->Transform.SetSize({100, 40});
    float largest = 1;
    // The rewards start 0.05 seconds apart, so a counter still swollen by one must not pass for
    // its resting size to the next.
    for (int i = 0; i < 3; i++) {
        auto* reward = Layout::Create("parts/FlyingReward", World::SceneRoot())->GetComponent<Rewards>();
        reward->Init("cur-coin", "+1", {});
        reward->PlayAnimation(counter, {});
        Wait(0.05);
    }
    for (int i = 0; i < 400; i++) {
        Frames(1);
        largest = std::max(largest, counter->Transform.Scale().X);
    }
    EXPECT_GT(largest, 1.1f) << "It feels them";
    EXPECT_EQ(counter->Transform.Scale(), Vec2(1, 1));
}

}
