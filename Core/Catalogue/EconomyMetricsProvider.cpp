/*
 * Builds the balance tables at program start and answers how long software takes to install. Short
 * constexpr lists hold most of the numbers, and the Make functions spread them into maps and
 * vectors. The tables are filled by dynamic initialisation, so static initialisers in other source
 * files can't count on finding them ready.
 */
#include "Core/Catalogue/EconomyMetricsProvider.h"

#include "Core/Costs/CostKinds.h"

namespace Wirecat {

using namespace Core::Databases::ComputerItems::ItemsDetails;
using Core::CostSystem::CurrencyCost;

namespace {

constexpr int InventoryLevels = 15;
constexpr int SlotsAtFirst = 800;
constexpr int SlotsPerLevel = 50;
constexpr float GemsPerLevel = 75;

constexpr float UsualInstallTime = 3;

// What each step up in voltage adds. A step down takes away as much.
struct VoltageStep {
    float Offset;
    int MainMHz;
    int GpuRamMHz;
    float Degrees;
};
// Clock changes grow with the square of the step: 6, 24, 54, 96 and 150 MHz are 6 times 1, 4, 9,
// 16 and 25. Degrees are 1.2 times the square up to the fourth step, but the last is 20, not 30.
constexpr VoltageStep VoltageSteps[] = {
    {0.01f, 6, 2, 1.2f}, {0.02f, 24, 8, 4.8f}, {0.03f, 54, 18, 10.8f}, {0.04f, 96, 32, 19.2f}, {0.05f, 150, 50, 20}};

std::map<float, EconomyMetricsProvider::VoltageModifiers> MakeVoltageTable(int VoltageStep::*megahertz) {
    std::map<float, EconomyMetricsProvider::VoltageModifiers> table{{0.0f, {}}};
    for (const VoltageStep& step : VoltageSteps) {
        // Enters each step twice, mirrored around zero. For the main clocks, 0.02 gives 24 MHz and
        // 4.8 degrees more, and -0.02 gives as much less. The keys are floats, which the map
        // compares exactly.
        for (const int sign : {-1, 1}) table[sign * step.Offset] = {{sign * step.*megahertz * 1'000'000LL}, sign * step.Degrees};
    }
    return table;
}

// The last level that takes so much experience.
constexpr std::pair<int, int> ExpUpToLevel[] = {{1, 15},  {2, 20},   {5, 25},    {8, 30},    {11, 35},   {15, 40},   {19, 45},  {24, 50},
                                                {29, 55}, {34, 60},  {41, 65},   {47, 70},   {54, 75},   {62, 80},   {70, 85},  {78, 90},
                                                {87, 95}, {96, 100}, {106, 105}, {117, 110}, {127, 115}, {139, 120}, {140, 125}};

std::map<int, int> MakeExpTable() {
    std::map<int, int> table;
    int level = 1;
    for (const auto& [last, experience] : ExpUpToLevel) {
        // `level` runs on from one pair to the next, so the pairs must ascend: {2, 20} fills level
        // 2, and {5, 25} fills levels 3 to 5.
        for (; level <= last; ++level) table[level] = experience;
    }
    return table;
}

std::vector<InventoryInfo> MakeInventoryTable() {
    std::vector<InventoryInfo> table(InventoryLevels);
    // Runs from 800 slots at level 0 to 800 + 50 * 14 = 1500 at level 14.
    for (int level = 0; level < InventoryLevels; ++level) table[level].OpenedSlots = SlotsAtFirst + SlotsPerLevel * level;
    const auto price = std::make_shared<CurrencyCost>(Core::UserSystem::CurrencyTransaction("HARD", GemsPerLevel));
    // Level 0 keeps an empty cost. The other levels share one price object.
    for (int level = 1; level < InventoryLevels; ++level) table[level].UpgradeCost = {price};
    return table;
}

float Find(std::span<const std::pair<std::string_view, float>> times, std::string_view softwareID) {
    const auto found = std::ranges::find(times, softwareID, [](const auto& entry) { return entry.first; });
    // An ID that isn't in the list takes the usual 3 seconds.
    return found == times.end() ? UsualInstallTime : found->second;
}

}

const std::map<float, EconomyMetricsProvider::VoltageModifiers> EconomyMetricsProvider::MainVoltageOverclockModifiers =
    MakeVoltageTable(&VoltageStep::MainMHz);
const std::map<float, EconomyMetricsProvider::VoltageModifiers> EconomyMetricsProvider::GpuRamOverclockModifiers =
    MakeVoltageTable(&VoltageStep::GpuRamMHz);

const std::map<Frequency, float> EconomyMetricsProvider::MainFrequencyOverBoostModifiers = {{0_MHz, 10}, {200_MHz, 20}, {400_MHz, 30}};
const std::map<Frequency, float> EconomyMetricsProvider::GpuRamFrequencyOverBoostModifiers = {{0_MHz, 10}, {80_MHz, 20}, {160_MHz, 30}};

const std::map<int, int> EconomyMetricsProvider::ExpPerLvl = MakeExpTable();
// The type is Wirecat::InventoryInfo. Inside the class the same name means this table, but class
// scope begins only after the qualified name.
const std::vector<InventoryInfo> EconomyMetricsProvider::InventoryInfo = MakeInventoryTable();

float EconomyMetricsProvider::GetOSInstallTime(std::string_view softwareID) {
    constexpr std::pair<std::string_view, float> Times[] = {{"OS-000", 0.25f}, {"OS-001", 0.5f}, {"OS-002", 12}};
    return Find(Times, softwareID);
}

float EconomyMetricsProvider::GetAppInstallTime(std::string_view softwareID) {
    constexpr std::pair<std::string_view, float> Times[] = {{"PR-003", 5}, {"PR-005", 4}, {"PR-009", 4}};
    return Find(Times, softwareID);
}

}
