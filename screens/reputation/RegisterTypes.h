#pragma once

namespace Wirecat {

// Makes what tells of the player's level known to layouts.
void RegisterReputationTypes();

}
