#pragma once

#include "Core/Forward.h"
#include "engine/values/DateTime.h"
#include "foundation/time/SerializableTimeSpan.h"

namespace Wirecat::Core::Purchasing {

// A limit on how often something can be bought. What it remembers of the player lies in the record, under the ID of what it
// limits.
class Logic {
public:
    virtual ~Logic() = default;

    virtual bool IsAvailable(UserSystem::User& user, const std::string& identifier) const = 0;
    // Counts a purchase, within its change.
    virtual void IncrementLogic(UserSystem::User& user, const std::string& identifier) const = 0;
    // Nothing where it doesn't count.
    virtual std::optional<int> UsedCount(UserSystem::User& user, const std::string& identifier) const = 0;
    virtual std::optional<int> TotalAvailable(UserSystem::User& user, const std::string& identifier) const = 0;
    // How long it takes until it can be bought again; nothing while it can.
    virtual std::optional<TimeSpan> TimeToNext(UserSystem::User& user, const std::string& identifier) const = 0;

    static void Members(auto&) {}
};

// So many purchases within a time that begins with the first of them.
class Period : public Logic {
public:
    Period() = default;
    Period(SerializableTimeSpan period, int limit) : _period(period), _limit(limit) {}

    bool IsAvailable(UserSystem::User& user, const std::string& identifier) const override;
    void IncrementLogic(UserSystem::User& user, const std::string& identifier) const override;
    std::optional<int> UsedCount(UserSystem::User& user, const std::string& identifier) const override;
    std::optional<int> TotalAvailable(UserSystem::User&, const std::string&) const override { return _limit; }
    std::optional<TimeSpan> TimeToNext(UserSystem::User& user, const std::string& identifier) const override;

    static void Members(auto& type) { type.Field("p", &Period::_period).Field("l", &Period::_limit); }

private:
    struct PeriodData {
        // Nothing while no time runs.
        std::optional<DateTime> PeriodStart;
        int UsedCount = 0;

        static void Members(auto& type) { type.Field("d", &PeriodData::PeriodStart).Field("c", &PeriodData::UsedCount); }
    };

    // What is stored, or an empty period when the time has passed.
    PeriodData GetPeriodData(UserSystem::User& user, const std::string& identifier) const;

    SerializableTimeSpan _period;
    int _limit = 0;
};

}
