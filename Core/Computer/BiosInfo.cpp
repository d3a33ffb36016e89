/*
 * Keeps the settings of a computer's BIOS within their rules. Reset takes the clocks from the
 * catalogue, SetVoltage lets only allowed voltages in, and the boosted clocks add what the tables
 * of the economy grant for that voltage.
 */
#include "Core/Computer/BiosInfo.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/EconomyMetricsProvider.h"
#include "Core/Computer/Computer.h"
#include "engine/values/Format.h"
#include "engine/values/Number.h"

namespace Wirecat::Core::ComputerSystem::Bios {

using namespace Databases::ComputerItems;

namespace {

Frequency Boost(Frequency clock, const std::map<float, EconomyMetricsProvider::VoltageModifiers>& modifiers, float voltage) {
    const auto found = modifiers.find(voltage);
    // A voltage without a row leaves the clock as it is.
    return found == modifiers.end() ? clock : Frequency{clock.Hertz + found->second.Frequency.Hertz};
}

}

Frequency OverclockInfo::GetBoostedFrequency() const {
    return Boost(Frequency, EconomyMetricsProvider::MainVoltageOverclockModifiers, _volatage);
}

Frequency GPUOverclockInfo::GetRamBoostedFrequency() const {
    return Boost(RamFrequency, EconomyMetricsProvider::GpuRamOverclockModifiers, Volatage());
}

void OverclockInfo::SetVoltage(float voltage) {
    constexpr float lowest = EconomyMetricsProvider::MinVoltageOverclock, highest = EconomyMetricsProvider::MaxVoltageOverclock;
    // Asked this way round so that NaN, for which both comparisons are false, is refused too.
    if (!(voltage >= lowest && voltage <= highest)) throw ArgumentException(Format("Voltage must be between {0} and {1}", lowest, highest));
    // The tables are searched for exactly this float, so 0.0501 has to become 0.05 to find its
    // row.
    _volatage = static_cast<float>(Number::RoundToEven(voltage, 2));
}

// Starts from empty settings, so that parts which are gone leave none behind and voltages return
// to 0.
void BiosInfo::Reset(const Computer& computer, const Databases::ComputerItemsDb& db) {
    *this = {};
    for (const auto& reference : computer.Items) {
        const auto item = db[*reference];
        // A part that the catalogue doesn't know gives a null item. All three casts then give
        // null, and it gets no settings.
        if (const auto* processor = dynamic_cast<const CPU*>(item.get())) {
            CpuOverclock.Frequency = processor->CoreClock;
        } else if (const auto* memory = dynamic_cast<const RAM*>(item.get())) {
            RamsOverclock[reference->ID].Frequency = memory->MemoryClock;
        } else if (const auto* card = dynamic_cast<const GPU*>(item.get())) {
            GPUOverclockInfo& info = GpusOverclock[reference->ID];
            info.Frequency = card->CoreClock;
            info.RamFrequency = card->MemoryClock;
        }
    }
}

bool BiosInfo::HasChanges(const BiosInfo& other) const {
    const auto isSame = [](const auto& settings, const auto& others) {
        // With equal counts, finding each entry in the other map is enough. Without the count, an
        // additional entry over there would go unnoticed. The order of entries doesn't matter.
        return settings.Count() == others.Count() && std::ranges::all_of(settings, [&](const auto& entry) {
                   const auto* found = others.Find(entry.first);
                   return found && *found == entry.second;
               });
    };
    return CpuOverclock != other.CpuOverclock || !isSame(RamsOverclock, other.RamsOverclock) || !isSame(GpusOverclock, other.GpusOverclock);
}

}
