#pragma once

namespace Wirecat {

// Makes the screens of the tasks known to layouts.
void RegisterTasksTypes();

}
