/*
 * Declares the one call that registers the building screens' types.
 */
#pragma once

namespace Wirecat {

void RegisterBuildingTypes();

}
