/*
 * Carries out the tutorial's actions on the signed-in user's record, computers and mining places,
 * and sends its telemetry. Parameters come from the content, so each action copes with entries
 * that match nothing: it skips them, with or without a log entry. Direct edits of the record are
 * wrapped in User::Change.
 */
#include "Core/Tutorial/ActionKinds.h"

#include "Core/Computer/Computer.h"
#include "Core/Locks/Locks.h"
#include "Core/Mining/MiningManager.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/SessionManagers.h"
#include "Core/Session/UserService.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "engine/values/Log.h"
#include "foundation/telemetry/EventLogsAdapter.h"

namespace Wirecat::Core::Tutorial {

using UserSystem::User;

void ApplyRewards::Execute() const {
    RewardsSystem::Reward::List rewards;
    // Null entries in the content's list are dropped, so Apply gets only real rewards.
    std::ranges::copy_if(Rewards, std::back_inserter(rewards), [](const auto& reward) { return reward != nullptr; });
    RewardsSystem::Reward::Apply(rewards, *User::Instance, {.Source = "tutorial_reward"});
}

void MainTutorialCompleted::Execute() const {
    // With Sessions at 3, this stores 2. The event comes after the change, so its handlers find
    // the value written.
    User::Instance->Change([](auto& user) { user.Statistics->TutorialSessionCompleted = user.Statistics->Sessions - 1; });
    OnTutorialFinished();
}

void TutorialStart::Execute() const { EventLogsAdapter::LogTutorial(EventLogsAdapter::TutorialStart); }
void TutorialFinish::Execute() const { EventLogsAdapter::LogTutorial(EventLogsAdapter::TutorialFinish); }
void StepAnalyticLog::Execute() const { EventLogsAdapter::LogTutorial(StepIndex); }

void SystemsLockState::Execute() const {
    User::Instance->Change([this](auto& user) {
        // Systems and states are paired by position, up to the end of the shorter list: with three
        // systems and two states, the third system is left alone.
        for (std::size_t i = 0; i < std::min(Systems.size(), States.size()); ++i) {
            if (States[i])
                user.UnlockedSystemsData->Lock(Systems[i]);
            else
                user.UnlockedSystemsData->Unlock(Systems[i]);
        }
    });
}

void InstallGame::Execute() const {
    const auto computer = UserService::Managers().ComputerManager->GetComputerById(PcId);
    if (!computer) return Log::Error("Dont Find PC " + PcId);
    User::Instance->Change([&](auto&) { computer->SoftwareInfo.InstallApp(GameId); });
}

void RemovePc::Execute() const {
    auto& computers = *UserService::Managers().ComputerManager;
    // A computer that isn't there is passed over without a log entry, unlike in InstallGame.
    if (const auto computer = computers.GetComputerById(PcId)) User::Instance->Change([&](auto&) { computers.Remove(computer); });
}

void MiningSpeedUpAction::Execute() const {
    auto& mining = *UserService::Managers().MiningManager;
    const auto place = mining.GetPlaceById(MiningPlaceId);
    if (!place) return Log::Error("There is no mining place " + MiningPlaceId);
    // The setting is a fraction of the total, not a number out of 100: at 0.5, a total of 8 hours
    // gives 4.
    mining.SpeedUpMining(place, mining.GetMiningInfo(place).Total * SpeedUpPercent);
}

}
