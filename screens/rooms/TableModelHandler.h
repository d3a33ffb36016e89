#pragma once

#include "foundation/Names.h"
#include "screens/city/FocusData.h"
#include "screens/rooms/TableSelectorBtn.h"

namespace Wirecat {

// A table at which the player works on computers: a tap brings the camera there and asks which one shall lie on it.
class TableModelHandler : public Component {
public:
    // Whether there is anything to do at it.
    bool CanWork() const;
    void DefaultOnClick();
    // Does what a tap on such a table does, in the room where they are or were last.
    static void GoTo(TableSelectorType type);

    static void Members(auto& type) { type.Field("table", &TableModelHandler::_type).Field("_focusData", &TableModelHandler::_focusData); }

private:
    TableSelectorType _type = TableSelectorType::BuildingTable;
    Ref<FocusHandler> _focusData;
};

}
