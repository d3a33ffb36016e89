#pragma once

#include "Core/Forward.h"
#include "engine/objects/Event.h"
#include "engine/values/DateTime.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// A place where a computer of the player's does something from some time on: it mines, or waits for a buyer.
class ComputerPlace {
public:
    using ComputerPointer = std::shared_ptr<ComputerSystem::Computer>;

    Event<const ComputerPointer&> OnComputerChanged;
    // Nothing: it has stopped.
    Event<const std::optional<DateTime>&> OnStartTimeChanged;

    // Null while the place is empty.
    const ComputerPointer& Computer() const { return _computer; }
    const std::optional<DateTime>& StartTime() const { return _startTime; }
    bool IsWorking() const { return _computer && _startTime; }

    // There is no start time without a computer.
    void SetComputer(ComputerPointer computer, const std::optional<DateTime>& startTime) {
        _computer = std::move(computer);
        _startTime = _computer ? startTime : std::nullopt;
        OnComputerChanged(_computer);
        OnStartTimeChanged(_startTime);
    }
    void SetStartTime(const std::optional<DateTime>& startTime) {
        _startTime = startTime;
        OnStartTimeChanged(_startTime);
    }

protected:
    ComputerPointer _computer;
    std::optional<DateTime> _startTime;
};

}
