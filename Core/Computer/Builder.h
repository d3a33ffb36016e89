#pragma once

#include "Core/Computer/BuilderBase.h"

namespace Wirecat::Core::ComputerSystem {

// Remembers each change of a computer, so that they can be undone one after the other. Parts may come from anywhere; those that are taken
// out belong to the caller.
class Builder : public BuilderBase {
public:
    struct UndoResult {
        std::vector<Reference> RemovedFromComputer;
        std::vector<Reference> ReturnedToComputer;
    };

    explicit Builder(const ComputerSystem::Computer& computer,
                     std::shared_ptr<const Databases::ComputerItemsDb> db = Databases::ComputerItemsDb::Instance)
        : BuilderBase(std::move(db), computer) {}

    bool CanUndo() const { return !_undoChanges.empty(); }
    // Puts the parts of the last change back where they were; nothing when there is none. What else happened to the computer
    // stays, and no event tells of it.
    std::optional<UndoResult> Undo();

protected:
    void OnChanged(const ChangeResult&, FormerPlaces places) override { _undoChanges.push_back(std::move(places)); }

private:
    std::vector<FormerPlaces> _undoChanges;
};

}
