#pragma once

namespace Wirecat {

// Makes the orders board, and what shows an order elsewhere, known to layouts.
void RegisterOrdersTypes();

}
