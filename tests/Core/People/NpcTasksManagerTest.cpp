/*
 * Checks how tasks given by characters count the player's deeds and pay for them. The manager
 * listens to global game events and to the inventory, and the progress is kept in the user's
 * record, so it outlives the manager. Start replaces the manager while the record stays, which is
 * how the tests imitate a new session.
 */
#include "Core/People/NpcTasksManager.h"

#include "Core/FlowGame/FlowGameManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/People/NpcTasksData.h"
#include "Core/People/RegisterTypes.h"
#include "Core/PlayerTest.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Software/SoftwareBuilder.h"
#include "Core/Wallet/Wallet.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Tasks::NPC;
using namespace Wirecat::Core::Tasks::NPC::Tasks;
using Quests::Characters;
using testing::ElementsAre;

namespace {

// Makes a task of the given kind that is completed after the given number of times and pays 300 of
// the soft currency.
template <class Kind> std::shared_ptr<NpcTaskBase> Ask(Characters who, int level, int times) {
    auto task = std::make_shared<Kind>();
    task->Character = who;
    task->Level = level;
    task->Times = times;
    task->Rewards = {std::make_shared<RewardsSystem::CurrencyReward>(UserSystem::CurrencyTransaction(UserSystem::CurrencyType::SOFT, 300))};
    return task;
}

struct NpcTasksTest : PlayerTest {
    // Optional, so that a test can end the session and have events occur while nobody listens.
    std::optional<NpcTasksManager> People;

    NpcTasksTest() {
        RegisterTypes(), RewardsSystem::RegisterTypes();
        Start();
    }
    void Start() {
        // The former manager goes before its successor comes, so no event is counted by both.
        People.reset();
        People.emplace(Session,
                       std::vector{Ask<WinFlowGame>(Characters::Manuel, 1, 2), Ask<WinFlowGame>(Characters::Manuel, 2, 5),
                                   Ask<ClearViruses>(Characters::Abygale, 1, 1), Ask<ChangeComputerItems>(Characters::Bernard, 1, 3)});
    }
    // Takes the position in the list given to Start: 0 and 1 are Manuel's, 2 is Abygale's and 3 is
    // Bernard's.
    double Value(std::size_t task) const { return People->CurrentValue(People->AllTasks()[task]); }
};

std::shared_ptr<ComputerSystem::Computer> Build(const char* id, std::initializer_list<std::pair<const char*, int>> parts) {
    auto computer = std::make_shared<ComputerSystem::Computer>();
    computer->ID = id;
    for (const auto& [part, slot] : parts) {
        auto item = std::make_shared<ComputerItemReference>();
        item->ID = part;
        item->Slot = slot;
        computer->Items.Add(item);
    }
    return computer;
}

}

TEST_F(NpcTasksTest, CountFromTheFirstDayOnAndPayOnce) {
    FlowGame::FlowGameManager::OnGameWin();
    // Clears the mark of the first win, so that the next check shows the second one was saved too.
    WasSaved();
    FlowGame::FlowGameManager::OnGameWin();
    EXPECT_TRUE(WasSaved());
    Start();
    // Both wins survive the restart and count for the second task as well, although the first
    // isn't collected yet.
    EXPECT_EQ(Value(0), 2);
    EXPECT_EQ(Value(1), 2);
    EXPECT_EQ(*User->NpcTasksData->Progress.Find("npc_win_flow_game_2"), 2);
    EXPECT_TRUE(People->HasUnCollectedReward(Characters::Manuel));
    EXPECT_FALSE(People->HasUnCollectedReward(Characters::Abygale));

    const float before = User->Wallet->SOFT.Value();
    EXPECT_TRUE(People->CollectTaskRewards(People->AllTasks()[0]));
    EXPECT_FALSE(People->CollectTaskRewards(People->AllTasks()[0]));
    EXPECT_FALSE(People->CollectTaskRewards(People->AllTasks()[1]));
    // Needs zero times, but the manager was never given it, so it is refused as unknown.
    EXPECT_FALSE(People->CollectTaskRewards(Ask<ClearViruses>(Characters::Mary, 9, 0)));
    EXPECT_THAT(Refusals->Reasons, ElementsAre("already_collected", "not_completed", "not_found"));
    EXPECT_EQ(User->Wallet->SOFT.Value(), before + 300);
    EXPECT_TRUE(User->NpcTasksData->IsRewardCollected("win_flow_game_1"));
    // The first task is paid and the second stands at 2 of 5, so nothing waits.
    EXPECT_FALSE(People->HasUnCollectedReward(Characters::Manuel));
}

TEST_F(NpcTasksTest, CountPartsThatTookThePlaceOfOthersInTheSameComputer) {
    auto& computers = User->Inventory->Computers;
    computers.ReplaceAll({Build("PC-1", {{"CP-01-a", 0}, {"RM-01-a", 0}, {"GP-01-a", 0}})});
    // The first change replaces the processor and the memory, which makes 2. Afterwards nothing is
    // added: a card is taken out and a module fills an empty slot, then another computer takes the
    // place, then none.
    const std::tuple<std::shared_ptr<ComputerSystem::Computer>, int> changes[] = {
        {Build("PC-1", {{"CP-01-b", 0}, {"RM-02-a", 0}, {"GP-01-a", 0}}), 2},
        {Build("PC-1", {{"CP-01-b", 0}, {"RM-02-a", 0}, {"RM-02-b", 1}}), 2},
        {Build("PC-2", {{"CP-09-c", 0}, {"RM-09-c", 0}}), 2},
        {nullptr, 2},
    };
    for (const auto& [computer, count] : changes) {
        computers.Set(0, computer);
        EXPECT_EQ(Value(3), count);
    }
}

TEST_F(NpcTasksTest, EndWithTheSession) {
    People.reset();
    // Happens between two sessions, so it is counted neither now nor by the next manager.
    ComputerSystem::Software::SoftwareBuilder::OnVirusesCleared();
    Start();
    EXPECT_EQ(Value(2), 0);
    ComputerSystem::Software::SoftwareBuilder::OnVirusesCleared();
    EXPECT_EQ(Value(2), 1);
}
