/*
 * Swaps the attic's pictures and tints for the office's when the monitor starts there; in any
 * other room it changes nothing.
 */
#include "screens/desktop/MonitorView.h"

#include "screens/rooms/ActiveRoomHandler.h"

namespace Wirecat {

namespace {

// Where its pictures end.
constexpr Color OfficeTable{0xB9, 0xC3, 0xCE}, OfficeUpperEdge{0xED, 0xF1, 0xF3}, OfficeLowerEdge{0xC2, 0xCD, 0xD5};

}

void MonitorView::OnStart() {
    if (ActiveRoomHandler::Room != Room::Office) return;
    for (Image* image : Object()->GetComponentsInChildren<Image>(true)) {
        // Images are known by the picture they hold, so whatever shows neither of the two keeps
        // its own.
        if (image->Sprite() == _atticRoomBg) image->SetSprite(_officeRoomBg);
        if (image->Sprite() == _atticMonitor) image->SetSprite(_officeMonitor);
    }
    _table->SetTint(OfficeTable);
    _upperCorners->SetTint(OfficeUpperEdge);
    _lowerCorners->SetTint(OfficeLowerEdge);
}

}
