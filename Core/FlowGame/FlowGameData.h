#pragma once

#include "engine/collections/OrderedMap.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::FlowGame {

// The numbers stand in the players' records.
enum class Difficulty { Easy, Normal, Hard, Expert };

// What helps within a level. The names stand in the players' records.
enum class BonusType { AdditionalTime, AdditionalMoves, PathHint };

// How many levels of each difficulty were won in a row.
class StreakData {
public:
    int GetStreakFor(Difficulty difficulty) const {
        const int* streak = _streaks.Find(static_cast<int>(difficulty));
        return streak ? *streak : 0;
    }
    void SetStreakFor(Difficulty difficulty, int streak) { _streaks[static_cast<int>(difficulty)] = streak; }

    static void Members(auto& type) { type.Field("dS", &StreakData::_streaks); }

private:
    OrderedMap<int, int> _streaks;
};

// How many bonuses of each kind the player has. A new one has some of each.
class BonusesData {
public:
    Event<BonusType, int> OnBonusAdded;

    int GetBonusCount(BonusType type) const {
        const int* count = _bonuses.Find(type);
        return count ? *count : 0;
    }
    void AddBonus(BonusType type, int amount) {
        _bonuses[type] += amount;
        OnBonusAdded(type, amount);
    }
    // Says whether there were enough; else nothing happens.
    bool RemoveBonus(BonusType type, int amount) {
        if (GetBonusCount(type) < amount) return false;
        _bonuses[type] -= amount;
        return true;
    }

    static void Members(auto& type) { type.Field("b", &BonusesData::_bonuses).Merge(); }

private:
    OrderedMap<BonusType, int> _bonuses{{BonusType::AdditionalTime, 3}, {BonusType::AdditionalMoves, 3}, {BonusType::PathHint, 3}};
};

// The keys to hints, which are found within levels.
class HintPuzzles {
public:
    // The old count and the new.
    Event<int, int> OnCountChanged;

    int Count() const { return _count; }
    void Add(int count) {
        const int old = std::exchange(_count, _count + count);
        OnCountChanged(old, _count);
    }
    // Says whether there were enough; else nothing happens.
    bool Subtract(int count) {
        if (_count < count) return false;
        Add(-count);
        return true;
    }

    static void Members(auto& type) { type.Field("count", &HintPuzzles::_count); }

private:
    int _count = 0;
};

struct ActivitiesData {
    FlowGame::HintPuzzles HintPuzzles;

    static void Members(auto& type) { type.Field("hintPuzzles", &ActivitiesData::HintPuzzles); }
};

// How many levels of a difficulty were won while a leaderboard ran.
struct LeaderboardStreakData {
    // The leaderboard's name; it may be empty.
    std::string Pointer;
    int Streak = 0;
    FlowGame::Difficulty Difficulty = FlowGame::Difficulty::Easy;

    static void Members(auto& type) {
        type.Field("p", &LeaderboardStreakData::Pointer)
            .Field("s", &LeaderboardStreakData::Streak)
            .Field("d", &LeaderboardStreakData::Difficulty);
    }
};

// The wins that count for the current leaderboard of each difficulty.
class LeaderboardStreakDataContainer {
public:
    int GetStreakFor(Difficulty difficulty) const;
    // Adds to what was won on that leaderboard. With another one it begins anew.
    void AddStreakFor(Difficulty difficulty, int streak, const std::string& pointer);
    void ClearStreakFor(Difficulty difficulty);

    static void Members(auto& type) { type.Field("lSD", &LeaderboardStreakDataContainer::_streaks); }

private:
    std::vector<LeaderboardStreakData> _streaks;
};

// What the flow game remembers of the player.
struct FlowGameData {
    FlowGame::StreakData StreakData;
    FlowGame::BonusesData BonusesData;
    FlowGame::ActivitiesData ActivitiesData;
    FlowGame::LeaderboardStreakDataContainer LeaderboardStreakDataContainer;
    // The leaderboards whose prizes the player was given last. The backend may not know yet that they have arrived.
    std::vector<std::string> LastPrizes;

    static void Members(auto& type) {
        type.Field("sD", &FlowGameData::StreakData)
            .Field("bD", &FlowGameData::BonusesData)
            .Field("activities", &FlowGameData::ActivitiesData)
            .Field("leaderboardStreakDataContainer", &FlowGameData::LeaderboardStreakDataContainer)
            .Field("lastPrizes", &FlowGameData::LastPrizes)
            // Other versions of the game expect it, although there is never anything in it.
            .Property("LeaderboardStreakDatas", [](const FlowGameData&) { return std::vector<LeaderboardStreakData>(); });
    }
};

}
