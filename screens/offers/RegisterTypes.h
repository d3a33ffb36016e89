#pragma once

namespace Wirecat {

// Makes the windows and cards of offers known to layouts.
void RegisterOfferTypes();

}
