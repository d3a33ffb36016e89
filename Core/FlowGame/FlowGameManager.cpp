#include "Core/FlowGame/FlowGameManager.h"

#include "Core/Wallet/Wallet.h"

namespace Wirecat::Core::FlowGame {

int FlowGameManager::GetCurrentStreak(Difficulty difficulty) const { return _user.FlowGameData->StreakData.GetStreakFor(difficulty); }

const LevelPlayParameters& FlowGameManager::GetStreakConfig(Difficulty difficulty) const {
    return ConfigOf(difficulty).PlayParameters(GetCurrentStreak(difficulty));
}

void FlowGameManager::OnWin(Difficulty difficulty, const RewardsSystem::Reward::List& rewards) {
    _user.Change([&](auto& user) {
        RewardsSystem::Reward::Apply(rewards, user, {.Source = "flow_game"});
        user.FlowGameData->StreakData.SetStreakFor(difficulty, GetCurrentStreak(difficulty) + 1);
    });
    OnGameWin();
    OnGameEnd();
}

void FlowGameManager::OnLose(Difficulty difficulty) {
    _user.Change([&](auto& user) {
        user.FlowGameData->StreakData.SetStreakFor(difficulty, 0);
        user.FlowGameData->LeaderboardStreakDataContainer.ClearStreakFor(difficulty);
    });
    OnGameEnd();
}

bool FlowGameManager::TryPayRetry() {
    const UserSystem::CurrencyTransaction price("HARD", RetryGems);
    if (!_user.Wallet->HasEnoughWithPopUp(price)) return false;
    _user.Change([&](auto& user) { user.Wallet->Subtract(price, "FlowGame", {"retry_save_streak", "retry"}); });
    return true;
}

}
