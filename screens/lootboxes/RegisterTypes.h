#pragma once

namespace Wirecat {

// Makes loot boxes and their opening known to layouts.
void RegisterLootBoxTypes();

}
