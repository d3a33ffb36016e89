/*
 * Declares the call that registers the mail screen's components with Layout.
 */
#pragma once

namespace Wirecat {

void RegisterMailTypes();

}
