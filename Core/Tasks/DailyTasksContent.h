/*
 * Supplies the content from which the daily and weekly managers draw.
 */
#pragma once

#include "Core/Tasks/CommonTasksManager.h"

namespace Wirecat::Core::DailyTasks {

TasksContent ContentOfDay();
TasksContent ContentOfWeek();

}
