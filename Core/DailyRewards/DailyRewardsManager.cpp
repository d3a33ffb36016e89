/*
 * Works out which daily gifts the player has reached and hands them over. Construction and Refresh
 * both go through CountToday, which moves the counts in the player's DailyRewardData, starts
 * finished rounds anew and breaks a row with a skipped gift. DayOf maps the growing counts onto
 * the tracks, and Collect gives what waits on those days. Progress is kept in the user's record;
 * the manager itself adds only the two tracks.
 */
#include "Core/DailyRewards/DailyRewardsManager.h"

#include "Core/DailyRewards/DailyRewardsData.h"
#include "Core/User/User.h"
#include "foundation/telemetry/EventLogsAdapter.h"

#include <limits>

namespace Wirecat::Core::DailyRewards {

using UserSystem::DailyReward;

namespace {

DailyRewardsManager::Track TrackOf(const std::vector<DailyRewardDayConfig>& days) {
    DailyRewardsManager::Track track;
    // Of two entries for the same day, emplace keeps the first.
    for (const DailyRewardDayConfig& day : days) track.emplace(day.Day, day.Rewards);
    return track;
}

constexpr int Week = 7, AllDays = std::numeric_limits<int>::max();

// Which day of the track it is for the player who has come on so many. After its end so many of its days come again.
int DayOf(const DailyRewardsManager::Track& track, int count, int repeated) {
    if (track.empty()) return 1;
    const int last = track.rbegin()->first;
    repeated = std::min(repeated, last);
    // With 28 days of which 7 repeat, count 29 gives 28 - 7 + 0 + 1 = 22, 35 gives 28, and 36 is
    // 22 again. When all 28 repeat, 29 gives 1.
    return count <= last ? count : last - repeated + (count - last - 1) % repeated + 1;
}

// When the days begin anew, so do their gifts.
void BeginAnewIfOver(OrderedSet<int>& collected, int day) {
    if (std::ranges::any_of(collected, [day](int other) { return other > day; })) collected.Clear();
}

}

DailyRewardsManager::DailyRewardsManager(Managers::Session session, const DailyRewardsDb& db)
    : ManagerBase(std::move(session)), _consecutive(TrackOf(db.Consecutive)), _cumulative(TrackOf(db.Cumulative)) {
    CountToday();
}

int DailyRewardsManager::DaysInARow() const { return User().DailyRewardData->ConsecutiveLogin.RetentionDay(); }
int DailyRewardsManager::ConsecutiveDay() const { return DayOf(_consecutive, DaysInARow(), Week); }
int DailyRewardsManager::CumulativeDay() const { return DayOf(_cumulative, User().DailyRewardData->CumulativeLogin, AllDays); }

const OrderedSet<int>& DailyRewardsManager::CollectedOf(const Track& track) const {
    const auto& data = *User().DailyRewardData;
    // Told apart by address, so callers must pass the member itself: a copy of _consecutive would
    // be taken for the other track.
    return &track == &_consecutive ? data.ConsecutiveCollected : data.CumulativeCollected;
}

bool DailyRewardsManager::IsConsecutiveCollected(int day) const { return CollectedOf(_consecutive).Contains(day); }
bool DailyRewardsManager::IsCumulativeCollected(int day) const { return CollectedOf(_cumulative).Contains(day); }

bool DailyRewardsManager::Refresh() {
    if (Today().Date() == User().DailyRewardData->LastLogin().Date()) return false;
    // Has to come before CountToday, while the days still stand where they were last counted.
    // Afterwards it would give the new day's gifts, and the old one would count as skipped.
    Collect();
    CountToday();
    return true;
}

void DailyRewardsManager::CountToday() {
    User().Change([&](auto& user) {
        auto& data = *user.DailyRewardData;
        data.CalculateDays(Today());
        // Needs the counts that CalculateDays has just moved, and must come before HasSkippedGift:
        // on day 22 with 28 still collected, the difference of -6 would look like a skipped gift.
        BeginAnewIfOver(data.ConsecutiveCollected, ConsecutiveDay());
        BeginAnewIfOver(data.CumulativeCollected, CumulativeDay());
        // Each gift that wasn't taken breaks the row.
        if (HasSkippedGift()) {
            data.ConsecutiveLogin.Reset();
            data.ConsecutiveCollected.Clear();
        }
    });
}

bool DailyRewardsManager::HasSkippedGift() const {
    // Whole weeks are left out of the difference: they were collected before the last week began to repeat.
    const int missed = (ConsecutiveDay() - static_cast<int>(CollectedOf(_consecutive).Count())) % Week;
    // 0 means that today's gift is taken, 1 that only today's is open. Day 5 with 3 collected
    // gives 2, so one was left out.
    return DaysInARow() > 1 && missed != 0 && missed != 1;
}

RewardsSystem::Reward::List DailyRewardsManager::Collect() {
    const auto waiting = [this](const Track& track, int day) {
        return IsWaiting(track, day) ? std::optional(DailyReward{track.at(day), day}) : std::nullopt;
    };
    const auto consecutive = waiting(_consecutive, ConsecutiveDay()), cumulative = waiting(_cumulative, CumulativeDay());
    if (!consecutive && !cumulative) return {};
    RewardsSystem::Reward::List rewards;
    User().Change([&](auto& user) { rewards = user.DailyRewardData->CollectRewards(user, consecutive, cumulative); });
    EventLogsAdapter::LogEvent(DailyRewardTags::DailyReward);
    return rewards;
}

}
