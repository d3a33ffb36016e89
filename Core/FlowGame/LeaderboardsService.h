#pragma once

#include "Core/FlowGame/FlowGameData.h"
#include "Core/Rewards/Reward.h"
#include "backend/modules/LeaderboardsModule.h"
#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat::Core::FlowGame {

// The backend's leaderboards of the flow game: who wins most levels in a row, a board for each difficulty. They run for a while;
// then their prizes wait for the player until they are collected.
class LeaderboardsService : public QUELVOAPI::Service::SingletonService<LeaderboardsService, CBehaviour> {
public:
    // What others see of a player.
    struct PlayerInfo {
        std::string Name;
        static void Members(auto& type) { type.Field("Name", &PlayerInfo::Name); }
    };
    using Board = QUELVOAPI::Models::Leaderboard::Leaderboard;
    using Record = QUELVOAPI::Models::Leaderboard::Record<PlayerInfo>;
    using Records = QUELVOAPI::Models::Leaderboard::GetResponse<PlayerInfo>;
    using SelfPosition = QUELVOAPI::Models::Leaderboard::SelfPosition<PlayerInfo>;
    using Results = std::vector<QUELVOAPI::Models::Leaderboard::LeaderboardResult>;
    template <class T> using Request = QUELVOAPI::Core::Request<T>;

    // Whether any prizes wait.
    static inline Event<bool> OnRewardsAvailableChanged;
    bool HasRewards() const { return _hasRewards; }

    // The game's clock counts; there is nothing left once it is over.
    static TimeSpan TimeLeft(const Board& board);

    // What a place wins on the board, and what all these results have won together. Both come from outside: what the game doesn't know
    // is left out.
    static RewardsSystem::Reward::List PrizesOf(const Board& board, int place);
    static RewardsSystem::Reward::List PrizesOf(const Results& results);

    static Request<Records> GetRecords(Difficulty difficulty, int limit);
    static Request<SelfPosition> GetSelfPosition(Difficulty difficulty);
    Request<Results> GetRewards();
    // Gives the player what waits for them, as soon as the backend answers.
    Request<Results> CollectRewards();

    // Counts a win on the difficulty's board, and tells the backend of it when the row is the player's longest there.
    void PostWin(Difficulty difficulty) { StartRoutine(Post(difficulty)); }
    // The streak is over. Wins that are still being reported no longer count for it.
    void DropWins(Difficulty difficulty) { ++_losses[static_cast<std::size_t>(difficulty)]; }

    void Execute() override { StartRoutine(Watch()); }

private:
    Routine Post(Difficulty difficulty);
    // Looks for prizes whenever a board has ended.
    Routine Watch();
    void SetHasRewards(bool hasRewards);

    bool _hasRewards = false;
    std::array<int, 4> _losses{};
};

}
