#pragma once

#include "engine/values/DateTime.h"
#include "foundation/Names.h"

namespace Wirecat {

// What the newspaper of a day says in its newest edition. Its parts are "header", "description", "weather" and "lost".
std::string NewsText(const std::string& part, int day);
// "Thursday, 24/12"
std::string DateOfNews(const DateTime& date);

}
