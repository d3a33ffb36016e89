#pragma once

#include "engine/ui/Button.h"
#include "foundation/Names.h"
#include "screens/quests/Dialogs.h"

namespace Wirecat {

// Somebody who stands before a house of the city. A press leads to what they ask for; a badge says that a reward waits, or an order.
class NpcTaskInteractable : public Component {
public:
    static void Members(auto& type) {
        type.Field("character", &NpcTaskInteractable::character)
            .Field("isLocked", &NpcTaskInteractable::isLocked)
            .Field("lockedIcon", &NpcTaskInteractable::lockedIcon)
            .Field("lockedHeader", &NpcTaskInteractable::lockedHeader)
            .Field("lockedDescription", &NpcTaskInteractable::lockedDescription)
            .Field("_taskCollectNotification", &NpcTaskInteractable::_taskCollectNotification)
            .Field("_hasOrder", &NpcTaskInteractable::_hasOrder)
            .Field("_field", &NpcTaskInteractable::_field)
            .Field("_face", &NpcTaskInteractable::_face);
    }

protected:
    void OnStart() override;

private:
    void Open() const;
    void Refresh();

    Core::Quests::Characters character = Core::Quests::Characters::None;
    // Whether they don't talk to the player yet, and what a press shows then: a picture and the keys of two texts.
    bool isLocked = false;
    std::string lockedIcon, lockedHeader, lockedDescription;
    Ref<GameObject> _taskCollectNotification, _hasOrder;
    Ref<Image> _field, _face;
};

}
