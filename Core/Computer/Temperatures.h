#pragma once

#include "Core/Computer/InstalledComponents.h"
#include "Core/Software/RequirementKinds.h"

// How warm the parts of a running computer get, in degrees. It goes by what they are, by what the BIOS makes of them and by what
// they have to do: a model tells it for one kind of part, and follows each change of the settings.
namespace Wirecat::Core::ComputerSystem::Software::Temperatures {

using Requirements = std::vector<std::shared_ptr<Databases::Software::Requirement>>;

// Without the part there is no reading, nor for a processor without a cooler.
class Temperature {
public:
    virtual ~Temperature() = default;

    // As a sensor has it, which is never quite still.
    std::optional<float> GetTemperature() const;
    // What it is with the programs that run now.
    virtual std::optional<float> CalculateTemperature() const = 0;
    // With as much to do as the parts can take.
    virtual std::optional<float> GetStressTestTemperature() const = 0;

protected:
    // Tells what the running program asks of the parts. An idle computer asks for a little by itself.
    using GetRequirements = std::function<const Requirements&()>;

    Temperature(std::shared_ptr<const Computer> computer, GetRequirements getRequirements)
        : _computer(std::move(computer)), _parts(*_computer), _getRequirements(std::move(getRequirements)) {}

    const Bios::BiosInfo& Settings() const { return _computer->BiosInfo; }
    const InstalledComponents& Parts() const { return _parts; }
    // What all of it starts from; fans in the case cool it.
    int Surroundings() const;

    // The program's own demand, else a share of what the part has.
    template <class Demand, class Class, class Value> Value Demanded(Value Class::*member, Value whole) const;

private:
    std::shared_ptr<const Computer> _computer;
    InstalledComponents _parts;
    GetRequirements _getRequirements;
};

class CPUTemperature : public Temperature {
public:
    explicit CPUTemperature(std::shared_ptr<const Computer> computer, GetRequirements getRequirements = {})
        : Temperature(std::move(computer), std::move(getRequirements)) {}

    std::optional<float> CalculateTemperature() const override;
    std::optional<float> GetStressTestTemperature() const override;

private:
    std::optional<float> With(int threads, Bios::Frequency clock) const;
};

// The average of all graphics cards.
class GPUTemperature : public Temperature {
public:
    explicit GPUTemperature(std::shared_ptr<const Computer> computer, GetRequirements getRequirements = {})
        : Temperature(std::move(computer), std::move(getRequirements)) {}

    std::optional<float> CalculateTemperature() const override;
    std::optional<float> GetStressTestTemperature() const override;

private:
    float With(Bios::Frequency clock, MemorySize memory, Bios::Frequency memoryClock) const;
};

// The average of all modules.
class RAMTemperature : public Temperature {
public:
    explicit RAMTemperature(std::shared_ptr<const Computer> computer, GetRequirements getRequirements = {})
        : Temperature(std::move(computer), std::move(getRequirements)) {}

    std::optional<float> CalculateTemperature() const override;
    std::optional<float> GetStressTestTemperature() const override;

private:
    float With(MemorySize size, Bios::Frequency clock) const;
};

}
