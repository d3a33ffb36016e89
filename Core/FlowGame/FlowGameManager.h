#pragma once

#include "Core/FlowGame/Difficulties.h"
#include "Core/User/User.h"
#include "engine/objects/Event.h"

namespace Wirecat::Core::FlowGame {

// What a bonus adds to a level, and the gems for which one can have it when none is left.
struct Bonus {
    int Amount;
    int Gems;
};

// The rules of the flow game that outlive a level: wins in a row, which make levels harder and their rewards better, and what
// helps within levels. It holds nothing of its own, so that whoever needs it makes one.
class FlowGameManager {
public:
    // Wins in a row above this change nothing more.
    static constexpr int MaxStreak = 10;
    // The gems for which a lost level can be tried again without losing the streak.
    static constexpr int RetryGems = 5;
    // The films a day that do the same.
    static constexpr int RetryFilms = 3;
    // How many pieces make a hint.
    static constexpr int HintCost = 10;

    explicit FlowGameManager(UserSystem::User& user) : _user(user) {}

    static inline Event<> OnGameWin;
    // Raised after a win, and when a streak is lost.
    static inline Event<> OnGameEnd;
    // Each level, as soon as it was won or lost, with how often each bonus was used in it. One that wasn't used is left out.
    using UsedBonuses = std::map<BonusType, int>;
    static inline Event<bool, const UsedBonuses&> OnGameEnded;

    int GetCurrentStreak(Difficulty difficulty) const;
    // What the next level is like.
    const LevelPlayParameters& GetStreakConfig(Difficulty difficulty) const;

    // Gives what was won, and counts the win.
    void OnWin(Difficulty difficulty, const RewardsSystem::Reward::List& rewards);
    void OnLose(Difficulty difficulty);
    // Says whether there were enough gems for another try.
    bool TryPayRetry();
    // The films that can still be watched today for another try. In the harder levels there are none.
    int CountFilmsLeft(Difficulty difficulty) const;
    void NoteFilm();

    static Bonus BonusOf(BonusType type);
    int GetBonusCount(BonusType type) const;
    // Takes one of the player's or, when none is left, its price, for which the player has to be asked. Says whether there was enough.
    bool TryUseBonus(BonusType type);

    // How many pairs of a level hide a piece of a hint.
    static int CountPuzzles(Difficulty difficulty) { return static_cast<int>(difficulty); }
    bool TryBuyHint();

private:
    UserSystem::User& _user;
};

}
