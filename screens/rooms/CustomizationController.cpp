/*
 * Keeps _currentSetup, a map from slot ID to furniture ID, as a working copy beside the room's
 * record. Try changes only the copy and the picture; Keep hands the copy to the
 * CustomizationManager. Init comes before all else, since it collects the places and loads the
 * copy.
 */
#include "screens/rooms/CustomizationController.h"

#include "Core/Rooms/CustomizationManager.h"
#include "Core/Session/UserService.h"

namespace Wirecat {

using Core::UserSystem::User;

void CustomizationController::Init(Room room) {
    _room = room;
    _places.clear();
    for (auto* place : Object()->GetComponentsInChildren<CustomizationPlaceHandler>(true)) {
        place->Init(room);
        place->SetCustomizable(_isCustomizing);
        _places.emplace_back(place);
    }
    auto& info = (*User::Instance->RoomsData)[room];
    // Init can run more than once for a room; without the removal each run would add another
    // handler.
    info.OnFurnitureChanged.RemoveAll(this);
    info.OnFurnitureChanged.Add(this, [this](const std::string& slotId, const std::string& furnitureId) {
        _currentSetup[slotId] = furnitureId;
        ShowAll();
    });
    info.OnTrashCleaned.RemoveAll(this);
    info.OnTrashCleaned.Add(this, &CustomizationController::ShowAll);
    _currentSetup = info.ItemToPlace();
    ShowAll();
}

const std::string& CustomizationController::FurnitureAt(const CustomizationPlaceHandler& place) const {
    static const std::string Nothing;
    // A place without a slot and a slot without an entry both give the static empty string, to
    // which a reference stays valid.
    const std::string* furniture = place.Slot() ? _currentSetup.Find(place.Slot()->SlotId) : nullptr;
    return furniture ? *furniture : Nothing;
}

void CustomizationController::Try(CustomizationPlaceHandler& place, const std::string& furnitureId) {
    _currentSetup[place.Slot()->SlotId] = furnitureId;
    place.Show(furnitureId);
}

void CustomizationController::Keep() {
    // A copy, because OnFurnitureChanged writes into _currentSetup and could do so while the
    // manager still reads it.
    const auto setup = _currentSetup;
    const auto& placed = (*User::Instance->RoomsData)[_room].ItemToPlace();
    const bool isChanged = std::ranges::any_of(setup, [&](const auto& entry) {
        const std::string* known = placed.Find(entry.first);
        return !known || *known != entry.second;
    });
    if (isChanged) Core::UserService::Managers().CustomizationManager->SetNewItems(_room, setup);
}

void CustomizationController::SetActiveCustomization(bool active) {
    // exchange gives the former state, so only a change from on to off stores anything. Keep has
    // to come before the reload, which drops whatever the record didn't take.
    if (std::exchange(_isCustomizing, active) && !active) {
        Keep();
        _currentSetup = (*User::Instance->RoomsData)[_room].ItemToPlace();
    }
    for (const auto& place : _places) place->SetCustomizable(active);
    ShowAll();
}

void CustomizationController::ShowAll() {
    for (const auto& place : _places) place->Show(FurnitureAt(*place));
}

}
