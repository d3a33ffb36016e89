#pragma once

#include "Core/DailyRewards/DailyRewardsDb.h"
#include "Core/Session/ManagerBase.h"
#include "engine/collections/OrderedSet.h"

namespace Wirecat::Core::DailyRewards {

// The rules over the gifts for coming back. Whoever comes on one day after the other, and takes each day's gift, gets the next one; who
// leaves one out begins with the first again. The gifts for all days together don't mind gaps.
class DailyRewardsManager : public Managers::ManagerBase {
public:
    // The days are the keys. There may be none.
    using Track = std::map<int, RewardsSystem::Reward::List>;

    // Counts today.
    DailyRewardsManager(Managers::Session session, const DailyRewardsDb& db);

    // To be called now and then: says whether another day has begun, which it counts. What the player hadn't taken by then, although
    // they were there, is given to them first.
    bool Refresh();

    // On how many days they have come in a row.
    int DaysInARow() const;
    // The day on which the player is, within the track.
    int ConsecutiveDay() const;
    int CumulativeDay() const;
    const Track& ConsecutiveRewards() const { return _consecutive; }
    const Track& CumulativeRewards() const { return _cumulative; }
    bool IsConsecutiveCollected(int day) const;
    bool IsCumulativeCollected(int day) const;
    bool HasUncollectedRewards() const { return IsWaiting(_consecutive, ConsecutiveDay()) || IsWaiting(_cumulative, CumulativeDay()); }

    // Gives all that waits today.
    RewardsSystem::Reward::List Collect();

private:
    void CountToday();
    // Whether a gift of the row, other than today's, was never taken.
    bool HasSkippedGift() const;
    const OrderedSet<int>& CollectedOf(const Track& track) const;
    bool IsWaiting(const Track& track, int day) const { return track.contains(day) && !CollectedOf(track).Contains(day); }

    Track _consecutive;
    Track _cumulative;
};

}
