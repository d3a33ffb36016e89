/*
 * Pins when a change of energy is told: the listener gets the old and the new value, and setting
 * 50 twice calls it once.
 */
#include "Core/FlowGame/EnergyData.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;
using testing::ElementsAre;

TEST(EnergyData, TellsOnlyOfRealChanges) {
    EnergyData energy;
    std::vector<std::pair<int, int>> changes;
    energy.OnEnergyChanged.Add([&](int old, int now) { changes.emplace_back(old, now); });
    for (const int value : {50, 50, 45}) energy.SetValue(value);
    EXPECT_THAT(changes, ElementsAre(std::pair(0, 50), std::pair(50, 45)));
}
