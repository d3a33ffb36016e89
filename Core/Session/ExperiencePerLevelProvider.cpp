#include "Core/Session/ExperiencePerLevelProvider.h"

namespace Wirecat::Core {

namespace {

// The last levels of the steps. All levels of a step take the same, and so much more than those of the step before.
constexpr std::array LastLevels{1, 2, 5, 8, 11, 15, 19, 24, 29, 34, 41, 47, 54, 62, 70, 78, 87, 96, 106, 117, 127, 139, 140};
constexpr int ExpOfFirstStep = 15;
constexpr int ExpPerStep = 5;

}

int ExperiencePerLevelProvider::MaxLevel() const { return LastLevels.back(); }

int ExperiencePerLevelProvider::GetRequiredExp(int level) const {
    if (level < 1) return 1;
    const auto step = std::ranges::lower_bound(LastLevels, std::min(level, MaxLevel())) - LastLevels.begin();
    return ExpOfFirstStep + static_cast<int>(step) * ExpPerStep;
}

}
