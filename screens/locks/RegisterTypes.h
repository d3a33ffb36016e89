/*
 * Declares the one call that registers the lock types.
 */
#pragma once

namespace Wirecat {

void RegisterLocksTypes();

}
