#pragma once

#include "Core/Computer/FPSCalculator.h"
#include "Core/Computer/Temperatures.h"

namespace Wirecat::Core::ComputerSystem::Software {

enum class RunningState { None, BIOS, Booting, OS, Crashed };

// A computer that somebody sits before: what runs on it, how warm that makes it, and what its viruses do. It all ends with this.
class ComputerRuntime : public Listener {
public:
    // In Mbit a second.
    static constexpr int InternetSpeed = 1;

    explicit ComputerRuntime(std::shared_ptr<ComputerSystem::Computer> computer);
    ~ComputerRuntime() { _computer->SoftwareInfo.Viruses.StopAll(); }

    // Tells whole degrees, when they have changed. A part that isn't there has none.
    Event<float> OnCpuTemperatureChanged;
    Event<float> OnGpuTemperatureChanged;
    Event<float> OnRamTemperatureChanged;

    const Temperatures::CPUTemperature CPUTemperature;
    const Temperatures::GPUTemperature GPUTemperature;
    const Temperatures::RAMTemperature RAMTemperature;
    const Software::FPSCalculator FPSCalculator;

    // Programs run and viruses work only under an operating system.
    void SetRunningState(RunningState state);

    void RunApp(const std::string& appId);
    void StopApp(std::string_view appId) { _runningApps.Remove(appId); }
    void ChangeAppSettings(const std::string& appId, RunSettings settings);
    // What the program asks of the computer that counts as the one in use; nothing when none runs.
    const Temperatures::Requirements& GetRequirements() const;

    // Reads a temperature each second and tells of each new whole degree. Without a reading it ends.
    static Routine RunTemperatureMonitor(const Temperatures::Temperature& temperature, std::function<void(float)> onChange);

private:
    std::shared_ptr<ComputerSystem::Computer> _computer;
    OrderedMap<std::string, RunSettings> _runningApps;
    RunningState _state = RunningState::None;
};

}
