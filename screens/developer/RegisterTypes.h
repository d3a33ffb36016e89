/*
 * Declares a registration call that exists in debug and release builds alike.
 */
#pragma once

namespace Wirecat {

void RegisterDeveloperTypes();

}
