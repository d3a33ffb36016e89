/*
 * Runs the tutorial manager on stages written as JSON and checks which steps show, in what order
 * actions run and what the user's data keeps. The test registers triggers, actions and steps of
 * its own, which note what happens in one shared list. Turning a switch fulfils a trigger and
 * completing an open step moves its stage on; the manager reacts within the call, so no update is
 * needed. A new manager on the same user stands for a restart.
 */
#include "Core/Tutorial/TutorialManager.h"

#include "Core/Locks/Locks.h"
#include "Core/PlayerTest.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Tutorial/ActionKinds.h"
#include "Core/Tutorial/RegisterTypes.h"
#include "Core/Tutorial/TutorialData.h"
#include "engine/data/Types.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Tutorial;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// What happened, in its order.
std::vector<std::string> Told;

// Something that the test switches on and off, by its name.
struct Switch : FollowingTrigger {
    // Shared by all switches and kept outside them, so a state can be set before a trigger exists
    // that follows it.
    static inline std::map<std::string, bool> States;
    static inline Event<> OnChange;
    std::string Name;

    static void Set(const std::string& name, bool state) {
        States[name] = state;
        // The event carries no name: each listening switch looks up its own state again, changed
        // or not.
        OnChange();
    }
    static void Members(auto& type) { type.Field("name", &Switch::Name); }

private:
    void Follow() override {
        OnChange.Add(Attached(), [this] { InvokeStateChanged(States[Name]); });
        // Tells the state at the start. Without it, a switch turned on earlier would go unnoticed
        // until the next change. A name that was never set reads as false.
        InvokeStateChanged(States[Name]);
    }
};

struct Say : Tutorial::Action {
    std::string Words;

    void Execute() const override { Told.push_back(Words); }
    static void Members(auto& type) { type.Field("words", &Say::Words); }
};

struct Shown : TutorialStep {
    // The steps on show, in the order they appeared. The pointers own nothing; a step takes itself
    // out when it despawns.
    static inline std::vector<Shown*> Open;

private:
    void Spawn() override {
        Told.push_back("show " + Id);
        Open.push_back(this);
    }
    void Despawn() override { std::erase(Open, this); }
};

struct Passing : TutorialStep {
    // Completes while it is still being spawned, the case of a step that is over before its stage
    // has finished starting.
    void Spawn() override { ForceComplete(); }
};

struct TutorialTest : PlayerTest {
    TutorialStagesDb Stages;
    std::unique_ptr<TutorialManager> Manager;

    TutorialTest() {
        // A static local, so the kinds are registered once, although the fixture is built anew for
        // each test.
        static const bool isRegistered = [] {
            Tutorial::RegisterTypes();
            Types::RegisterByName<Trigger, Switch>();
            Types::RegisterByName<Tutorial::Action, Say>();
            Types::RegisterByName<TutorialStep, Shown, Passing>();
            return true;
        }();
        EXPECT_TRUE(isRegistered);
        // Some actions are executed without being handed a user, so they need the global one.
        UserSystem::User::SetInstance(User);
        Told.clear();
        Switch::States.clear();
    }
    ~TutorialTest() override {
        // The manager goes first, as its end must close the steps still open. The user is taken
        // away after that.
        Manager.reset();
        EXPECT_THAT(Shown::Open, IsEmpty());
        UserSystem::User::SetInstance(nullptr);
    }

    // A new start of the game.
    void Begin(const std::string& stages = {}) {
        // The old manager is gone before the stages are replaced. With no text the stages stay as
        // they were, and with them the user's data, which makes a restart.
        Manager.reset();
        if (!stages.empty()) {
            Stages = {};
            FromJson(R"({"stages":[)" + stages + "]}", Stages, ThrowJsonError);
        }
        Manager = std::make_unique<TutorialManager>(Stages, TriggerContext{.User = User});
        // Added before the manager listens, since a step can complete within ListenForTriggers().
        Manager->OnStepCompleted.Add([](const TutorialStep& step) { Told.push_back("done " + step.Id); });
        Manager->ListenForTriggers();
    }
    static void Do(const std::string& step) {
        const auto found = std::ranges::find(Shown::Open, step, &Shown::Id);
        // A failure here leaves this function, not the test that called it.
        ASSERT_NE(found, Shown::Open.end()) << step;
        (*found)->InvokeStepCompleted();
    }
    static std::vector<std::string> Showing() {
        std::vector<std::string> ids;
        for (const Shown* step : Shown::Open) ids.push_back(step->Id);
        return ids;
    }
};

