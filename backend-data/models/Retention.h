#pragma once

#include "backend-data/Names.h"
#include "engine/values/DateTime.h"

namespace QUELVOAPI::Data::UserSystem::StatisticsSystem {

// On how many days in a row the player was here, today included, and how many it ever were. Days are those of UTC.
class Retention {
public:
    int RetentionDay() const { return _retentionDay; }
    int MaxDaysRetention() const { return _maxDaysRetention; }

    // Counts today. `onReset` is called when the row was broken and begins anew.
    void CalculateRetentionDay(const DateTime& lastSession, const DateTime& now, const std::function<void()>& onReset = {});
    void Reset() { _retentionDay = 1; }

    static void Members(auto& type) {
        type.Field("RetentionDay", &Retention::_retentionDay).Field("MaxDaysRetention", &Retention::_maxDaysRetention);
    }

private:
    int _retentionDay = 1;
    int _maxDaysRetention = 1;
};

}
