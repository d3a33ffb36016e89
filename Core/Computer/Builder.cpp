/*
 * Undoes the latest change by putting its parts back in their noted places, and reports which of
 * them that takes out or returns.
 */
#include "Core/Computer/Builder.h"

namespace Wirecat::Core::ComputerSystem {

std::optional<Builder::UndoResult> Builder::Undo() {
    if (!CanUndo()) return std::nullopt;
    const FormerPlaces places = std::move(_undoChanges.back());
    _undoChanges.pop_back();
    UndoResult result;
    for (const FormerPlace& place : places) {
        // Has to be asked before Restore, after which nothing would differ.
        const bool isInstalled = Computer()->GetItemReference(place.Part->ID) != nullptr;
        if (isInstalled && !place.WasInstalled) result.RemovedFromComputer.push_back(place.Part);
        if (!isInstalled && place.WasInstalled) result.ReturnedToComputer.push_back(place.Part);
    }
    Restore(places);
    return result;
}

}
