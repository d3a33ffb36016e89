/*
 * Answers from the table ExpPerLvl, which must not be empty, since its last key is taken as the
 * highest level.
 */
#include "Core/Reputation/ExperiencePerLevelProvider.h"

#include "Core/Catalogue/EconomyMetricsProvider.h"

namespace Wirecat::Core {

int ExperiencePerLevelProvider::MaxLevel() const { return EconomyMetricsProvider::ExpPerLvl.rbegin()->first; }

int ExperiencePerLevelProvider::GetRequiredExp(int level) const {
    // Levels below 1 take 1, and those above the highest take as much as it does.
    return level < 1 ? 1 : EconomyMetricsProvider::ExpPerLvl.at(std::min(level, MaxLevel()));
}

}
