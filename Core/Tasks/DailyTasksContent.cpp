#include "Core/Tasks/DailyTasksContent.h"

#include "Core/Rewards/ItemRewards.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Tasks/ComputerTaskKinds.h"

namespace Wirecat::Core::DailyTasks {

using namespace Tasks::Common;
using namespace Tasks::Common::ComputerTasks;
using Databases::ItemCategory;
using RewardsSystem::CurrencyReward;
using RewardsSystem::LootBoxReward;
using UserSystem::CurrencyTransaction;
using UserSystem::CurrencyType;
using UserSystem::LootBoxType;

namespace {

// What each of the drawn ones brings. A day's points are enough for its last reward even if one of these is left undone.
constexpr int DrawnPoints = 25;

template <class Kind> std::shared_ptr<DailyTaskBase> Do(int count, int points = DrawnPoints) {
    const auto task = std::make_shared<Kind>();
    task->Count = count;
    task->Points = points;
    return task;
}

std::shared_ptr<DailyTaskBase> Insert(ItemCategory category) {
    const auto task = std::make_shared<InsertComputerItem>();
    task->Count = 1;
    task->Points = DrawnPoints;
    task->ItemCategory = category;
    return task;
}

std::shared_ptr<DailyTaskBase> Spend(CurrencyType currency, float amount) {
    const auto task = std::make_shared<SpendCurrency>();
    task->CurrencyTransaction = {currency, amount};
    task->Points = DrawnPoints;
    return task;
}

RewardPerPoint For(int points, const char* period, std::shared_ptr<RewardsSystem::Reward> reward) {
    return {Format("{0}_{1}", period, points), points, std::move(reward)};
}

std::shared_ptr<RewardsSystem::Reward> Money(CurrencyType currency, float amount) {
    return std::make_shared<CurrencyReward>(CurrencyTransaction(currency, amount));
}

// Whoever has done all quests still rises in level, and finds new parts in the shop.
std::shared_ptr<RewardsSystem::Reward> Reputation(int amount) { return std::make_shared<RewardsSystem::ReputationReward>(amount); }

std::shared_ptr<RewardsSystem::Reward> Chest(LootBoxType type) { return std::make_shared<LootBoxReward>(type, 1); }

// Some work at a computer, and something else.
std::vector<RandomTasksGroup> RandomTasks() {
    return {{{Insert(ItemCategory::CPU), Insert(ItemCategory::RAM), Insert(ItemCategory::GPU), Do<InsertComputerItemHDD>(1),
              Do<InsertComputerItemSSD>(1), Do<SoftwareCleanViruses>(1), Do<SoftwareInstallGame>(1), Do<SoftwareInstallOS>(1),
              Do<SoftwareInstallProgram>(1), Do<SoftwareUpdateDrivers>(1)},
             2},
            {{Do<BuyShopItem>(1), Do<DarkMarketPCSell>(1), Do<LootBoxOpen>(1), Do<MiningCollect>(1), Do<StarsCollected>(20),
              Do<WinInFlowGame>(2), Spend(CurrencyType::SOFT, 500)},
             1}};
}

}

TasksContent ContentOfDay() {
    using enum CurrencyType;
    return {{Do<DailyLogin>(1, 10), Do<CompleteOrders>(1, 30), Do<PlayFlowGame>(2, 20)},
            RandomTasks(),
            {For(20, "day", Money(SOFT, 150)), For(40, "day", Reputation(10)), For(60, "day", Money(SOFT, 350)),
             For(80, "day", Money(HARD, 3)), For(100, "day", Chest(LootBoxType::Basic))}};
}

TasksContent ContentOfWeek() {
    using enum CurrencyType;
    return {{Do<DailyLogin>(4, 40), Do<CompleteOrders>(6, 50), Do<DailyTasksCollected>(15, 50), Do<WinInFlowGame>(8, 40),
             Do<LootBoxOpen>(4, 40)},
            RandomTasks(),
            {For(60, "week", Money(SOFT, 1000)), For(120, "week", Reputation(40)), For(180, "week", Money(HARD, 8)),
             For(240, "week", Chest(LootBoxType::Common))}};
}

}
