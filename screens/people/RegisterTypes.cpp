/*
 * Registers the service and the components of the people screens with Layout, among them
 * NpcTaskStep, which the panel looks up on each stop.
 */
#include "screens/people/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/people/NpcTaskInteractable.h"
#include "screens/people/NpcTasksPanel.h"

namespace Wirecat {

void RegisterPeopleTypes() {
    Layout::Register<NpcTasksService>();
    Layout::Register<NpcTaskInteractable>();
    Layout::Register<NpcTasksPanel>();
    Layout::Register<NpcTaskStep>();
}

}
