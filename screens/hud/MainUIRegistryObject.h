#pragma once

#include "screens/hud/MainUIController.h"

namespace Wirecat {

// Put on a window that fills the screen, it sends the main screen's keys and counters away until the window is gone.
class MainUIRegistryObject : public ObjectsRegistrySystem::RegistryObject {
public:
    static void Members(auto&) {}

protected:
    ObjectsRegistrySystem::ObjectsRegistry* Registry() const override { return MainUIController::Registry(); }
};

}
