/*
 * Checks two ways to watch a value by looking at it from time to time: one tied to a component and
 * driven by engine time, the other from a thread of its own.
 */
#include "backend-data/core/Listener.h"
#include "engine/objects/World.h"

#include <gmock/gmock.h>

using QUELVOAPI::Data::Listener;
using testing::ElementsAre;

namespace {

struct Owner : Engine::Component {};

void Pass(double seconds) {
    Engine::Clock::Advance(seconds);
    Engine::World::Update();
}

}

TEST(Listener, TellsOfEachNewValueThatItSees) {
    auto* owner = Engine::GameObject::Create("Owner")->AddComponent<Owner>();
    int value = 1;
    std::vector<int> seen;
    // The value is 1 only until the next line, so the final true must have it reported at once.
    Listener listener = Listener::Listen(
        owner, [&] { return value; }, [&](int now) { seen.push_back(now); }, true);
    value = 2;
    Pass(0.2);
    value = 3;
    // The next look is due after more than 0.2 and at most 0.4 seconds. By then the value is 3,
    // and the 2 in between is never told.
    EXPECT_THAT(seen, ElementsAre(1));
    Pass(0.2);
    EXPECT_THAT(seen, ElementsAre(1, 3));
    value = 4;
    listener.Stop();
    Pass(1);
    EXPECT_THAT(seen, ElementsAre(1, 3));
    Engine::World::Clear();
}

TEST(Listener, LooksFromAThreadOfItsOwnUntilItIsStopped) {
    std::atomic<int> value = 1, seen = 0;
    Listener listener = Listener::Listen([&] { return value.load(); },
                                         [&](int now) {
                                             seen = now;
                                             seen.notify_one();
                                         });
    EXPECT_EQ(seen, 0);
    value = 2;
    // Blocks until the other thread has stored something other than 0, so a change that is never
    // reported hangs the test.
    seen.wait(0);
    EXPECT_EQ(seen, 2);
    listener.Stop();
    value = 3;
    EXPECT_EQ(seen, 2);
}
