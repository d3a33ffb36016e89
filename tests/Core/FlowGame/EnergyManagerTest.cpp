/*
 * Checks how energy grows back with time and how taking or adding it works with that growth. A
 * test sets energy and the start of the growing unit on the user, moves the time on, and lets the
 * manager act through World::Update or a direct call. Growth is counted from RenewStartTime, at
 * 300 seconds a unit up to 20.
 */
#include "Core/FlowGame/EnergyManager.h"

#include "Core/Costs/CostKinds.h"
#include "Core/FlowGame/EnergyData.h"
#include "Core/PlayerTest.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using Managers::EnergyManager;

namespace {

struct EnergyManagerTest : PlayerTest {
    // Time passes at a stroke, and the manager looks once.
    void Pass(double seconds) {
        // Now measures the growth, while Clock and World::Update make the manager look.
        Now += TimeSpan::FromSeconds(seconds);
        Clock::Advance(0.11);
        World::Update();
    }
    int Energy() { return User->EnergyData->Value(); }
    double Grown() { return (Now - User->EnergyData->RenewStartTime).TotalSeconds(); }
    void Start(int energy, double grown) {
        User->EnergyData->SetValue(energy);
        User->EnergyData->RenewStartTime = Now - TimeSpan::FromSeconds(grown);
    }
};

}

TEST_F(EnergyManagerTest, GrowsBackToItsLimitAndKeepsWhatAUnitHasGrown) {
    // Energy and seconds at first, how long one waits, and both afterwards.
    const std::tuple<int, double, double, int, double> cases[] = {{15, 0, 299, 15, 299},   {15, 0, 300, 16, 0},     {18, 0, 950, 20, 50},
                                                                  {20, 0, 1000, 20, 1000}, {50, 0, 1000, 50, 1000}, {0, 250, 100, 1, 50}};
    // 18 with 950 seconds makes three units and 50 seconds over: two fit under 20, and the 50 are
    // kept. At 20 or above the start time is left alone.
    for (const auto& [energy, grown, wait, energyThen, grownThen] : cases) {
        Start(energy, grown);
        const EnergyManager manager(Session);
        Pass(wait);
        EXPECT_EQ(std::pair(Energy(), Grown()), std::pair(energyThen, grownThen)) << energy << " after " << wait;
    }
}

TEST_F(EnergyManagerTest, SavesNothingBeforeAUnitIsDue) {
    Start(15, 0);
    const EnergyManager manager(Session);
    // Asking also forgets earlier saves, so the next question covers what follows.
    WasSaved();
    for (int i = 0; i < 29; ++i) Pass(10);
    EXPECT_FALSE(WasSaved());
    Pass(10);
    EXPECT_TRUE(WasSaved());
}

TEST_F(EnergyManagerTest, BeginsToGrowWhenItFallsBelowTheLimitWhoeverTookIt) {
    EnergyManager manager(Session);
    Start(20, 100'000);
    EXPECT_TRUE(manager.TrySubtractEnergy(5));
    // The old start is dropped, or the 100'000 seconds would fill the energy again at once.
    EXPECT_EQ(Grown(), 0);
    Pass(100);
    EXPECT_TRUE(manager.TrySubtractEnergy(3));
    EXPECT_EQ(Grown(), 100);
    EXPECT_EQ(manager.TimeToNextEnergy(), TimeSpan::FromSeconds(200));
    // 12 are left, so 8 are missing: 200 seconds for the unit under way and 300 for each of the
    // other seven.
    EXPECT_EQ(manager.TimeToFullRecharge(), TimeSpan::FromSeconds(200 + 7 * 300));

    Start(20, 100'000);
    // The cost takes energy without the manager, which must still notice the fall before it counts
    // any growth.
    EXPECT_TRUE(CostSystem::EnergyCost(20).Withdraw(*User, "test", {}));
    Pass(1);
    EXPECT_EQ(Energy(), 0);
}

TEST_F(EnergyManagerTest, GivesNoMoreThanThereIs) {
    EnergyManager manager(Session);
    Start(4, 0);
    WasSaved();
    EXPECT_FALSE(manager.TrySubtractEnergy(5));
    EXPECT_FALSE(WasSaved());
    EXPECT_EQ(Energy(), 4);
    manager.AddEnergy(30);
    EXPECT_EQ(Energy(), 34);
    EXPECT_EQ(manager.TimeToFullRecharge(), TimeSpan::Zero);
}
