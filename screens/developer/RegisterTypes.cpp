/*
 * Makes the developers' windows and their key known to Layout in debug builds; with NDEBUG defined
 * the function does nothing.
 */
#include "screens/developer/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/developer/AdminPanelWindow.h"
#include "screens/developer/MarkedConstructorWindow.h"

namespace Wirecat {

void RegisterDeveloperTypes() {
#ifndef NDEBUG
    Layout::Register<AdminPanelWindow>();
    Layout::Register<AdminKey>();
    Layout::Register<MarkedConstructorWindow>();
    Layout::RegisterShorthand("wish", "AdminKey");
#endif
}

}
