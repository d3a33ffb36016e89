/*
 * Works out from the tables of the economy what overclocking does to clocks and temperatures. A
 * voltage is looked up as an exact key, while a clock is judged by how far it lies above the boost
 * clock. Frequency bonuses are added up over the parts of a kind, temperature penalties are
 * averaged.
 */
#include "Core/Computer/BiosExtensions.h"

#include "Core/Catalogue/EconomyMetricsProvider.h"
#include "engine/values/Number.h"

namespace Wirecat::Core::ComputerSystem::Bios::BiosExtensions {

namespace {

using Economy = EconomyMetricsProvider;
using VoltageTable = std::map<float, Economy::VoltageModifiers>;
using BoostTable = std::map<Frequency, float>;

// Only a save that somebody wrote by hand has a voltage that isn't in the table.
Economy::VoltageModifiers At(const VoltageTable& table, float voltage) {
    // Floats are compared exactly here. That works because SetVoltage rounds to two decimals, so
    // the same setting always gives the same key.
    const auto found = table.find(voltage);
    return found == table.end() ? Economy::VoltageModifiers() : found->second;
}

float GetVoltagePenalty(const OverclockInfo& info) { return At(Economy::MainVoltageOverclockModifiers, info.Volatage()).Temperature; }
float GetVoltagePenalty(const GPUOverclockInfo& info) {
    // One voltage drives both the chip and the memory of a card, so it pays for a row of each
    // table.
    return At(Economy::MainVoltageOverclockModifiers, info.Volatage()).Temperature +
           At(Economy::GpuRamOverclockModifiers, info.Volatage()).Temperature;
}

// The last row that it reaches. Even a clock exactly at the boost clock reaches the first one.
float GetBoostPenalty(const BoostTable& table, Frequency clock, Frequency boostClock) {
    // upper_bound gives the first row above the excess, and the one before it is the last row
    // reached. With rows at 0 and 100 MHz, an excess of 150 or of exactly 100 takes the second
    // row, and one of 99 the first. Below the first row there is no penalty.
    const auto above = table.upper_bound(Frequency{clock.Hertz - boostClock.Hertz});
    return above == table.begin() ? 0 : std::prev(above)->second;
}

float RoundDegrees(float degrees) { return static_cast<float>(Number::RoundToEven(degrees, 2)); }

float Average(const auto& items, const auto& getPenalty) {
    float sum = 0;
    int count = 0;
    for (const auto& item : items) {
        sum += getPenalty(item);
        ++count;
    }
    // Without parts there is nothing to divide by. Penalties of 5 and 2 give 3.5.
    return count == 0 ? 0 : RoundDegrees(sum / static_cast<float>(count));
}

Frequency Sum(const auto& infos, const auto& getBonus) {
    Frequency sum;
    // Adds raw hertz; with no parts the sum stays 0.
    for (const auto& [id, info] : infos) sum.Hertz += getBonus(info).Hertz;
    return sum;
}

}

// Depends on the voltage alone; the clock that is set plays no part.
Frequency GetMainFrequencyBonus(const OverclockInfo& info) { return At(Economy::MainVoltageOverclockModifiers, info.Volatage()).Frequency; }
Frequency GetGpuMemoryFrequencyBonus(const OverclockInfo& info) { return At(Economy::GpuRamOverclockModifiers, info.Volatage()).Frequency; }

Frequency GetCpuFrequencyBonuses(const BiosInfo& info) { return GetMainFrequencyBonus(info.CpuOverclock); }
Frequency GetRamFrequencyBonuses(const BiosInfo& info) { return Sum(info.RamsOverclock, &GetMainFrequencyBonus); }
Frequency GetGpuFrequencyBonuses(const BiosInfo& info) { return Sum(info.GpusOverclock, &GetMainFrequencyBonus); }
Frequency GetGpuMemoryFrequencyBonuses(const BiosInfo& info) { return Sum(info.GpusOverclock, &GetGpuMemoryFrequencyBonus); }

float GetCpuFrequencyAvarageTemperaturePenalty(const BiosInfo& info, const InstalledComponents& components) {
    // Without a processor there is no boost clock to compare with.
    if (!components.CPU) return 0;
    return GetBoostPenalty(Economy::MainFrequencyOverBoostModifiers, info.CpuOverclock.Frequency, components.CPU.Item->BoostClock);
}

float GetRamsFrequencyAvarageTemperaturePenalty(const BiosInfo& info, const InstalledComponents& components) {
    return Average(components.RAMs, [&](const auto& module) {
        // Goes over the installed modules, and SettingsOf throws for one without settings. The
        // settings must therefore have been reset since the module was put in.
        return GetBoostPenalty(Economy::MainFrequencyOverBoostModifiers, SettingsOf(info.RamsOverclock, module).Frequency,
                               module.Item->MemoryBoostClock);
    });
}

float GetGpusFrequencyAvarageTemperaturePenalty(const BiosInfo& info, const InstalledComponents& components) {
    return Average(components.GPUs, [&](const auto& card) {
        const GPUOverclockInfo& settings = SettingsOf(info.GpusOverclock, card);
        // Chip and memory are each measured against their own boost clock and table, and added up
        // before the average over the cards is taken.
        return GetBoostPenalty(Economy::MainFrequencyOverBoostModifiers, settings.Frequency, card.Item->BoostClock) +
               GetBoostPenalty(Economy::GpuRamFrequencyOverBoostModifiers, settings.RamFrequency, card.Item->MemoryBoostClock);
    });
}

float GetCpuVoltageAvarageTemperaturePenalty(const BiosInfo& info) { return RoundDegrees(GetVoltagePenalty(info.CpuOverclock)); }
float GetRamsVoltageAvarageTemperaturePenalty(const BiosInfo& info) {
    // Goes over the settings, not the installed modules, so it needs no components.
    return Average(info.RamsOverclock, [](const auto& entry) { return GetVoltagePenalty(entry.second); });
}
float GetGpusVoltageAvarageTemperaturePenalty(const BiosInfo& info) {
    return Average(info.GpusOverclock, [](const auto& entry) { return GetVoltagePenalty(entry.second); });
}

}
