#pragma once

namespace Wirecat {

// Makes the windows of the account known to layouts.
void RegisterAccountTypes();

}
