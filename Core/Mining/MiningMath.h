#pragma once

#include "engine/values/Number.h"
#include "foundation/Names.h"

// What mining earns.
namespace Wirecat::Core::UserSystem::Mining::MiningMath {

inline constexpr int MaxComponents = 10;
inline constexpr double MinRarity = 1, MaxRarity = 5;
inline constexpr double IntervalHours = 3;
// How long a computer mines until somebody has to collect.
inline constexpr int CycleHours = 11;

// What a full cycle brings for each thousand points of the computer, before any upgrade.
inline constexpr int CoinsPerThousandPoints = 20;

inline int ProfitOf(int totalScore) {
    return static_cast<int>(Number::RoundToEven(static_cast<float>(totalScore) / 1000 * CoinsPerThousandPoints));
}

// By the number of a computer's parts and their average rarity, from 1 to 5.
constexpr double RewardPerInterval(int installedCount, double avgRarity) {
    constexpr int RewardPerPart = 10;
    return std::clamp(avgRarity, MinRarity, MaxRarity) * std::clamp(installedCount, 0, MaxComponents) * RewardPerPart;
}

}
