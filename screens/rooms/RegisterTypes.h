#pragma once

namespace Wirecat {

// Makes what the rooms are furnished with known to layouts.
void RegisterRoomsTypes();

}
