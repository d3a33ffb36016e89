/*
 * Checks the life of objects and components through what they report. Each Speaker appends its
 * object's name and the callback it received to Said, and Frame advances the clock, updates the
 * world, buries what was destroyed and hands back the collected words. The order of that list is
 * what most tests compare. Others follow routines, changes of scene and the geometry of nested
 * transforms. The world and Said are shared between tests, so the fixture empties both.
 */
#include "engine/objects/World.h"

#include "engine/time/Clock.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

std::vector<std::string> Said;

class Speaker : public Component {
public:
    std::function<void()> Starting, Late;

protected:
    void OnCreate() override { Say("create"); }
    void OnEnable() override { Say("enable"); }
    void OnStart() override {
        Say("start");
        if (Starting) Starting();
    }
    void OnUpdate() override { Say("update"); }
    void OnLateUpdate() override {
        // Taken out before it is called, so it runs once and not in each later frame.
        if (const auto call = std::exchange(Late, {})) call();
    }
    void OnDisable() override { Say("disable"); }
    void OnDestroy() override { Say("destroy"); }

private:
    void Say(const std::string& what) { Said.push_back(Object()->Name + " " + what); }
};

struct GameObjectTest : testing::Test {
    GameObjectTest() {
        Clock::Reset(0);
        // Drops anything speakers said while the world of the previous test was cleared.
        Said.clear();
    }
    ~GameObjectTest() override { World::Clear(); }

    static std::vector<std::string> Frame() {
        Clock::Advance(0.1);
        World::Update();
        World::Bury();
        // Gives back all that was said since the last emptying, so words from before the frame,
        // such as those caused by SetActive, come first.
        return std::exchange(Said, {});
    }
};

using Calls = std::vector<std::string>;

}

TEST_F(GameObjectTest, ComponentsHearOfTheirLifeInOrder) {
    GameObject* parent = GameObject::Create("parent");
    parent->SetActive(false);
    GameObject* child = GameObject::Create("child", parent);
    parent->AddComponent<Speaker>();
    child->AddComponent<Speaker>();
    // Below an inactive parent not even OnCreate has been called yet.
    EXPECT_EQ(Frame(), Calls{});
    parent->SetActive(true);
    // Both are created before either is enabled, the parent first each time.
    EXPECT_EQ(std::exchange(Said, {}), (Calls{"parent create", "child create", "parent enable", "child enable"}));
    EXPECT_EQ(Frame(), (Calls{"parent start", "child start", "parent update", "child update"}));
    child->SetActive(false);
    EXPECT_EQ(Frame(), (Calls{"child disable", "parent update"}));
    parent->Destroy();
    // The child was already disabled and isn't told so again; its destruction follows the
    // parent's.
    EXPECT_EQ(Frame(), (Calls{"parent disable", "parent destroy", "child destroy"}));
}

TEST_F(GameObjectTest, ADestroyedObjectCountsForNobodyAtOnce) {
    GameObject* parent = GameObject::Create("parent");
    Ref<GameObject> child = GameObject::Create("child", parent);
    const Ref<Speaker> speaker = child->AddComponent<Speaker>();
    child->Destroy();
    EXPECT_FALSE(child || speaker);
    EXPECT_TRUE(parent->Children().empty());
    EXPECT_EQ(parent->Find("child"), nullptr);
    // OnDestroy can still read the object's name, although each Ref to it already reads as empty.
    EXPECT_EQ(Frame(), (Calls{"child create", "child enable", "child disable", "child destroy"}));
}

TEST_F(GameObjectTest, WhatOpensInAFrameIsStartedInIt) {
    Speaker* opener = GameObject::Create("opener")->AddComponent<Speaker>();
    opener->Starting = [] { GameObject::Create("opened")->AddComponent<Speaker>(); };
    // Runs in the late update, yet the speaker it creates must still hear its start within the
    // same Frame.
    opener->Late = [] { GameObject::Create("opened late")->AddComponent<Speaker>(); };
    const Calls calls = Frame();
    for (const char* started : {"opened start", "opened late start"}) EXPECT_TRUE(std::ranges::find(calls, started) != calls.end());
}

