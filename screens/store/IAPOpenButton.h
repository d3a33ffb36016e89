#pragma once

#include "Core/Inventory/Inventory.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The main screen's key to the store. It counts the loot boxes that wait there to be opened; new ones fly to it.
class IAPOpenButton : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("IAPBtn", &IAPOpenButton::_IAPBtn)
            .Field("notification", &IAPOpenButton::notification)
            .Field("notificationText", &IAPOpenButton::notificationText);
    }

protected:
    void OnStart() override;

private:
    void UpdateNotification();

    Ref<Button> _IAPBtn;
    Ref<GameObject> notification;
    Ref<Label> notificationText;
};

}
