/*
 * Answers a tap on a table by lighting it up, moving the camera there and opening the
 * TableSelector for its kind of work. GoTo does the same from elsewhere for the first matching
 * table in the player's room.
 */
#include "screens/rooms/TableModelHandler.h"

#include "screens/city/MainCameraFocus.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/rooms/ComputerWork.h"
#include "screens/rooms/CustomizationPlaceHandler.h"
#include "screens/rooms/Spotlight.h"
#include "screens/rooms/TableSelector.h"

namespace Wirecat {

bool TableModelHandler::CanWork() const {
    // The work counts as available once its entry in ComputerWork is set.
    return _type == TableSelectorType::BuildingTable ? ComputerWork::Build != nullptr : ComputerWork::PowerOn != nullptr;
}

void TableModelHandler::DefaultOnClick() {
    GetComponent<CustomizationPlaceHandler>()->LightUp();
    MainCameraFocus::Instance->Focus(_focusData->FocusData());
    TableSelector::Open()->Init(_type, [] {
        if (Spotlight* light = Spotlight::Instance.Get()) light->End();
    });
}

void TableModelHandler::GoTo(TableSelectorType type) {
    const auto tables = ActiveRoomHandler::Instance->RoomOfPlayer().Object()->GetComponentsInChildren<TableModelHandler>();
    const auto found = std::ranges::find(tables, type, &TableModelHandler::_type);
    // Without such a table in the room nothing happens.
    if (found != tables.end()) (*found)->DefaultOnClick();
}

}
