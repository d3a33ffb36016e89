/*
 * Checks that subscribers hear an event when its name and all conditions in their pattern fit, and
 * that a subscription is used up by the event it hears. The fixture puts the service into the
 * world, collects what was heard as text and clears the world after each test.
 */
#include "foundation/services/EventService.h"

#include <gmock/gmock.h>

using namespace Wirecat;

namespace {

struct EventServices : testing::Test {
    std::vector<std::string> Heard;

    EventServices() { GameObject::Create("Events")->AddComponent<EventService>()->Execute(); }
    ~EventServices() override { World::Clear(); }

    void Await(const std::string& pattern) {
        EventService::SubscribeEvent(pattern, [this](const EventService::EventData& event) { Heard.push_back(event.ToString()); });
    }
    // What is heard of one event by somebody who waits only for that.
    std::size_t Hears(const std::string& pattern, const std::string& name, const EventParameters& parameters) {
        Heard.clear();
        Await(pattern);
        EventService::Log(name, parameters);
        const std::size_t count = Heard.size();
        // Execute drops patterns still waiting, and must come after the count. A "reach[level>=5]"
        // left over from an earlier case would otherwise hear the later event with level 5.5.
        GetService().Execute();
        return count;
    }
    static EventService& GetService() { return *World::SceneRoot()->GetComponentInChildren<EventService>(); }
};

}

TEST_F(EventServices, TellOfWhatMeetsAllConditions) {
    struct Case {
        const char* Pattern;
        EventParameters Parameters;
        bool IsHeard;
    };
    // Names are matched by exact case, and parameters the pattern doesn't mention are no obstacle.
    // A missing parameter fails even "!=", and "abc" counts as less than 5. A condition without an
    // operator isn't met.
    const std::vector<Case> cases{
        {"reach", {{"level", 1}}, true},
        {"reach[]", {}, true},
        {"Reach", {}, false},
        {"reach[level>=5]", {{"level", 5}}, true},
        {"reach[level>=5]", {{"level", 4}}, false},
        {"reach[level>=5]", {{"level", "abc"}}, false},
        {"reach[level>= 5]", {{"level", 4}}, false},
        {"reach[level<=5]", {{"level", 5.5}}, false},
        {"reach[level>5]", {{"level", 5}}, false},
        {"reach[level<5]", {{"level", "abc"}}, true},
        {"reach[item!=gpu]", {{"item", "cpu"}}, true},
        {"reach[item!=gpu]", {{"level", 5}}, false},
        {"reach[item=gpu,level>3]", {{"level", 4}, {"item", "gpu"}, {"room", "Attic"}}, true},
        {"reach[item=gpu,level>3]", {{"level", 3}, {"item", "gpu"}}, false},
        {"reach[item]", {{"item", "gpu"}}, false},
    };
    for (const auto& [pattern, parameters, isHeard] : cases) EXPECT_EQ(Hears(pattern, "reach", parameters), isHeard) << pattern;
}

TEST_F(EventServices, TellOnceWhateverFailsOrWaitsAnew) {
    EventService::SubscribeEvent("buy[item=gpu,price>5]", [this](const auto&) {
        // The handler subscribes again while the event is being told, then throws. The new
        // subscription must not hear that same event, and the second subscriber must still be
        // told.
        Await("buy");
        throw Exception("The first one fails");
    });
    Await("buy[price>5,item=gpu]");
    EventService::Log("buy", {{"price", 7}, {"item", "gpu"}});
    EXPECT_THAT(Heard, testing::ElementsAre("buy[item=gpu,price=7]"));
    EventService::Log("buy");
    // The renewed subscription was used up by the event before, so this one adds nothing.
    EventService::Log("buy");
    EXPECT_THAT(Heard, testing::ElementsAre("buy[item=gpu,price=7]", "buy"));
}
