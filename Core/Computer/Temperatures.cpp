/*
 * Works out how warm the processor, the graphics cards and the memory modules get from their
 * ratings, the BIOS settings and the load on them. For each kind, CalculateTemperature takes the
 * load from the running program's requirements or from an idle share, while
 * GetStressTestTemperature takes the parts' own ratings. Both hand it to the With of their class,
 * which holds the formula. Each formula scales Surroundings by the load and then adds the
 * penalties for overclocking. The settings are read anew on each call.
 */
#include "Core/Computer/Temperatures.h"

#include "Core/Computer/BiosExtensions.h"
#include "engine/values/Number.h"
#include "engine/values/Random.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::ComputerSystem::Software::Temperatures {

using namespace Databases::Software;
using namespace Bios::BiosExtensions;
using Bios::Frequency;

namespace {

constexpr int HottestSurroundings = 45;
// How much of a part is in use when no program asks for more.
constexpr double IdleLoad = 0.3;

// Multiplies the TDP of a water cooler, so that one of 0.1 kW counts as 0.15 kW.
constexpr double WaterCooling = 1.5;
// What a degree of conduction takes off a processor that is covered all over, and what is added to a dry one.
constexpr float DegreesPerConduction = 0.5f;
constexpr float DryProcessor = 15;

// One unit of memory load adds 5 % of the surroundings, which is 2.25 degrees at 45.
constexpr double DegreesPerLoad = 0.05;
// Counted in the same units as the load: a module without a radiator gets 5 * 0.05, a quarter of
// the surroundings, on top.
constexpr int NoRadiator = 5, Lights = 5;

// Overloads for each type of value that Demanded is used with. 30 % of 8 threads is 2.4 and gives
// 2.
int ShareOf(int whole, double share) { return Number::Truncate<int>(whole * share); }
Frequency ShareOf(Frequency whole, double share) { return {Number::Truncate<std::int64_t>(static_cast<double>(whole.Hertz) * share)}; }
MemorySize ShareOf(MemorySize whole, double share) { return {Number::Truncate<std::uint64_t>(static_cast<double>(whole.Bytes) * share)}; }

// The weakest of several parts of a kind says how much all have to do.
template <class Part, class Value> Value Smallest(const std::vector<InstalledComponents::InstalledItem<Part>>& parts, Value Part::*member) {
    // There has to be at least one part, since front() of an empty vector is undefined. The
    // callers return before this when they have none.
    Value smallest = (*parts.front().Item).*member;
    for (const auto& part : parts) smallest = std::min(smallest, (*part.Item).*member);
    return smallest;
}

// An empty list would divide zero by zero and give NaN, so callers have to rule it out first.
float Average(const auto& parts, const auto& getDegrees) {
    double sum = 0;
    for (const auto& part : parts) sum += getDegrees(part);
    return static_cast<float>(sum / static_cast<double>(parts.size()));
}

}

std::optional<float> Temperature::GetTemperature() const {
    const std::optional<float> degrees = CalculateTemperature();
    if (!degrees) return std::nullopt;
    // Drawn anew on each call, so two readings in a row may differ. Whoever needs a steady value
    // calls CalculateTemperature.
    return *degrees + static_cast<float>(Random::Global().Int(-2, 2));
}

// Each fan slot takes off one degree: a case with 4 slots gives 41. Without a case the full 45
// remains.
int Temperature::Surroundings() const { return HottestSurroundings - (_parts.PCCase ? _parts.PCCase.Item->FanSlots : 0); }

// Class is deduced apart from Demand because a pointer to an inherited member has the type of the
// base that declares it.
template <class Demand, class Class, class Value> Value Temperature::Demanded(Value Class::*member, Value whole) const {
    Value value = ShareOf(whole, IdleLoad);
    // The constructors default to an empty function, and calling that would throw.
    if (!_getRequirements) return value;
    // Of several demands of one kind the last counts.
    for (const auto& requirement : _getRequirements()) {
        // The demand replaces the idle share, even when it is smaller. Requirements of other
        // kinds, and null ones, fail the cast and are passed over.
        if (const auto* demand = dynamic_cast<const Demand*>(requirement.get())) value = demand->*member;
    }
    return value;
}

std::optional<float> CPUTemperature::CalculateTemperature() const {
    if (!Parts().CPU) return std::nullopt;
    const auto& processor = *Parts().CPU.Item;
    // The cast makes both arguments agree on one Value; otherwise the template couldn't deduce it.
    return With(Demanded<CpuThreadRequirement>(&CpuThreadRequirement::Threads, static_cast<int>(processor.ThreadCount)),
                Demanded<CpuFrequencyRequirement>(&CpuFrequencyRequirement::Frequency, processor.CoreClock));
}

std::optional<float> CPUTemperature::GetStressTestTemperature() const {
    if (!Parts().CPU) return std::nullopt;
    // All threads at CoreClock make a load of 1 if the boosted frequency equals it, and less if
    // the boost is higher.
    return With(Parts().CPU.Item->ThreadCount, Parts().CPU.Item->CoreClock);
}

