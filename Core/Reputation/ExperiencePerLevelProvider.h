#pragma once

#include "Core/Reputation/LevelData.h"

namespace Wirecat::Core {

// How much experience each level of the player's reputation takes. A few levels always take the same, and then it is more.
class ExperiencePerLevelProvider : public UserSystem::LevelSystem::IExperiencePerLevel {
public:
    int MaxLevel() const override;
    int GetRequiredExp(int level) const override;
};

}
