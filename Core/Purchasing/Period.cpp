/*
 * Counts purchases in a window of time that opens with the first of them, and stores start and
 * count under the identifier. The methods here read through GetPeriodData, which gives an empty
 * window once the stored one has run out. Reading never writes: an old window stays in the record
 * until the next IncrementLogic replaces it.
 */
#include "Core/Purchasing/Period.h"

#include "Core/Purchasing/PurchaseData.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "engine/values/Log.h"

namespace Wirecat::Core::Purchasing {

using UserSystem::User;

Period::PeriodData Period::GetPeriodData(User& user, const std::string& identifier) const {
    const JsonValue* saved = user.IAPData->LogicData.Find(identifier);
    if (!saved) return {};
    try {
        const auto data = saved->As<PeriodData>();
        // The window is over as soon as its full length has passed: with 24 hours from 10:00, the
        // next day at 10:00 is free again.
        const bool isOver = data.PeriodStart && user.Statistics->Calendar.Now() - *data.PeriodStart >= _period.Value();
        return isOver ? PeriodData() : data;
    } catch (const JsonException& error) {
        Log::Error("[Period] Invalid logic data for '" + identifier + "': " + error.Message());
        // Data that can't be read count as no purchases, and the next purchase overwrites them.
        return {};
    }
}

bool Period::IsAvailable(User& user, const std::string& identifier) const { return GetPeriodData(user, identifier).UsedCount < _limit; }

void Period::IncrementLogic(User& user, const std::string& identifier) const {
    PeriodData data = GetPeriodData(user, identifier);
    if (data.UsedCount >= _limit) return;
    if (!data.PeriodStart) data.PeriodStart = user.Statistics->Calendar.Now();
    ++data.UsedCount;
    user.IAPData->LogicData[identifier] = data;
}

std::optional<int> Period::UsedCount(User& user, const std::string& identifier) const { return GetPeriodData(user, identifier).UsedCount; }

std::optional<TimeSpan> Period::TimeToNext(User& user, const std::string& identifier) const {
    const PeriodData data = GetPeriodData(user, identifier);
    // With a limit of 0 no window ever opens, so there is no time to give although nothing can be
    // bought.
    if (data.UsedCount < _limit || !data.PeriodStart) return std::nullopt;
    // With both of two purchases used in a window of 24 hours that began at 10:00, 18 hours are
    // left at 16:00.
    const TimeSpan left = *data.PeriodStart + _period.Value() - user.Statistics->Calendar.Now();
    return left > TimeSpan() ? std::optional(left) : std::nullopt;
}

}
