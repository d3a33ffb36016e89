#pragma once

#include "Core/Computer/BiosInfo.h"
#include "Core/Computer/InstalledComponents.h"

// What the settings of a BIOS do: how much faster parts run by their voltage, and how much hotter they get, in degrees. Of
// several parts of a kind it is their average, and 0 when there are none.
namespace Wirecat::Core::ComputerSystem::Bios::BiosExtensions {

using Software::InstalledComponents;

// The settings of an installed card or module. Each has its own since the last reset.
const auto& SettingsOf(const auto& settings, const auto& part) {
    const auto* found = settings.Find(part.Reference->ID);
    if (!found) throw Exception("The BIOS has no settings for " + part.Reference->ID);
    return *found;
}

Frequency GetMainFrequencyBonus(const OverclockInfo& info);
Frequency GetGpuMemoryFrequencyBonus(const OverclockInfo& info);
// All parts of the kind together have this bonus.
Frequency GetCpuFrequencyBonuses(const BiosInfo& info);
Frequency GetRamFrequencyBonuses(const BiosInfo& info);
Frequency GetGpuFrequencyBonuses(const BiosInfo& info);
Frequency GetGpuMemoryFrequencyBonuses(const BiosInfo& info);

// Clocks at the parts' boost clocks or above cost this much.
float GetCpuFrequencyAvarageTemperaturePenalty(const BiosInfo& info, const InstalledComponents& components);
float GetRamsFrequencyAvarageTemperaturePenalty(const BiosInfo& info, const InstalledComponents& components);
float GetGpusFrequencyAvarageTemperaturePenalty(const BiosInfo& info, const InstalledComponents& components);
// What the voltages cost; a lower one cools.
float GetCpuVoltageAvarageTemperaturePenalty(const BiosInfo& info);
float GetRamsVoltageAvarageTemperaturePenalty(const BiosInfo& info);
float GetGpusVoltageAvarageTemperaturePenalty(const BiosInfo& info);

}
