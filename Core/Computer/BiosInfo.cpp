#include "Core/Computer/BiosInfo.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/Computer.h"
#include "engine/values/Format.h"
#include "engine/values/Number.h"

namespace Wirecat::Core::ComputerSystem::Bios {

using namespace Databases::ComputerItems;

void OverclockInfo::SetVoltage(float voltage) {
    if (!(voltage >= MinVoltageOverclock && voltage <= MaxVoltageOverclock))
        throw ArgumentException(Format("Voltage must be between {0} and {1}", MinVoltageOverclock, MaxVoltageOverclock));
    _volatage = static_cast<float>(Number::RoundToEven(voltage, 2));
}

void BiosInfo::Reset(const Computer& computer, const Databases::ComputerItemsDb& db) {
    *this = {};
    for (const auto& reference : computer.Items) {
        const auto item = db[*reference];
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

}
