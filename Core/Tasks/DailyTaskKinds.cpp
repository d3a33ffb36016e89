#include "Core/Tasks/DailyTaskKinds.h"

#include "Core/DarkMarket/DarkMarketManager.h"
#include "Core/FlowGame/FlowGameManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/Mining/MiningManager.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Outside.h"
#include "Core/Session/UserService.h"
#include "Core/Shop/ShopManager.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Tasks/CommonTasksManager.h"
#include "Core/Tasks/DailyActivitiesData.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::DailyTasks::Tasks::Common {

namespace {

// Most of the basic ones cost no more.
constexpr double PriceOfAPart = 1500;

}

DailyTaskBase::Slot& DailyTaskBase::SlotOf(UserSystem::User& user, UserSystem::TaskPeriodType period) {
    UserSystem::DailyActivitiesData& activities = *user.DailyActivitiesData;
    return period == UserSystem::TaskPeriodType::Daily ? activities.DailyCommonTasks : activities.WeeklyCommonTasks;
}

void BuyShopItem::OnSubscribe() { CountEach(UserService::Managers().ShopManager->OnBuyItem); }
void CompleteOrders::OnSubscribe() { CountEach(User().OrdersData2->OnOrderCollect); }
void DailyTasksCollected::OnSubscribe() { CountEach(CommonDailyTasksManager::OnAnyCommonTaskCollected); }
void DarkMarketPCSell::OnSubscribe() { CountEach(UserService::Managers().DarkMarketManager->OnPcSell); }
void LootBoxOpen::OnSubscribe() { CountEach(Managers::LootBoxesManager::LootBoxOpened); }
void MiningCollect::OnSubscribe() { CountEach(UserService::Managers().MiningManager->OnMiningCollected); }
void PlayFlowGame::OnSubscribe() { CountEach(FlowGame::FlowGameManager::OnGameEnd); }
void WatchAds::OnSubscribe() { CountEach(Outside::OnAdWatched); }
void WinInFlowGame::OnSubscribe() { CountEach(FlowGame::FlowGameManager::OnGameWin); }

bool BuyShopItem::IsPossible(UserSystem::User& user) const { return user.Wallet->SOFT >= PriceOfAPart; }

bool DarkMarketPCSell::IsPossible(UserSystem::User& user) const {
    return std::ranges::any_of(user.Inventory->Computers, [](const auto& pc) { return pc && pc->CanSellOrDisassemble(); }) ||
           std::ranges::any_of(user.DarkMarketInfo->Slots, [](const auto& slot) { return slot->ItemInfo.Computer() != nullptr; });
}

bool MiningCollect::IsPossible(UserSystem::User& user) const {
    return std::ranges::any_of(user.MiningData->Places, [](const auto& place) { return place->Mining.IsWorking(); });
}

bool SpendCurrency::IsPossible(UserSystem::User& user) const { return user.Wallet->HasEnough(CurrencyTransaction); }

// The day on which it counted last stands beside its value, so that each day counts once, however often the game is started.
void DailyLogin::OnSubscribe() {
    double& countedDay = Progression(User())[ProgressKey() + "_day"];
    const auto today = static_cast<double>(User().Statistics->Calendar.LatestDay().Ticks() / TimeSpan::TicksPerDay);
    if (std::exchange(countedDay, today) != today) AddProgress(1);
}

void StarsCollected::OnSubscribe() {
    User().Wallet->Get(NameOf(UserSystem::CurrencyType::STAR)).OnValueChanged.Add(Attached(), [this](float old, float now) {
        if (now > old) AddProgress(now - old);
    });
}

std::string SpendCurrency::ProgressKey() const { return "spend_" + Engine::Text::Lower(CurrencyTransaction.CurrencyName) + "_currency"; }

TaskBase::Text SpendCurrency::GetTranslationKey() const {
    return {"DAILY_TASK/task_" + ProgressKey(), {Readable(CurrencyTransaction.Amount)}};
}

void SpendCurrency::OnSubscribe() {
    User().Wallet->Get(CurrencyTransaction.CurrencyName).OnValueChanged.Add(Attached(), [this](float old, float now) {
        if (now < old) AddProgress(old - now);
    });
}

}
