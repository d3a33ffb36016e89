/*
 * Compares calendar days, not hours: 23:59 and 00:01 the next day are one day apart.
 */
#include "backend-data/models/Retention.h"

namespace QUELVOAPI::Data::UserSystem::StatisticsSystem {

void Retention::CalculateRetentionDay(const DateTime& lastSession, const DateTime& now, const std::function<void()>& onReset) {
    const TimeSpan passed = now.ToUtc().Date() - lastSession.ToUtc().Date();
    if (passed == TimeSpan::Zero) return;
    if (passed == TimeSpan::FromDays(1)) {
        ++_retentionDay;
    } else {
        // A gap of two days or more ends up here, and so does a last session dated after today.
        _retentionDay = 1;
        if (onReset) onReset();
    }
    _maxDaysRetention = std::max(_maxDaysRetention, _retentionDay);
}

}
