#pragma once

#include "Core/Tasks/DailyTaskKinds.h"

namespace Wirecat::TaskPlaces {

using Core::DailyTasks::Tasks::Common::TaskPlace;

// The name of the glyph that stands for it.
const char* Icon(TaskPlace place);
// Whether one has to go anywhere.
bool HasWay(TaskPlace place);
// Brings the player there from the main screen.
void GoTo(TaskPlace place);

}
