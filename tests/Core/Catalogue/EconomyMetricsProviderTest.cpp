/*
 * Pins the tables for overclocking and for buying inventory room. The first test rebuilds the
 * eleven voltage offsets from -0.05 to 0.05 and looks them up in both modifier maps, then
 * spot-checks values at the ends. The second pins the first and last inventory steps: 800 slots at
 * no cost, 1500 for 75.
 */
#include "Core/Catalogue/EconomyMetricsProvider.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::Databases::ComputerItems::ItemsDetails;
using Metrics = EconomyMetricsProvider;

TEST(EconomyMetricsProvider, HasAnEntryForEachStepOfVoltage) {
    // Step -5 is rounded to hundredths as a double and only then narrowed, giving -0.05f.
    for (int step = -5; step <= 5; ++step) {
        // As the settings round what the player chose.
        const auto offset = static_cast<float>(std::round(static_cast<double>(step) * 0.01 * 100) / 100);
        ASSERT_TRUE(Metrics::MainVoltageOverclockModifiers.contains(offset)) << step;
        ASSERT_TRUE(Metrics::GpuRamOverclockModifiers.contains(offset)) << step;
    }
    EXPECT_EQ(Metrics::MainVoltageOverclockModifiers.at(-0.05f).Frequency, Frequency{-150'000'000});
    EXPECT_EQ(Metrics::MainVoltageOverclockModifiers.at(-0.05f).Temperature, -20);
    EXPECT_EQ(Metrics::GpuRamOverclockModifiers.at(Metrics::MaxVoltageOverclock).Frequency, 50_MHz);
}

TEST(EconomyMetricsProvider, SellsRoomForParts) {
    ASSERT_EQ(Metrics::InventoryInfo.size(), 15u);
    EXPECT_EQ(Metrics::InventoryInfo.front().OpenedSlots, 800);
    EXPECT_TRUE(Metrics::InventoryInfo.front().UpgradeCost.empty());
    EXPECT_EQ(Metrics::InventoryInfo.back().OpenedSlots, 1500);
    EXPECT_EQ(Metrics::InventoryInfo.back().UpgradeCost.at(0)->Target(), 75);
}
