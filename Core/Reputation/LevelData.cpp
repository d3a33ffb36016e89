/*
 * Keeps a level and the experience gathered within it. Changes of experience go through
 * SetExperience, which carries surplus or debt over into levels and only then raises the events,
 * so listeners meet finished values. The table of costs has to be set first.
 */
#include "Core/Reputation/LevelData.h"

#include "engine/values/Exception.h"
#include "foundation/telemetry/EventLogsAdapter.h"

namespace Wirecat::Core::UserSystem::LevelSystem {

namespace {

void ReportChange(int sum, const std::string& source) {
    EventLogsAdapter::LogEvent(UserEventTags::ExpChange, {{"sum", sum}, {"source", source}});
}

}

void LevelData::SetExperiencePerLevel(std::shared_ptr<const IExperiencePerLevel> experiencePerLevel) {
    if (!experiencePerLevel) throw ArgumentException("experiencePerLevel is missing.");
    _experiencePerLevel = std::move(experiencePerLevel);
}

const IExperiencePerLevel& LevelData::Table() const {
    if (!_experiencePerLevel) throw Exception("IExperiencePerLevel must be set before using this method.");
    return *_experiencePerLevel;
}

void LevelData::SetLevel(int level) { TellOfLevel(std::exchange(_level, level), _experience); }

void LevelData::SetExperience(int experience) {
    // Fetched before anything changes: if the table is missing, the exception leaves level and
    // experience untouched.
    const IExperiencePerLevel& table = Table();
    const int old = std::exchange(_experience, experience), oldLevel = _level;
    if (_canGoDown && _experience < 0)
        GoDown(table);
    else
        GoUp(table);
    TellOfLevel(oldLevel, old);
    // The second argument is the change asked for, not the difference of the stored values: 90
    // plus 20, where the level takes 100, reports 90, 20 and 10.
    if (_experience != old) OnExpGained(old, experience - old, _experience);
}

void LevelData::GoDown(const IExperiencePerLevel& table) {
    for (; _experience < 0; --_level) {
        // Pays the debt from the level below: level 3 with -30, where level 2 takes 100, becomes
        // level 2 with 70. On level 1 the level stays and the experience stops at 0.
        _experience += table.GetRequiredExp(_level - 1);
        if (_level > 1) continue;
        _experience = std::max(_experience, 0);
        return;
    }
}

void LevelData::GoUp(const IExperiencePerLevel& table) {
    // With costs of 100 and 150, level 1 with 230 becomes level 2 with 130. At the highest level
    // the experience stops one short of the cost, which also ends the loop.
    for (int required = 0; _experience >= (required = table.GetRequiredExp(_level)); ++_level) {
        if (_level >= table.MaxLevel()) {
            _experience = required - 1;
            return;
        }
        _experience -= required;
    }
}

void LevelData::TellOfLevel(int oldLevel, int experience) const {
    if (_level > oldLevel) OnLevelUp(oldLevel, _level, experience);
    if (_level < oldLevel) OnLevelDown(oldLevel, _level, experience);
}

void LevelData::AddExperience(int experience, const std::string& source, bool userExperience) {
    SetExperience(_experience + experience);
    // The flag decides only about the log entry; the experience is added in either case.
    if (userExperience) ReportChange(experience, source);
}

void LevelData::SubtractExperience(int experience, const std::string& source) {
    SetExperience(_experience - experience);
    ReportChange(-experience, source);
}

// Sets both values without raising events or needing the table.
void LevelData::Reset(int initialLvl) {
    _experience = 0;
    _level = initialLvl;
}

}
