#pragma once

#include "Core/Computer/FPSCalculator.h"
#include "screens/desktop/CareProgram.h"

namespace Wirecat {

// Lets each part work as hard as it can, and says how hot that makes it.
class OSCT : public CareProgram {
public:
    static void Members(auto& type) { CareProgram::Members(type); }

protected:
    void ShowStart() override;
    Routine Act() override;
};

// Finds out how good the computer is at drawing.
class GpuStressTest : public CareProgram {
public:
    static void Members(auto& type) { CareProgram::Members(type); }

    // What cards with so many points each reach.
    static int CalculateAVGFPS(int gpuPoints, int gpuCount, Core::ComputerSystem::Software::RunSettings difficulty);

protected:
    void ShowStart() override;
    Routine Act() override;
};

}
