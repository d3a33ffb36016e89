#pragma once

namespace Wirecat {

// Makes the flow game's screens known to layouts.
void RegisterFlowGameTypes();

}
