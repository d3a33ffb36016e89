#pragma once

namespace Wirecat {

// Makes what the main scene is made of known to layouts.
void RegisterCityTypes();

}
