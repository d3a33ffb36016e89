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
// The bonuses of all parts of a kind.
Frequency GetCpuFrequencyBonuses(const BiosInfo& info);
Frequency GetRamFrequencyBonuses(const BiosInfo& info);
Frequency GetGpuFrequencyBonuses(const BiosInfo& info);
Frequency GetGpuMemoryFrequencyBonuses(const BiosInfo& info);

// How many degrees hotter clocks at or above the boost clock make the parts.
float GetCpuFrequencyAvarageTemperaturePenalty(const BiosInfo& info, const InstalledComponents& components);
float GetRamsFrequencyAvarageTemperaturePenalty(const BiosInfo& info, const InstalledComponents& components);
float GetGpusFrequencyAvarageTemperaturePenalty(const BiosInfo& info, const InstalledComponents& components);
// How many degrees hotter the voltages make the parts; less than zero for lower voltages.
float GetCpuVoltageAvarageTemperaturePenalty(const BiosInfo& info);
float GetRamsVoltageAvarageTemperaturePenalty(const BiosInfo& info);
float GetGpusVoltageAvarageTemperaturePenalty(const BiosInfo& info);

}