// The caller has checked that there is a processor. A cooler with a TDP of zero counts as none,
// which also keeps the division below from dividing by zero.
std::optional<float> CPUTemperature::With(int threads, Frequency clock) const {
    const auto& processor = *Parts().CPU.Item;
    if (!Parts().Cooler || Parts().Cooler.Item->TDP.KW() == 0) return std::nullopt;
    const double cooling = Parts().Cooler.Item->TDP.KW() * (Text::EqualIgnoringCase(Parts().Cooler.Item->Type, "water") ? WaterCooling : 1);
    // 4 threads at 3000 MHz, on a processor with 8 threads boosted to 4000 MHz, make 12000 / 32000
    // = 0.375. Nothing caps it at 1.
    const double load =
        clock.MHz() * threads / (Settings().CpuOverclock.GetBoostedFrequency().MHz() * static_cast<double>(processor.ThreadCount));

    const AppliedThermalGreaseData applied = Parts().CPU.Reference->GetAppliedTG();
    const auto grease = Databases::ComputerItemsDb::Instance->ThermalGreases[applied.TgDbId];
    // An amount of 1 with a conduction of 8 takes off 4 degrees. Without a known grease the relief
    // is negative, so subtracting it below adds 15.
    const float relief = grease ? applied.Amount * static_cast<float>(grease->Conduction) * DegreesPerConduction : -DryProcessor;
    // With surroundings of 41, a load of 0.375, a TDP of 0.1 kW and cooling of 0.2 kW, this is 41
    // * 1.1875, about 48.7, before relief and penalties.
    return static_cast<float>(Surroundings() * (1 + load * processor.TDP.KW() / cooling)) - relief +
           GetCpuFrequencyAvarageTemperaturePenalty(Settings(), Parts()) + GetCpuVoltageAvarageTemperaturePenalty(Settings());
}

std::optional<float> GPUTemperature::CalculateTemperature() const {
    const auto& cards = Parts().GPUs;
    if (cards.empty()) return std::nullopt;
    using Card = Databases::ComputerItems::GPU;
    // The idle shares go by the weakest card, and each value is taken from the smallest on its
    // own, so they may come from different cards.
    return With(Demanded<GpuCoreFrequencyRequirement>(&GpuCoreFrequencyRequirement::Frequency, Smallest(cards, &Card::CoreClock)),
                Demanded<GpuRamCapacityRequirement>(&GpuRamCapacityRequirement::MemorySize, Smallest(cards, &Card::Memory)),
                Demanded<GPURamFrequencyRequirement>(&GPURamFrequencyRequirement::Frequency, Smallest(cards, &Card::MemoryClock)));
}

std::optional<float> GPUTemperature::GetStressTestTemperature() const {
    const auto& cards = Parts().GPUs;
    if (cards.empty()) return std::nullopt;
    using Card = Databases::ComputerItems::GPU;
    return With(Smallest(cards, &Card::CoreClock), Smallest(cards, &Card::Memory), Smallest(cards, &Card::MemoryClock));
}

float GPUTemperature::With(Frequency clock, MemorySize memory, Frequency memoryClock) const {
    // Memory size times its clock outweighs the core: 8000 MB at 1000 MHz with a core of 1500 MHz
    // gives 4,000,000 + 1500.
    const auto power = [](Frequency core, MemorySize size, Frequency sizeClock) { return size.MB() * sizeClock.MHz() / 2 + core.MHz(); };
    const double demanded = power(clock, memory, memoryClock);
    const float average = Average(Parts().GPUs, [&](const auto& card) {
        const Bios::GPUOverclockInfo& info = SettingsOf(Settings().GpusOverclock, card);
        const double load = demanded / power(info.GetBoostedFrequency(), card.Item->Memory, info.GetRamBoostedFrequency());
        // The demand isn't divided among the cards; each is measured against all of it. A load of
        // 1 doubles the surroundings, from 41 to 82.
        return Surroundings() * (1 + load);
    });
    // The penalties are added once to the average, not to each card.
    return average + GetGpusFrequencyAvarageTemperaturePenalty(Settings(), Parts()) + GetGpusVoltageAvarageTemperaturePenalty(Settings());
}

std::optional<float> RAMTemperature::CalculateTemperature() const {
    const auto& modules = Parts().RAMs;
    if (modules.empty()) return std::nullopt;
    using Module = Databases::ComputerItems::RAM;
    return With(Demanded<TotalRamSizeRequirement>(&TotalRamSizeRequirement::MemorySize, Smallest(modules, &Module::Capacity)),
                Demanded<RamFrequencyRequirement>(&RamFrequencyRequirement::Frequency, Smallest(modules, &Module::MemoryClock)));
}

std::optional<float> RAMTemperature::GetStressTestTemperature() const {
    const auto& modules = Parts().RAMs;
    if (modules.empty()) return std::nullopt;
    using Module = Databases::ComputerItems::RAM;
    return With(Smallest(modules, &Module::Capacity), Smallest(modules, &Module::MemoryClock));
}

float RAMTemperature::With(MemorySize size, Frequency clock) const {
    const float average = Average(Parts().RAMs, [&](const auto& module) {
        const double has = module.Item->Capacity.MB() * SettingsOf(Settings().RamsOverclock, module).GetBoostedFrequency().MHz();
        const int extra = (module.Item->HasRadiator ? 0 : NoRadiator) + (module.Item->RGB ? Lights : 0);
        // A module that has just what is demanded, with neither radiator nor lights, gets 1 + (1 +
        // 5) * 0.05 = 1.3 times the surroundings: 53.3 degrees at 41.
        return Surroundings() * (1 + (size.MB() * clock.MHz() / has + extra) * DegreesPerLoad);
    });
    return average + GetRamsFrequencyAvarageTemperaturePenalty(Settings(), Parts()) + GetRamsVoltageAvarageTemperaturePenalty(Settings());
}

}
