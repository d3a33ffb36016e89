#pragma once

namespace Wirecat {

// Makes the counters and keys over the main scene known to layouts.
void RegisterHudTypes();

}
