/*
 * Applies what happens in flow game levels to the player's record: streaks, rewards, bonuses, hint
 * pieces and gems. Changes to the record go through User::Change, while the count of watched films
 * lives in the device's settings as JSON. A finished level changes the record first, and only then
 * tells the listeners and, if there is one, the leaderboard service.
 */
#include "Core/FlowGame/FlowGameManager.h"

#include "Core/FlowGame/LeaderboardsService.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Wallet/Wallet.h"
#include "backend/core/Device.h"
#include "engine/data/Json.h"
#include "engine/storage/KeyValueStore.h"

namespace Wirecat::Core::FlowGame {

using UserSystem::CurrencyTransaction;

namespace {

// The films that were watched on a day. They are counted on the device.
struct AdsInfo {
    DateTime LastResetDate;
    int AdsWatched = 0;

    static void Members(auto& type) { type.Field("_lastResetDate", &AdsInfo::LastResetDate).Field("_adsWatched", &AdsInfo::AdsWatched); }
};

// User and package are both part of the key, so that players who share a device have separate
// counts.
std::string AdsKey(const UserSystem::User& user) { return user.ID + "$" + user.PackageID + "_FlowGame_Ads"; }

AdsInfo AdsOfToday(UserSystem::User& user) {
    AdsInfo info;
    FromJson(QUELVOAPI::Device::Settings->Get(AdsKey(user)), info);
    const DateTime now = user.Statistics->Calendar.Today();
    // A count from an earlier day is replaced by zero on reading only; the settings keep the old
    // entry until NoteFilm writes.
    return info.LastResetDate.Date() < now.Date() ? AdsInfo{now, 0} : info;
}

}

int FlowGameManager::GetCurrentStreak(Difficulty difficulty) const { return _user.FlowGameData->StreakData.GetStreakFor(difficulty); }

const LevelPlayParameters& FlowGameManager::GetStreakConfig(Difficulty difficulty) const {
    return ConfigOf(difficulty).PlayParameters(GetCurrentStreak(difficulty));
}

void FlowGameManager::OnWin(Difficulty difficulty, const RewardsSystem::Reward::List& rewards) {
    _user.Change([&](auto& user) {
        RewardsSystem::Reward::Apply(rewards, user, {.Source = "flow_game"});
        user.FlowGameData->StreakData.SetStreakFor(difficulty, GetCurrentStreak(difficulty) + 1);
    });
    // The record is already changed here, so listeners that ask for the streak get the new one.
    OnGameWin();
    OnGameEnd();
    if (LeaderboardsService::Instance) LeaderboardsService::Instance->PostWin(difficulty);
}

void FlowGameManager::OnLose(Difficulty difficulty) {
    _user.Change([&](auto& user) {
        user.FlowGameData->StreakData.SetStreakFor(difficulty, 0);
        user.FlowGameData->LeaderboardStreakDataContainer.ClearStreakFor(difficulty);
    });
    // Clearing the record isn't enough: a win whose report still waits for the backend would be
    // added afterwards. This makes LeaderboardsService::Post drop it.
    if (LeaderboardsService::Instance) LeaderboardsService::Instance->DropWins(difficulty);
    OnGameEnd();
}

bool FlowGameManager::TryPayRetry() {
    const CurrencyTransaction price("HARD", RetryGems);
    if (!_user.Wallet->HasEnoughWithPopUp(price)) return false;
    _user.Change([&](auto& user) { user.Wallet->Subtract(price, "FlowGame", {"retry_save_streak", "retry"}); });
    return true;
}

int FlowGameManager::CountFilmsLeft(Difficulty difficulty) const {
    // This relies on the order of the enum: Easy and Normal have films, Hard and Expert have none.
    // NoteFilm counts without a limit, so the difference is kept from going below zero.
    return difficulty > Difficulty::Normal ? 0 : std::max(0, RetryFilms - AdsOfToday(_user).AdsWatched);
}

void FlowGameManager::NoteFilm() {
    // Starting from today's count makes the first film of a new day store a 1 with the new date.
    AdsInfo info = AdsOfToday(_user);
    ++info.AdsWatched;
    QUELVOAPI::Device::Settings->Set(AdsKey(_user), ToJson(info));
}

Bonus FlowGameManager::BonusOf(BonusType type) {
    switch (type) {
    case BonusType::AdditionalTime:
        return {5, 5};
    case BonusType::AdditionalMoves:
        return {1, 1};
    case BonusType::PathHint:
        return {1, 10};
    }
    throw ArgumentException("There is no such bonus");
}

int FlowGameManager::GetBonusCount(BonusType type) const { return _user.FlowGameData->BonusesData.GetBonusCount(type); }

bool FlowGameManager::TryUseBonus(BonusType type) {
    // The player's own bonuses go first; gems are only touched when the count is zero.
    if (GetBonusCount(type) > 0) {
        _user.Change([&](auto& user) { user.FlowGameData->BonusesData.RemoveBonus(type, 1); });
        return true;
    }
    const CurrencyTransaction price("HARD", static_cast<float>(BonusOf(type).Gems));
    if (!_user.Wallet->HasEnoughWithPopUp(price)) return false;
    _user.Change([&](auto& user) { user.Wallet->Subtract(price, "buy_bonus_" + NameOf(type), {NameOf(type), "flow_game_bonus"}); });
    return true;
}

bool FlowGameManager::TryBuyHint() {
    if (_user.FlowGameData->ActivitiesData.HintPuzzles.Count() < HintCost) return false;
    // Pieces and hint change hands within one Change: 23 pieces become 13 and one PathHint. The
    // count was checked above, so the result of Subtract isn't needed.
    _user.Change([](auto& user) {
        user.FlowGameData->ActivitiesData.HintPuzzles.Subtract(HintCost);
        const auto hint = std::make_shared<RewardsSystem::FlowGameBonus>(BonusType::PathHint, 1);
        RewardsSystem::Reward::Apply({hint}, user, {.Source = "flow_game_activity_puzzle_hint"});
    });
    return true;
}

}
