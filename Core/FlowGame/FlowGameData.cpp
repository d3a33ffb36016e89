/*
 * Looks up, adds to and clears the wins that a difficulty has on its current leaderboard, by a
 * linear search through the list.
 */
#include "Core/FlowGame/FlowGameData.h"

namespace Wirecat::Core::FlowGame {

int LeaderboardStreakDataContainer::GetStreakFor(Difficulty difficulty) const {
    const auto found = std::ranges::find(_streaks, difficulty, &LeaderboardStreakData::Difficulty);
    return found == _streaks.end() ? 0 : found->Streak;
}

// Three wins on board "a" and then one on "b" leave a count of 1 under "b".
void LeaderboardStreakDataContainer::AddStreakFor(Difficulty difficulty, int streak, const std::string& pointer) {
    const auto found = std::ranges::find(_streaks, difficulty, &LeaderboardStreakData::Difficulty);
    if (found == _streaks.end())
        _streaks.push_back({pointer, streak, difficulty});
    else if (found->Pointer == pointer)
        found->Streak += streak;
    else
        *found = {pointer, streak, difficulty};
}

void LeaderboardStreakDataContainer::ClearStreakFor(Difficulty difficulty) {
    const auto found = std::ranges::find(_streaks, difficulty, &LeaderboardStreakData::Difficulty);
    // The entry keeps its pointer, so the next win on that board counts up from zero.
    if (found != _streaks.end()) found->Streak = 0;
}

}