std::string On(const std::string& name) { return R"({"$t":"Switch","name":")" + name + R"("})"; }
// The additional fields are pasted right behind the id, so they must begin with a comma.
std::string Step(const std::string& id, const std::string& more = "", const std::string& kind = "Shown") {
    return R"({"$t":")" + kind + R"(","_uniqueIndex":")" + id + '"' + more + "}";
}

}

TEST_F(TutorialTest, LeadsThroughAStageAndGoesOnAfterARestartWhereThePlayerWas) {
    // Steps a and b have no trigger and show together when the door opens; c waits until a is
    // completed.
    Begin(R"({"id":"first","name":"First","triggers":{"triggers":[)" + On("door") + R"(]},
              "startActions":[{"$t":"Say","words":"hello"}],"completeActions":[{"$t":"Say","words":"bye"}],"steps":[)" +
          Step("a", R"(,"_onShow":[{"$t":"Say","words":"look"}],"_onComplete":[{"$t":"Say","words":"well done"}])") + "," + Step("b") +
          "," + Step("c", R"(,"_triggersProcessor":{"triggers":[{"$t":"StepCompletedTrigger","_stageId":"first","_stepId":"a"}]})") + "]}");
    EXPECT_FALSE(Manager->IsAnyStageRunning());
    Switch::Set("door", true);
    EXPECT_TRUE(Manager->IsAnyStageRunning());
    Do("a");
    // A step's own actions come before its "show" and its "done", and what waits for it follows
    // last.
    EXPECT_THAT(Told, ElementsAre("hello", "look", "show a", "show b", "well done", "done a", "show c"));
    Told.clear();
    Begin();
    // The start actions run again in a stage that is not finished. Step a is on record, so it
    // stays away and fulfils the trigger of c at once.
    EXPECT_THAT(Told, ElementsAre("hello", "show b", "show c"));
    Do("c");
    EXPECT_TRUE(Manager->IsAnyStageRunning());
    Do("b");
    EXPECT_FALSE(Manager->IsAnyStageRunning());
    EXPECT_EQ(Told.back(), "bye");
    // The steps are saved in the order of their completion, so c stands before b.
    EXPECT_EQ(
        ToJson(*User->TutorialData),
        R"({"stages":[{"id":"first","name":"First","isCompleted":true,"steps":[{"id":"a","name":""},{"id":"c","name":""},{"id":"b","name":""}]}]})");
    Told.clear();
    Begin();
    EXPECT_THAT(Told, IsEmpty());
}

TEST_F(TutorialTest, NeverKeepsAStageRunningInWhichNothingIsLeft) {
    // One ends within its own start, another had all its steps recorded, but not itself.
    Begin(R"({"id":"short","steps":[)" + Step("a", "", "Passing") + R"(]},{"id":"lost","triggers":{"triggers":[)" + On("door") +
          R"(]},"steps":[)" + Step("b") + "]}");
    // With no trigger, the stage starts and ends inside Begin().
    EXPECT_TRUE(Manager->IsStageCompleted("short"));
    EXPECT_FALSE(Manager->IsAnyStageRunning());
    // Written while the manager is already running: it has to look at the user's data when the
    // door opens, and finds nothing left to show.
    User->TutorialData->Stages.push_back({.Id = "lost", .Steps = {{"b", ""}}});
    Switch::Set("door", true);
    EXPECT_TRUE(Manager->IsStageCompleted("lost"));
    EXPECT_FALSE(Manager->IsAnyStageRunning());
}

TEST_F(TutorialTest, TakesAsDoneWhatThePlayerDoesUnasked) {
    // Both steps are done once "open" is set. The second was not shown, since "never" stays off,
    // but it counts all the same, and so the stage can end.
    Begin(R"({"id":"s","steps":[)" + Step("shown", R"(,"_doneWhen":{"triggers":[)" + On("open") + "]}") + "," +
          Step("later", R"(,"_triggersProcessor":{"triggers":[)" + On("never") + R"(]},"_doneWhen":{"triggers":[)" + On("open") + "]}") +
          "]}");
    EXPECT_THAT(Showing(), ElementsAre("shown"));
    Switch::Set("open", true);
    EXPECT_THAT(Showing(), IsEmpty());
    EXPECT_TRUE(Manager->IsStageCompleted("s"));
}

