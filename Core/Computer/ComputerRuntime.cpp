/*
 * Keeps a computer going while somebody uses it. Three routines poll the temperatures once a
 * second and pass whole degrees on to the events. The temperature objects can call back into
 * GetRequirements, so the load they see follows the list of running programs at that moment.
 * SetRunningState governs the rest: entering the operating system starts the viruses, and every
 * other state stops them and empties the list of programs.
 */
#include "Core/Computer/ComputerRuntime.h"

#include "Core/Software/SoftwareDb.h"
#include "engine/data/EnumNames.h"
#include "engine/values/Log.h"
#include "engine/values/Number.h"

namespace Wirecat::Core::ComputerSystem::Software {

// The members are built in the order of the header, with _computer after the calculators, which is
// why only the last use moves the pointer. _runningApps is built later still, so the callbacks
// mustn't be called while the temperature objects are being constructed.
ComputerRuntime::ComputerRuntime(std::shared_ptr<ComputerSystem::Computer> computer)
    : CPUTemperature(
          computer, [this]() -> auto& { return GetRequirements(); }),
      GPUTemperature(
          computer, [this]() -> auto& { return GetRequirements(); }),
      RAMTemperature(
          computer, [this]() -> auto& { return GetRequirements(); }),
      FPSCalculator(computer), _computer(std::move(computer)) {
    RunTemperatureMonitor(CPUTemperature, [this](float degrees) { OnCpuTemperatureChanged(degrees); }).Start(this);
    RunTemperatureMonitor(GPUTemperature, [this](float degrees) { OnGpuTemperatureChanged(degrees); }).Start(this);
    RunTemperatureMonitor(RAMTemperature, [this](float degrees) { OnRamTemperatureChanged(degrees); }).Start(this);
    // StartAll runs only when the state changes to OS, so a virus that arrives later has to be
    // started here.
    _computer->SoftwareInfo.Viruses.CollectionChanged.Add(this, [this](const auto& change) {
        for (const auto& virus : change.NewItems) virus->Start(*_computer);
    });
}

Routine ComputerRuntime::RunTemperatureMonitor(const Temperatures::Temperature& temperature, std::function<void(float)> onChange) {
    for (std::optional<float> last;;) {
        const std::optional<float> reading = temperature.GetTemperature();
        if (!reading) co_return;
        // Rounding comes before the comparison, so small swings stay quiet: 45.4 and then 45.3
        // both give 45 and are told once. The first reading is told in any case, because `last`
        // starts out empty.
        const float degrees = static_cast<float>(Number::RoundToEven(*reading));
        if (std::exchange(last, degrees) != degrees) onChange(degrees);
        co_await Seconds(1);
    }
}

void ComputerRuntime::SetRunningState(RunningState state) {
    // Setting the same state again does nothing, so the viruses aren't started twice.
    if (std::exchange(_state, state) == state) return;
    Log::Info("Running state changed to: " + NameOf(state));
    if (state == RunningState::OS) return _computer->SoftwareInfo.Viruses.StartAll(*_computer);
    _runningApps.Clear();
    _computer->SoftwareInfo.Viruses.StopAll();
}

void ComputerRuntime::RunApp(const std::string& appId) {
    if (!_runningApps.Add(appId, RunSettings::Recomended)) Log::Warning("App " + appId + " is already running.");
}

void ComputerRuntime::ChangeAppSettings(const std::string& appId, RunSettings settings) {
    if (RunSettings* current = _runningApps.Find(appId))
        *current = settings;
    else
        Log::Error("App with ID " + appId + " is not running.");
}

// The entry that stands last in _runningApps counts, with its recommended requirements whatever
// settings it runs at. The result refers to the catalogue's own entry or to the static None, never
// to a local copy.
const Temperatures::Requirements& ComputerRuntime::GetRequirements() const {
    static const Temperatures::Requirements None;
    const std::string* last = nullptr;
    for (const auto& [appId, settings] : _runningApps) last = &appId;
    const auto app = last ? (*Databases::SoftwareDb::Instance)[*last] : nullptr;
    return app ? app->RecomendedRequirements : None;
}

}
