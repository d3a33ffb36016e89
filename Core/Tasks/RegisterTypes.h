#pragma once

namespace Wirecat::Core::DailyTasks {

// Makes all kinds of tasks known, so that the players' records can be read and written. To be called at the start.
void RegisterTypes();

}