TEST_F(TutorialTest, CompletesStepsFromOutside) {
    Begin(R"({"id":"s","steps":[)" + Step("a", R"(,"_canBeSaved":false,"_onComplete":[{"$t":"Say","words":"no"}])") + "," + Step("b") +
          "]}");
    const auto before = Told;
    Manager->SetStepCompleted("s", "a");
    EXPECT_THAT(Showing(), ElementsAre("b"));
    // Completing from outside closes the step but runs neither its actions nor OnStepCompleted, or
    // "no" and "done a" would be in the list.
    EXPECT_EQ(Told, before);
    EXPECT_TRUE(Manager->IsStepCompleted("s", "a"));
    // An unknown step or stage is passed over and changes nothing.
    Manager->SetStepCompleted("s", "nothing");
    Manager->SetStepCompleted("nowhere", "a");
    EXPECT_FALSE(Manager->IsStageCompleted("s"));
    Manager->CompleteAllStagesWithActions();
    EXPECT_TRUE(Manager->IsStageCompleted("s"));
}

TEST_F(TutorialTest, EndsAStageOnlyOnce) {
    Begin(R"({"id":"s","completeActions":[{"$t":"Say","words":"a present"}],"steps":[)" + Step("a") + "]}");
    Do("a");
    EXPECT_EQ(std::ranges::count(Told, "a present"), 1);
    Begin();
    // The stage is already on record as completed. The list was not cleared at the restart, so the
    // count covers both runs.
    Manager->SetStepCompleted("s", "a");
    EXPECT_EQ(std::ranges::count(Told, "a present"), 1);
}

TEST_F(TutorialTest, ForgetsAStepThatIsNotToBeSaved) {
    Begin(R"({"id":"s","steps":[)" + Step("a", R"(,"_canBeSaved":false)") + "," + Step("b") + "]}");
    Do("a");
    // Within one run the step stays done; it is the restart that brings it back.
    EXPECT_THAT(Showing(), ElementsAre("b"));
    Begin();
    EXPECT_THAT(Showing(), ElementsAre("a", "b"));
}

TEST_F(TutorialTest, LooksAtEachConditionOnlyWhileThoseBeforeItHold) {
    Begin(R"({"id":"s","triggers":{"triggers":[)" + On("one") + "," + On("two") + "," + On("three") + R"(]},"steps":[)" + Step("a") + "]}");
    // The third is on before its turn comes. When the second turns on last, all three hold and the
    // stage starts.
    Switch::Set("three", true);
    Switch::Set("one", true);
    Switch::Set("two", true);
    EXPECT_THAT(Showing(), ElementsAre("a"));
    User->TutorialData->Stages.clear();
    // Set directly, without the event, as the next manager reads the states when it starts.
    Switch::States = {{"one", true}, {"two", true}};
    Begin();
    // Going back to the first leaves the second as it was; the third still has its turn.
    Switch::Set("one", false);
    Switch::Set("one", true);
    EXPECT_THAT(Showing(), IsEmpty());
    Switch::Set("three", true);
    EXPECT_THAT(Showing(), ElementsAre("a"));
}

TEST_F(TutorialTest, ClosesAndOpensPartsOfTheGameAndMarksItsEnd) {
    SystemsLockState locks;
    locks.Systems = {"shop", "city", "cellar"};
    // True locks and false unlocks. The shop is closed, the city, locked just below, is opened
    // again, and the cellar, for which there is no state, stays open.
    locks.States = {true, false};
    User->UnlockedSystemsData->Lock("city");
    locks.Execute();
    EXPECT_FALSE(User->UnlockedSystemsData->IsUnlocked("shop"));
    EXPECT_TRUE(User->UnlockedSystemsData->IsUnlocked("city"));
    EXPECT_TRUE(User->UnlockedSystemsData->IsUnlocked("cellar"));
    Begin();
    User->Statistics->Sessions = 5;
    int finished = 0;
    MainTutorialCompleted::OnTutorialFinished.Add(Manager.get(), [&] { finished++; });
    // Asked once beforehand, so that an earlier save is not taken for the action's own.
    WasSaved();
    MainTutorialCompleted().Execute();
    // The number noted is one less than the 5 sessions counted.
    EXPECT_EQ(User->Statistics->TutorialSessionCompleted, 4);
    EXPECT_EQ(finished, 1);
    EXPECT_TRUE(WasSaved());
}
