/*
 * Declares the one call that registers the season's types with Layout.
 */
#pragma once

namespace Wirecat {

void RegisterSeasonTypes();

}
