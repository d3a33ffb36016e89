#pragma once

#include "Core/Forward.h"

namespace Wirecat::Core::Story {

// A floppy disk of the story. The better the computer, the more of them it can read.
struct Floppy {
    std::string_view Id;
    // The whole computer must have so many points.
    int RequiredPcPower = 0;
    // Something more stands on its other side.
    bool HasFurtherPage = false;

    bool HasEnoughPower(const ComputerSystem::Computer& computer) const;

    // By their numbers. They are found in another order: the thirteenth belongs to the end of the tale, and the sixth comes after it.
    static std::span<const Floppy> All();
    // Null when there is none.
    static const Floppy* Find(std::string_view id);
};

}
