#pragma once

#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// The main screen's key to the orders. Its badge counts the customers whom the player hasn't looked at yet, and those whose computer
// is ready.
class MainOrdersBtn : public Component {
public:
    static void Members(auto& type) { type.Field("notification", &MainOrdersBtn::notification).Field("_count", &MainOrdersBtn::_count); }

protected:
    void OnStart() override;

private:
    void CheckNotifi();

    Ref<GameObject> notification;
    Ref<Label> _count;
};

}
