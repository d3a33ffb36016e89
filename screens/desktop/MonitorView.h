#pragma once

#include "engine/ui/Image.h"
#include "foundation/Names.h"

namespace Wirecat {

// Dresses the monitor for the room in which the player sits. It is made for the attic; the office has pictures of its own.
class MonitorView : public Component {
public:
    static void Members(auto& type) {
        type.Field("_atticRoomBg", &MonitorView::_atticRoomBg)
            .Field("_officeRoomBg", &MonitorView::_officeRoomBg)
            .Field("_atticMonitor", &MonitorView::_atticMonitor)
            .Field("_officeMonitor", &MonitorView::_officeMonitor)
            .Field("_table", &MonitorView::_table)
            .Field("_upperCorners", &MonitorView::_upperCorners)
            .Field("_lowerCorners", &MonitorView::_lowerCorners);
    }

protected:
    void OnStart() override;

private:
    std::string _atticRoomBg, _officeRoomBg, _atticMonitor, _officeMonitor;
    Ref<Image> _table, _upperCorners, _lowerCorners;
};

}
