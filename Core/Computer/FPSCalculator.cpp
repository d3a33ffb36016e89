/*
 * Rates a computer against a game by dividing the weighted power of its parts by that of the parts
 * required, and scales the ratio to frames. Both sides go through Sum and GraphicsPower, so a
 * change to either formula moves both. The parts were looked up when the calculator was made, but
 * the clocks are read from the BIOS on each call: a new overclock counts at once, a new part only
 * in a new calculator.
 */
#include "Core/Computer/FPSCalculator.h"

#include "Core/Computer/BiosExtensions.h"
#include "Core/Software/SoftwareDb.h"

namespace Wirecat::Core::ComputerSystem::Software {

using namespace Databases::Software;
using Bios::Frequency;
using Bios::BiosExtensions::SettingsOf;

namespace {

// The weights apply to the raw products, which aren't brought to a common size first. Eight
// threads at 4000 MHz are 32,000 and add 16,000.
double Sum(double cpu, double gpu, double ram) { return 0.5 * cpu + 0.4 * gpu + 0.1 * ram; }
// Memory outweighs the core clock by far: 8192 MB at 2000 MHz with a core at 1500 MHz gives
// 8,192,000 + 1500.
double GraphicsPower(MemorySize memory, Frequency memoryClock, Frequency clock) {
    return memory.MB() * memoryClock.MHz() / 2 + clock.MHz();
}

// Takes the first requirement of that kind. The result points into the list's own objects, so it
// mustn't outlive them.
template <class Kind> const Kind& Find(const std::vector<std::shared_ptr<Requirement>>& requirements) {
    for (const auto& requirement : requirements) {
        if (const auto* found = dynamic_cast<const Kind*>(requirement.get())) return *found;
    }
    throw Exception("A game doesn't say all that it needs.");
}

}

int FPSCalculator::GetFPS(std::string_view appId, RunSettings settings) const {
    const auto app = (*Databases::SoftwareDb::Instance)[appId];
    if (!app) throw ArgumentException("There is no such program: " + std::string(appId));
    if (_parts.GPUs.empty() || _parts.RAMs.empty()) return 0;
    const bool isMinimal = settings == RunSettings::Minimal;
    // High is measured against the recommended requirements too, only with a smaller scale. A
    // ratio of 1.5 to them gives 113 frames at Recomended (112.5 rounded up) and 75 at High; the
    // same ratio to the minimal ones gives 150 at Minimal.
    const int scale = isMinimal ? 100 : settings == RunSettings::Recomended ? 75 : 50;
    // Rounded to single precision, so that equal powers give exactly `scale`.
    const double ratio =
        static_cast<float>(TotalPower() / RequiredPower(isMinimal ? app->MinimalRequirements : app->RecomendedRequirements));
    return static_cast<int>(std::ceil(ratio * scale));
}

double FPSCalculator::CpuPower() const {
    return _parts.CPU ? _computer->BiosInfo.CpuOverclock.GetBoostedFrequency().MHz() * _parts.CPU.Item->ThreadCount : 0;
}

double FPSCalculator::RamPower() const {
    // Memory waits for the slowest module, and for the processor.
    Frequency clock = _computer->BiosInfo.CpuOverclock.GetBoostedFrequency();
    double size = 0;
    for (const auto& module : _parts.RAMs) {
        clock = std::min(clock, SettingsOf(_computer->BiosInfo.RamsOverclock, module).GetBoostedFrequency());
        size += module.Item->Capacity.MB();
    }
    return _parts.RAMs.empty() ? 0 : size * clock.MHz() / static_cast<double>(_parts.RAMs.size());
}

double FPSCalculator::GpuPower() const {
    // Without this the average at the end would divide zero by zero.
    if (_parts.GPUs.empty()) return 0;
    // All cards run at the clock of the slowest.
    Frequency clock{std::numeric_limits<std::int64_t>::max()}, memoryClock = clock;
    for (const auto& card : _parts.GPUs) {
        const Bios::GPUOverclockInfo& info = SettingsOf(_computer->BiosInfo.GpusOverclock, card);
        // The two lowest clocks are found separately and may come from different cards. They are
        // known only after all cards were seen, hence the second loop for the power.
        clock = std::min(clock, info.GetBoostedFrequency());
        memoryClock = std::min(memoryClock, info.GetRamBoostedFrequency());
    }
    double power = 0;
    for (const auto& card : _parts.GPUs) power += GraphicsPower(card.Item->Memory, memoryClock, clock);
    return power / static_cast<double>(_parts.GPUs.size());
}

double FPSCalculator::TotalPower() const { return Sum(CpuPower(), GpuPower(), RamPower()); }

double FPSCalculator::RequiredPower(const std::vector<std::shared_ptr<Requirement>>& requirements) {
    return Sum(Find<CpuFrequencyRequirement>(requirements).Frequency.MHz() * Find<CpuThreadRequirement>(requirements).Threads,
               GraphicsPower(Find<GpuRamCapacityRequirement>(requirements).MemorySize,
                             Find<GPURamFrequencyRequirement>(requirements).Frequency,
                             Find<GpuCoreFrequencyRequirement>(requirements).Frequency),
               Find<TotalRamSizeRequirement>(requirements).MemorySize.MB() * Find<RamFrequencyRequirement>(requirements).Frequency.MHz());
}

}
