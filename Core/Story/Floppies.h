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

    // In the order of the story, which is that in which they are found.
    static std::span<const Floppy> All();
    // Null when there is none.
    static const Floppy* Find(std::string_view id);
    // The one that has to be found before it; null for the first.
    const Floppy* Previous() const;
};

}
