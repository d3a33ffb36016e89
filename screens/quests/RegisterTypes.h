/*
 * Offers one call that makes the quest components known to layouts.
 */
#pragma once

namespace Wirecat {

void RegisterQuestsTypes();

}
