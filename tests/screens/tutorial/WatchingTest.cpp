/*
 * Checks how the tutorial finds things by path and how its triggers notice changes. The fixture
 * builds a board with three cards of the same name, so that a search has to choose between them.
 * Follow writes each reported state of a trigger into States, and the tests compare that whole
 * list: a report too many fails as surely as a missing one.
 */
#include "foundation/ui/WindowTest.h"

#include "engine/data/Json.h"
#include "engine/ui/Button.h"
#include "screens/tutorial/ObjectFind.h"
#include "screens/tutorial/TriggerKinds.h"

using namespace Wirecat;
using testing::ElementsAre;

namespace {

// A screen on which the tutorial looks for things and waits for them.
struct WatchingTest : WindowTest {
    GameObject* Screen = nullptr;
    std::vector<bool> States;

    WatchingTest() {
        Screen = Build(R"(<Object name="Board">
                              <Object name="Card" active="false"><Key name="Take" text="1"/></Object>
                              <Object name="Card"><Key name="Take" text="2"/><Object name="New"/></Object>
                              <Object name="Card"><Key name="Take" text="3"/></Object>
                          </Object>)");
        // The paths below say just Screen, so the search has to overlook the ending that copies of
        // prefabs carry.
        Screen->Name = "Screen(Clone)";
        Screen->SetIndex(1);
    }

    // All triggers of a test write into the same list. The handler is added before subscribing,
    // because a trigger may report its state during Subscribe.
    void Follow(Core::Tutorial::Trigger& trigger) {
        trigger.OnTriggerStateChanged.Add([this](const Core::Tutorial::Trigger& changed) { States.push_back(changed.IsCompleted()); });
        trigger.Subscribe({});
    }
    static std::shared_ptr<TransformFind> At(const std::string& path) {
        auto finder = std::make_shared<TransformFind>();
        finder->Path = path;
        return finder;
    }
};

}

TEST_F(WatchingTest, FindsThingsByTheirPaths) {
    GameObject* board = Screen->Find("Board");
    const auto cards = board->Children();
    struct Case {
        std::string Path, Component;
        std::optional<int> Index;
        const GameObject* Found;
    };
    // A search by name passes over the first Card, which is inactive, and gives the second. A
    // search for a component does look into inactive things, so Button without an index gives the
    // key of the first card. Indexes count from 0: 2 is the third key and 3 finds nothing.
    const Case cases[] = {
        {"Screen/Board", "", {}, board},
        {"Screen/Card", "", {}, cards[1]},
        {"Screen/New/..", "", {}, cards[1]},
        {"Screen/Board", "Button", {}, cards[0]->Children()[0]},
        {"Screen/Board", "Button", 2, cards[2]->Children()[0]},
        {"Screen/Board", "Button", 3, nullptr},
        {"Screen/Board", "Nothing", {}, nullptr},
        {"Screen/Nobody", "", {}, nullptr},
        {"Board", "", {}, board},
        {"Card", "", {}, nullptr},
        {"", "", {}, nullptr},
    };
    for (const Case& one : cases) {
        const auto finder = At(one.Path);
        finder->Component = one.Component;
        finder->HasSearchIndex = one.Index.has_value();
        finder->Index = one.Index.value_or(0);
        EXPECT_EQ(finder->Find(), one.Found) << finder->ToString();
    }
    const auto below = At("Screen/New");
    // The inner search starts from what the outer one found: from New one step up, which is the
    // second card.
    below->SubObject = At("..");
    EXPECT_EQ(below->Find(), cards[1]);
}

TEST_F(WatchingTest, SeesThingsComeAndGo) {
    ObjectSearchTrigger trigger;
    trigger.ObjectSearch = At("Screen/Lamp");
    Follow(trigger);
    Wait(2);
    EXPECT_THAT(States, ElementsAre());
    GameObject* lamp = GameObject::Create("Lamp", Screen);
    // Switched off before a frame has passed, so the trigger has no chance to see it active. A
    // thing that exists but is inactive counts as absent.
    lamp->SetActive(false);
    Wait(2);
    EXPECT_THAT(States, ElementsAre());
    lamp->SetActive(true);
    Wait(0.1f);
    EXPECT_THAT(States, ElementsAre(true));
    lamp->SetActive(false);
    Wait(2);
    // It was already reported as gone when it was switched off. Destroying it must not add a
    // second false.
    lamp->Destroy();
    Wait(0.1f);
    EXPECT_THAT(States, ElementsAre(true, false));
    // Nothing more is told afterwards.
    GameObject::Create("Lamp", Screen);
    trigger.Unsubscribe();
    Wait(2);
    EXPECT_THAT(States, ElementsAre(true, false));
}

TEST_F(WatchingTest, KnowsWhichKeysWork) {
    auto* button = Screen->Find("Board")->Children()[1]->Find("Take")->GetComponent<Button>();
    button->SetInteractable(false);
    WaitInteractableTrigger trigger;
    // All three cards have a Take. The way through New and up again picks the one in the second
    // card, whose button is the one switched off above.
    trigger.ObjectSearch = At("Screen/New/../Take");
    Follow(trigger);
    Wait(2);
    EXPECT_THAT(States, ElementsAre());
    button->SetInteractable(true);
    Wait(0.1f);
    EXPECT_THAT(States, ElementsAre(true));
}

TEST_F(WatchingTest, KnowsWhichWindowsAreOpen) {
    Layout::SetFolder(Home / "assets/layouts");
    ActivePanelTrigger open, closed;
    open.Alias = closed.Alias = "ConfirmPanel";
    closed.State = false;
    // No panel is open yet, so the trigger that waits for a closed one is completed as soon as it
    // subscribes.
    Follow(closed);
    EXPECT_THAT(States, ElementsAre(true));
    GameObject* window = PrefabsService::OpenUI("ConfirmPanel", PrefabType::Global);
    // Checked without a wait: opening is reported at once, while the closing further down is given
    // a moment.
    EXPECT_THAT(States, ElementsAre(true, false));
    Follow(open);
    EXPECT_THAT(States, ElementsAre(true, false, true));
    window->Destroy();
    Wait(0.1f);
    // Whether it is closed changes; that it was open stays.
    EXPECT_THAT(States, ElementsAre(true, false, true, true));
    EXPECT_TRUE(open.IsCompleted());
}

TEST_F(WatchingTest, WaitsForItsTime) {
    DelayTrigger trigger;
    trigger.Delay = 3;
    Follow(trigger);
    // The two waits enclose the delay of 3 seconds: nothing at 2.9, completed at 3.1.
    Wait(2.9f);
    EXPECT_THAT(States, ElementsAre());
    Wait(0.2f);
    EXPECT_THAT(States, ElementsAre(true));
}
