#pragma once

namespace Wirecat {

void RegisterTutorialTypes();
// What the player sees of it: overlays, and the steps that show them.
void RegisterPointerTypes();

}
