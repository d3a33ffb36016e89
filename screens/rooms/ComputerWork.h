#pragma once

#include "Core/Computer/Computer.h"

namespace Wirecat {

// What can be done with a computer of the player's beyond the room in which it stands. Each feature fills in its own part when it
// makes its types known; as long as one is missing, nobody offers it to the player.
struct ComputerWork {
    using Computer = std::shared_ptr<Core::ComputerSystem::Computer>;

    // Takes the computer of that ID to the workbench. Without an ID a new one is begun there.
    static inline std::function<void(const std::string& id)> Build;
    // Begins a new computer, or says that there is no place left for one.
    static void BuildNew();
    // Switches it on, and calls back when the player has left it.
    static inline std::function<void(const Computer& computer, std::function<void()> onClose)> PowerOn;
    // Shows all that is in it.
    static inline std::function<void(const Computer& computer)> ShowOverview;
};

}
