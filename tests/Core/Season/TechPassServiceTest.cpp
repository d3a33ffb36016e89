/*
 * Puts a list of seasons where the service looks for the one shipped with the game, starts the
 * service on a game object and waits until it has either a manager or a crash to report. The path
 * and the user instance are static, so the fixture sets them before anything runs, and clears the
 * instance only after Stop.
 */
#include "Core/Season/TechPassService.h"

#include "Core/Costs/RegisterTypes.h"
#include "Core/PlayerTest.h"
#include "Core/Rewards/RegisterTypes.h"
#include "engine/storage/Files.h"

using namespace Wirecat;
using namespace Wirecat::TechPass;

namespace {

// A player without a network.
struct TechPassServiceTest : PlayerTest {
    TechPassServiceTest() {
        Core::CostSystem::RegisterTypes(), Core::RewardsSystem::RegisterTypes();
        Core::UserSystem::User::SetInstance(User);
        TechPassService::ShippedFile = Folder / "tech_pass.json";
    }
    ~TechPassServiceTest() override {
        Stop();
        Core::UserSystem::User::SetInstance(nullptr);
    }
    void Run() {
        GameObject::Create("Season")->AddComponent<TechPassService>();
        EXPECT_TRUE(RunUntil([] { return TechPassService::IsGotCrashed() || TechPassService::Manager(); }));
    }
};

}

TEST_F(TechPassServiceTest, PlaysTheSeasonThatCameWithTheGame) {
    const DateTime now = Clock::UtcNow();
    // Runs from a day ago to a day ahead, so the present lies well inside it.
    Files::Write(TechPassService::ShippedFile, R"([{"id":"own","startDate":")" + (now - TimeSpan::FromDays(1)).ToText() +
                                                   R"(","endDate":")" + (now + TimeSpan::FromDays(1)).ToText() + R"(","steps":[{}]}])");
    Run();
    // Ends the test on failure, since the next line reads through the pointer.
    ASSERT_TRUE(TechPassService::CurrenTechPass());
    EXPECT_EQ(TechPassService::CurrenTechPass()->Id, "own");
}

TEST_F(TechPassServiceTest, DoesWithoutOneWhereNoneCanBeRead) {
    for (const char* file : {"", "[]", "[{\"steps\":3}]"}) {
        // An empty text writes no file at all.
        if (*file) Files::Write(TechPassService::ShippedFile, file);
        Run();
        EXPECT_TRUE(TechPassService::IsGotCrashed()) << file;
        EXPECT_FALSE(TechPassService::CurrenTechPass());
        Restart();
    }
}
