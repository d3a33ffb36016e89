#pragma once

namespace Wirecat {

// Makes all with which parts are chosen on the bench known to layouts.
void RegisterComponentSelectionTypes();

}
