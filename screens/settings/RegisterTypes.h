#pragma once

namespace Wirecat {

// Makes the windows of the settings known to layouts.
void RegisterSettingsTypes();

}