TEST_F(GameObjectTest, WhoLeavesWhileAllAreSwitchedOnTakesNobodyWithHim) {
    // As a service does that finds another of its kind.
    class Leaver : public Component {
    public:
        bool LeavesAtOnce = true;

    protected:
        void OnCreate() override {
            if (LeavesAtOnce) Object()->Destroy();
        }
        void OnEnable() override { Object()->Destroy(); }
    };
    GameObject* parent = GameObject::Create("parent");
    parent->SetActive(false);
    GameObject::Create("first leaver", parent)->AddComponent<Leaver>();
    GameObject::Create("next", parent)->AddComponent<Speaker>();
    // Setting this after AddComponent is early enough, because OnCreate waits until the parent is
    // active. The first leaver goes during creation and this one during enabling, so both passes
    // lose an object while they run.
    GameObject::Create("second leaver", parent)->AddComponent<Leaver>()->LeavesAtOnce = false;
    GameObject::Create("last", parent)->AddComponent<Speaker>();
    parent->SetActive(true);
    EXPECT_EQ(Frame(), (Calls{"next create", "last create", "next enable", "last enable", "next start", "last start", "next update",
                              "last update"}));
}

TEST_F(GameObjectTest, ARoutineStartsWithItsComponentAndNotWithoutIt) {
    // A local class can't use the automatic variables of the function around it, so this is
    // static, and set to 0 separately in case the test is repeated.
    static int steps;
    steps = 0;
    class Walker : public Component {
    public:
        static Routine Walk() {
            // The count grows only after the wait, so it tells how many frames have woken the
            // routine.
            for (;; steps++) co_await NextFrame();
        }

    protected:
        void OnCreate() override { StartRoutine(Walk()); }
    };
    auto* walker = GameObject::Create("walker")->AddComponent<Walker>();
    Frame();
    EXPECT_EQ(steps, 1);
    walker->SetEnabled(false);
    EXPECT_FALSE(walker->StartRoutine(Walker::Walk()).IsRunning());
    Frame();
    // Still 1, as switching the component off also halts the routine that was under way.
    EXPECT_EQ(steps, 1);
}

TEST_F(GameObjectTest, AChangeOfSceneKeepsWhatAsksForIt) {
    World::BeginScene("One");
    const Ref<GameObject> passing = GameObject::Create("passing");
    const Ref<GameObject> kept = GameObject::Create("kept");
    kept->KeepAcrossScenes();
    World::BeginScene("Two");
    EXPECT_FALSE(passing);
    EXPECT_TRUE(kept && kept->IsActive());
    EXPECT_EQ(World::SceneName(), "Two");
}

TEST_F(GameObjectTest, PlacesFollowAnchorsPivotScaleAndTurn) {
    World::SetSize({1000, 500});
    GameObject* window = GameObject::Create("window");
    window->Transform.SetAnchors({0, 0}, {1, 1});
    window->Transform.SetSizeDelta({-200, -100});
    // Stretched over the whole 1000 by 500 and then 200 and 100 smaller, the window is 800 by 400
    // around the middle, which leaves 100 and 50 at the edges.
    EXPECT_EQ(window->Transform.LocalRect(), (Rect{100, 50, 800, 400}));
    GameObject* key = GameObject::Create("key", window);
    key->Transform.SetAnchors({1, 1}, {1, 1});
    key->Transform.SetSizeDelta({100, 50});
    key->Transform.SetPosition({-50, -25});
    // The window's far corner is at (900, 450), so the key's middle is at (850, 425) and its
    // corner half its size before that.
    EXPECT_EQ(key->Transform.RootRect(), (Rect{800, 400, 100, 50}));
    window->Transform.SetScale({0.5f, 0.5f});
    // The window shrinks around its middle (500, 250): 500 + (800 - 500) / 2 = 650 and 250 + (400
    // - 250) / 2 = 325.
    EXPECT_EQ(key->Transform.RootRect(), (Rect{650, 325, 50, 25}));
    window->Transform.SetScale({1, 1});
    key->Transform.SetRotation(90);
    // Turned by 90 degrees around its middle at X 850, the key is 50 wide and so begins at 825.
    const Rect turned = key->Transform.RootRect();
    EXPECT_NEAR(turned.X, 825, 0.01);
    EXPECT_NEAR(turned.Width, 50, 0.01);
    // Moving to another parent may keep all this on screen.
    window->Transform.SetScale({2, 2});
    window->Transform.SetRotation(30);
    const Rect before = key->Transform.RootRect();
    key->SetParent(World::SceneRoot(), true);
    const Rect after = key->Transform.RootRect();
    for (const auto part : {&Rect::X, &Rect::Y, &Rect::Width, &Rect::Height}) EXPECT_NEAR(after.*part, before.*part, 0.01);
    // Without the window's 30 degrees above it, the key has to carry them itself, on top of its
    // own 90.
    EXPECT_NEAR(key->Transform.Rotation(), 120, 0.01);
}
