#pragma once

#include "Core/Catalogue/Units.h"
#include "Core/Costs/Cost.h"

namespace Wirecat {

// What the player's parts may be kept in at one level of the inventory, and what it costs to get there.
struct InventoryInfo {
    int OpenedSlots = 0;
    std::vector<std::shared_ptr<Core::CostSystem::Cost>> UpgradeCost;
};

// The numbers by which the game is balanced and that stand in no data file.
struct EconomyMetricsProvider {
    using Frequency = Core::Databases::ComputerItems::ItemsDetails::Frequency;

    // What a change of voltage does to a part.
    struct VoltageModifiers {
        EconomyMetricsProvider::Frequency Frequency;
        // In degrees.
        float Temperature = 0;
    };
    // By the difference to the part's own voltage, in steps of a hundredth. The first table is for all clocks but that of graphics
    // memory.
    static const std::map<float, VoltageModifiers> MainVoltageOverclockModifiers;
    static const std::map<float, VoltageModifiers> GpuRamOverclockModifiers;
    static constexpr float MinVoltageOverclock = -0.05f;
    static constexpr float MaxVoltageOverclock = 0.05f;
    static constexpr float StepVoltageOverclock = 0.01f;

    // How many degrees hotter a part gets that runs so much faster than its boost clock, or more. One that doesn't gets no hotter.
    static const std::map<Frequency, float> MainFrequencyOverBoostModifiers;
    static const std::map<Frequency, float> GpuRamFrequencyOverBoostModifiers;
    static constexpr Frequency FrequencyOverclockStep{100'000'000};
    static constexpr Frequency FrequencyOverclockMax{500'000'000};
    static constexpr Frequency FrequencyOverclockGpuRamStep{40'000'000};
    static constexpr Frequency FrequencyOverclockGpuRamMax{200'000'000};

    // What a computer without a graphics card counts for in the stress test.
    static constexpr int IntegratedGraphicPoints = 50;
    // In degrees.
    static constexpr int GameCrashTemperature = 100;
    // How much of a full tube one processor takes.
    static constexpr float TGConsumptionPerCpu = 0.25f;

    // How much experience leads from each level of reputation to the next, from level 1 on.
    static const std::map<int, int> ExpPerLvl;
    // The index is the level, from 0 on.
    static const std::vector<Wirecat::InventoryInfo> InventoryInfo;

    // How long it takes to install a system or a program, in seconds.
    static float GetOSInstallTime(std::string_view softwareID);
    static float GetAppInstallTime(std::string_view softwareID);
};

}
