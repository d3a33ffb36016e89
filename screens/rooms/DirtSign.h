#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"
#include "screens/rooms/RoomController.h"

namespace Wirecat {

// The way into clearing up: a key that stands at a room for as long as rubbish lies there, and is seen while the player is in it.
class DirtSign : public Component {
public:
    static void Members(auto& type) {
        type.Field("_room", &DirtSign::_room).Field("_sign", &DirtSign::_sign).Field("_count", &DirtSign::_count);
    }

protected:
    void OnStart() override;

private:
    void Refresh();

    Ref<RoomController> _room;
    Ref<CanvasGroup> _sign;
    Ref<Label> _count;
    bool _isWindowOpen = false;
};

}
