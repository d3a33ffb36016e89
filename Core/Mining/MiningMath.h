#pragma once

#include "foundation/Names.h"

// What mining earns.
namespace Wirecat::Core::UserSystem::Mining::MiningMath {

inline constexpr int MaxComponents = 10;
inline constexpr double MinRarity = 1, MaxRarity = 5;
inline constexpr double IntervalHours = 3;

// By the number of a computer's parts and their average rarity, from 1 to 5.
constexpr double RewardPerInterval(int installedCount, double avgRarity) {
    constexpr int RewardPerPart = 10;
    return std::clamp(avgRarity, MinRarity, MaxRarity) * std::clamp(installedCount, 0, MaxComponents) * RewardPerPart;
}

}
