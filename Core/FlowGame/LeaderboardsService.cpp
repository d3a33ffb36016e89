/*
 * Connects the player's wins with the backend's leaderboards and brings the prizes back. Each win
 * starts its own Post routine, which counts it in the record and reports the streak if it beats
 * the score that the backend has. Watch runs in a loop and asks for prizes at the start and again
 * after the earliest end of a board. Routines interleave at each co_await, so shared state such as
 * _losses and the streak is read again after a wait. LastPrizes goes along with both prize
 * requests and is rewritten when prizes are given.
 */
#include "Core/FlowGame/LeaderboardsService.h"

#include "Core/Profile/Information.h"
#include "Core/User/User.h"
#include "backend/QUELVO_API.h"
#include "engine/data/Json.h"
#include "engine/values/Log.h"
#include "engine/values/Number.h"
#include "engine/values/Text.h"
#include "foundation/time/ServerTime.h"

namespace Wirecat::Core::FlowGame {

using QUELVOAPI::QUELVO_API;
using UserSystem::User;

namespace {

// Watch asks for these boards. A new difficulty needs a place here and in _losses, which is
// indexed by the enum.
constexpr std::array Difficulties{Difficulty::Easy, Difficulty::Normal, Difficulty::Hard, Difficulty::Expert};
// How often it looks whether a board has ended, and how long the backend may take to hand out the prizes.
constexpr float SecondsBetweenLooks = 60, SecondsToHandOut = 5;

RewardsSystem::Reward::List ReadPrizes(const std::string& text) {
    RewardsSystem::Reward::List prizes;
    FromJson(text, prizes);
    // Each prize is checked by itself, so that one the game doesn't know costs the player only
    // that prize. Null entries are dropped without a log.
    std::erase_if(prizes, [](const auto& prize) {
        try {
            if (prize) RewardsSystem::Reward::Check({prize});
            return !prize;
        } catch (const Exception& problem) {
            Log::Error(std::string("A leaderboard's prize: ") + problem.what());
            return true;
        }
    });
    return prizes;
}

// "2-10": both ends win the same.
bool Contains(const std::string& places, int place) {
    const std::vector<std::string> ends = Text::Split(places, "-");
    // Places 2 and 10 both match "2-10", and 11 doesn't. A text without exactly two numeric ends
    // matches no place.
    const auto from = Number::Parse<int>(ends.front()), to = Number::Parse<int>(ends.back());
    return ends.size() == 2 && from && to && *from <= place && place <= *to;
}

// The record notes what it has had: the same answer may come twice.
void GivePrizes(const LeaderboardsService::Results& results, User& user) {
    std::vector<std::string>& had = user.FlowGameData->LastPrizes;
    LeaderboardsService::Results unseen;
    std::ranges::copy_if(results, std::back_inserter(unseen), [&](const auto& result) { return !std::ranges::count(had, result.ID); });
    RewardsSystem::Reward::Apply(LeaderboardsService::PrizesOf(unseen), user, {.Source = "leaderboard"});
    // This must come after the comparison above, or everything would look new. The whole answer is
    // noted, not just the new part: with "a" noted and "a" and "b" in the answer, only "b" is
    // paid, and both are noted for the next time.
    had.clear();
    for (const auto& result : results) had.push_back(result.ID);
}

std::string OwnName() {
    const std::string name = Text::Trim(User::Instance->Information->NickName);
    return name.empty() ? "Unknown" : name;
}

}

TimeSpan LeaderboardsService::TimeLeft(const Board& board) { return std::max(board.UtcEnd.ToUtc() - ServerTime::Now(), TimeSpan()); }

RewardsSystem::Reward::List LeaderboardsService::PrizesOf(const Board& board, int place) {
    // The first range that contains the place decides; later ones aren't looked at.
    const auto found = std::ranges::find_if(board.Rewards, [place](const Board::Reward& reward) { return Contains(reward.Key, place); });
    return found == board.Rewards.end() ? RewardsSystem::Reward::List() : ReadPrizes(found->Value);
}

RewardsSystem::Reward::List LeaderboardsService::PrizesOf(const Results& results) {
    RewardsSystem::Reward::List all;
    for (const auto& result : results) {
        for (const std::string& text : result.Reward) std::ranges::copy(ReadPrizes(text), std::back_inserter(all));
    }
    return RewardsSystem::Reward::Merge(all);
}

LeaderboardsService::Request<LeaderboardsService::Records> LeaderboardsService::GetRecords(Difficulty difficulty, int limit) {
    return QUELVO_API::Leaderboard().Get<PlayerInfo>(NameOf(difficulty), limit);
}

LeaderboardsService::Request<LeaderboardsService::SelfPosition> LeaderboardsService::GetSelfPosition(Difficulty difficulty) {
    return QUELVO_API::Leaderboard().GetSelf<PlayerInfo>(NameOf(difficulty));
}

LeaderboardsService::Request<LeaderboardsService::Results> LeaderboardsService::GetRewards() {
    const auto request = QUELVO_API::Leaderboard().GetRewards(User::Instance->FlowGameData->LastPrizes);
    request.OnResponse([self = Ref(this)](const Results& results) {
        if (self) self->SetHasRewards(!results.empty());
    });
    return request;
}

LeaderboardsService::Request<LeaderboardsService::Results> LeaderboardsService::CollectRewards() {
    const auto request = QUELVO_API::Leaderboard().CollectReward(User::Instance->FlowGameData->LastPrizes);
    // They don't wait for a window that may be gone by then.
    request.OnResponse([self = Ref(this), player = std::weak_ptr(User::Instance)](const Results& results) {
        // The weak pointer doesn't keep a player alive who has left while the request was under
        // way.
        const std::shared_ptr<User> winner = player.lock();
        // Whoever has left gets them the next time.
        if (!winner || winner != User::Instance) return;
        winner->Change([&](auto& user) { GivePrizes(results, user); });
        // Only the flag needs the service; the prizes above are given even when it is gone.
        if (self) self->SetHasRewards(false);
    });
    return request;
}

void LeaderboardsService::SetHasRewards(bool hasRewards) {
    // The flag is stored before the event is raised, so listeners that call HasRewards get the new
    // value. Setting the same value again raises nothing.
    if (std::exchange(_hasRewards, hasRewards) != hasRewards) OnRewardsAvailableChanged(hasRewards);
}

Routine LeaderboardsService::Post(Difficulty difficulty) {
    // This is a reference on purpose, since DropWins may raise the counter during the wait below.
    // If it was 2 before and is 3 afterwards, the win belongs to a streak that is over and isn't
    // counted.
    const int& losses = _losses[static_cast<std::size_t>(difficulty)];
    const int lossesBefore = losses;
    const auto board = co_await QUELVO_API::Leaderboard().GetActiveLeaderboard(NameOf(difficulty)).ExecuteAsync();
    if (!board.IsSuccess || losses != lossesBefore) co_return;
    User::Instance->Change(
        [&](auto& user) { user.FlowGameData->LeaderboardStreakDataContainer.AddStreakFor(difficulty, 1, board.Data.Name); });

    const auto self = co_await GetSelfPosition(difficulty).ExecuteAsync();
    // The streak is read after the wait, so wins that were counted meanwhile are part of it.
    const int streak = User::Instance->FlowGameData->LeaderboardStreakDataContainer.GetStreakFor(difficulty);
    // With a score of 7 on the board, a streak of 7 is not sent and one of 8 is. Without a record
    // there is nothing to beat.
    if (!self.IsSuccess || (self.Data.Record && self.Data.Record->Score >= streak)) co_return;
    QUELVOAPI::Models::Leaderboard::ScoreRequest score{.ID = NameOf(difficulty), .Score = static_cast<double>(streak)};
    score.Payload = PlayerInfo{OwnName()};
    co_await QUELVO_API::Leaderboard().Post<PlayerInfo>(score).ExecuteAsync();
}

Routine LeaderboardsService::Watch() {
    for (;;) {
        co_await GetRewards().ExecuteAsync();
        // The earliest end among the boards that answered; MaxValue lets the first answer win the
        // comparison. If none answered it stays empty, and the wait below passes after a single
        // look.
        std::optional<DateTime> end;
        for (const Difficulty difficulty : Difficulties) {
            const auto board = co_await QUELVO_API::Leaderboard().GetActiveLeaderboard(NameOf(difficulty)).ExecuteAsync();
            if (board.IsSuccess) end = std::min(end.value_or(DateTime::MaxValue), board.Data.UtcEnd.ToUtc());
        }
        // Without a backend it tries again after a while.
        do { co_await Seconds(SecondsBetweenLooks); } while (end && ServerTime::Now() < *end);
        co_await Seconds(SecondsToHandOut);
    }
}

}
