#pragma once

#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem::LevelSystem {

// How much experience leads from one level to the next.
class IExperiencePerLevel {
public:
    virtual ~IExperiencePerLevel() = default;

    virtual int MaxLevel() const = 0;
    virtual int GetRequiredExp(int level) const = 0;
};

// A level that rises with experience; what is gathered counts anew from each level to the next. How much a level takes is not
// saved: somebody has to say it before experience can change. At the highest level experience stops one short of the next.
class LevelData {
public:
    LevelData() = default;
    // One that can go down loses levels when its experience falls below zero; level 1 stays.
    LevelData(int level, bool canGoDown) : _level(level), _canGoDown(canGoDown) {}

    // What there was, what was added, what there is now.
    Event<int, int, int> OnExpGained;
    // The old level and the new, once however many levels there are between them, and the experience before the change.
    Event<int, int, int> OnLevelUp;
    Event<int, int, int> OnLevelDown;

    void SetExperiencePerLevel(std::shared_ptr<const IExperiencePerLevel> experiencePerLevel);
    bool IsMaxLevel() const { return _level >= Table().MaxLevel(); }

    int Level() const { return _level; }
    void SetLevel(int level);
    int Experience() const { return _experience; }
    void SetExperience(int experience);

    // `source` names for the reports where it came from; what is not the player's own doing isn't reported.
    void AddExperience(int experience, const std::string& source, bool userExperience);
    void SubtractExperience(int experience, const std::string& source);
    // Begins anew without telling anybody.
    void Reset(int initialLvl);

    static void Members(auto& type) {
        type.Field("exp", &LevelData::_experience).Field("level", &LevelData::_level).Field("canGoDown", &LevelData::_canGoDown);
    }

private:
    const IExperiencePerLevel& Table() const;
    void GoDown(const IExperiencePerLevel& table);
    void GoUp(const IExperiencePerLevel& table);
    void TellOfLevel(int oldLevel, int experience) const;

    int _experience = 0;
    int _level = 0;
    bool _canGoDown = false;
    std::shared_ptr<const IExperiencePerLevel> _experiencePerLevel;
};

}
