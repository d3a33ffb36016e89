/*
 * Declares the one call that registers the people screens' types.
 */
#pragma once

namespace Wirecat {

void RegisterPeopleTypes();

}
