#pragma once

#include "engine/world/Collider.h"
#include "foundation/Names.h"
#include "screens/city/FocusData.h"
#include "screens/rooms/TableSelectorBtn.h"

namespace Wirecat {

// A table at which the player works on computers: a tap brings the camera there and asks which one shall lie on it.
class TableModelHandler : public Component {
public:
    void DefaultOnClick();

    static void Members(auto& type) { type.Field("table", &TableModelHandler::_type).Field("_focusData", &TableModelHandler::_focusData); }

protected:
    void OnCreate() override;

private:
    bool CanWork() const;

    TableSelectorType _type = TableSelectorType::BuildingTable;
    Ref<FocusHandler> _focusData;
};

}
