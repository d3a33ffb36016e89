/*
 * Checks which instance of a service survives a change of scene, what remains of one that has
 * crashed, and how a loader reports to those who wait. Radio counts its executions, and Archive
 * keeps its loader so that the test can finish the loading by hand.
 */
#include "foundation/services/LoadableService.h"

#include <gmock/gmock.h>

using namespace Wirecat;

namespace {

struct Radio : QUELVOAPI::Service::SingletonService<Radio, CBehaviour> {
    // The count is static and outlives each Radio, so the fixture sets it back to 0.
    static inline int Executed = 0;
    void Execute() override { Executed++; }
};

struct Archive : LoadableService<Archive> {
    std::shared_ptr<ServiceLoader> Loader;
    void Execute() override {}
    void OnServiceLoad(const std::shared_ptr<ServiceLoader>& loader) override {
        loader->Start();
        loader->Progress(0.5f);
        Loader = loader;
    }
};

struct Services : testing::Test {
    Services() { Radio::Executed = 0; }
    ~Services() override { World::Clear(); }

    // The returned Ref turns empty when its Radio has been destroyed, which is how the tests see
    // that a newcomer was turned away.
    static Ref<Radio> Enter(const std::string& scene, bool restarts = true) {
        World::BeginScene(scene);
        auto* radio = GameObject::Create("Radio")->AddComponent<Radio>();
        radio->RestartServiceOnLoad = restarts;
        World::Update();
        return radio;
    }
};

}

TEST_F(Services, AreReplacedOnlyWhereASessionBegins) {
    const Ref<Radio> first = Enter("Base");
    EXPECT_THAT(first->Object()->Name, testing::MatchesRegex("Radio\\$[0-9]+"));
    EXPECT_FALSE(Enter("MainNew"));
    EXPECT_FALSE(Enter("Loading", false));
    EXPECT_EQ(Radio::GetInstance(), first.Get());
    EXPECT_EQ(Radio::Executed, 1);

    // Loading with the restart flag set replaces the old service; MainNew, or Loading without the
    // flag, keeps it.
    const Ref<Radio> second = Enter("Loading");
    EXPECT_FALSE(first);
    EXPECT_EQ(Radio::GetInstance(), second.Get());
    EXPECT_EQ(Radio::Executed, 2);
}

TEST_F(Services, AreNoLongerGivenOutOnceTheyHaveCrashed) {
    const Ref<Radio> radio = Enter("Base");
    radio->Crash("");
    EXPECT_EQ(Radio::GetInstance(), nullptr);
    EXPECT_TRUE(Radio::IsGotCrashed());
    // The crashed object still exists and stays in Instance, but GetInstance no longer hands it
    // out.
    EXPECT_EQ(Radio::Instance, radio.Get());
    EXPECT_EQ(radio->Object()->Name, "Radio$CRASHED");
    World::Clear();
    EXPECT_FALSE(Radio::IsGotCrashed());
}

TEST_F(Services, TellWhoLoadsThemHowItGoes) {
    auto* archive = GameObject::Create("Archive")->AddComponent<Archive>();
    std::vector<std::string> told;
    const auto tell = [&](std::string what) { return [&told, what] { told.push_back(what); }; };
    const auto loader = archive->Load();
    // A second OnSuccess replaces the first, so "forgotten" must not be told.
    loader->OnSuccess(tell("forgotten")).OnSuccess(tell("loaded")).OnProgress([&](float part) { told.push_back(std::to_string(part)); });
    // Load merely prepares the loader; OnServiceLoad runs on Execute, which leaves time to attach
    // handlers.
    EXPECT_FALSE(archive->Loader);
    loader->Execute();
    EXPECT_THAT(told, testing::ElementsAre("0.500000"));
    archive->Loader->Success();
    EXPECT_EQ(told.back(), "loaded");
    // No failure handler was set on this loader, and failing must do no harm.
    archive->Loader->Fail("Nobody listens");

    archive->Load()->OnFail([&](const std::string& message) { told.push_back(message); }).Execute();
    archive->Loader->Fail("The disk is full");
    EXPECT_EQ(told.back(), "The disk is full");

    archive->Object()->DestroyNow();
    // The loader outlives its service. Running it now must not reach OnServiceLoad, whose progress
    // report would end in FAIL.
    loader->OnProgress([](float) { FAIL(); }).Execute();
}
