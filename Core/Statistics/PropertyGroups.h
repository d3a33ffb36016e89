#pragma once

#include "backend-data/core/RangeObservableCollection.h"
#include "engine/values/DateTime.h"
#include "foundation/Names.h"

// Names by which features remember that something happened once: in a day, a week, a month or ever.
namespace Wirecat::Core::UserSystem::StatisticsSystem {

// Names that are there once each.
class PropertyGroup {
public:
    using List = QUELVOAPI::Data::RangeObservableCollection<std::string>;

    const List& Properties() const { return _properties; }
    Event<const List::Change&>& PropertiesChanged() { return _properties.CollectionChanged; }

    void AddProperty(const std::string& property) {
        if (!_properties.Contains(property)) _properties.Add(property);
    }
    void AddProperties(std::span<const std::string> properties) {
        for (const std::string& property : properties) AddProperty(property);
    }
    // Says whether it was there.
    bool RemoveProperty(const std::string& property) { return _properties.Remove(property); }

    static void Members(auto& type) { type.Field("properties", &PropertyGroup::_properties); }

protected:
    // Forgets all names unless they are of the given period.
    void Expire(int& period, int current) {
        if (std::exchange(period, current) != current) _properties.Clear();
    }

private:
    List _properties;
};

// Properties that never expire.
using OneTimeProperties = PropertyGroup;

// Properties of one day. Here and below the year doesn't count: after exactly a year's absence they are still there.
class DailyProperties : public PropertyGroup {
public:
    void CheckExpiration(const DateTime& now) { Expire(_day, now.DayOfYear()); }

    static void Members(auto& type) {
        PropertyGroup::Members(type);
        type.Field("day", &DailyProperties::_day);
    }

private:
    int _day = -1;
};

// Properties of one week of the year, from Monday on. The first week is the one with the 1st of January.
class WeeklyProperties : public PropertyGroup {
public:
    void CheckExpiration(const DateTime& now) {
        const int dayOfWeek = (now.DayOfWeek() + 6) % 7;
        // How far into its week the year began.
        const int offset = (dayOfWeek - (now.DayOfYear() - 1) % 7 + 7) % 7;
        Expire(_week, (now.DayOfYear() - 1 + offset) / 7 + 1);
    }

    static void Members(auto& type) {
        PropertyGroup::Members(type);
        type.Field("week", &WeeklyProperties::_week);
    }

private:
    int _week = -1;
};

// Properties of one month.
class MonthlyProperties : public PropertyGroup {
public:
    void CheckExpiration(const DateTime& now) { Expire(_month, now.Month()); }

    static void Members(auto& type) {
        PropertyGroup::Members(type);
        type.Field("month", &MonthlyProperties::_month);
    }

private:
    int _month = -1;
};

}
