#pragma once

#include "Core/Computer/InstalledComponents.h"
#include "Core/Software/RequirementKinds.h"

namespace Wirecat::Core::ComputerSystem::Software {

// How well a program runs, as the player chooses it.
enum class RunSettings { Minimal, Recomended, High };

// Works out how many frames a second a computer makes of a game. It compares the power of the computer's parts with that of the parts that
// the game asks for. The settings of the BIOS count as they are at that moment.
class FPSCalculator {
public:
    explicit FPSCalculator(std::shared_ptr<const Computer> computer) : _computer(std::move(computer)), _parts(*_computer) {}

    // None without a graphics card or without memory.
    int GetFPS(std::string_view appId, RunSettings settings) const;

    double CpuPower() const;
    double RamPower() const;
    double GpuPower() const;
    double TotalPower() const;
    // Throws when one of the seven kinds is missing.
    static double RequiredPower(const std::vector<std::shared_ptr<Databases::Software::Requirement>>& requirements);

private:
    std::shared_ptr<const Computer> _computer;
    InstalledComponents _parts;
};

}
