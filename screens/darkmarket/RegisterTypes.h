#pragma once

namespace Wirecat {

// Makes the dark market known to layouts.
void RegisterDarkMarketTypes();

}
