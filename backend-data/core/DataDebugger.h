#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Data {

// The log of the data library: each entry also says which file and function wrote it.
namespace DataDebugger {

void Log(std::string_view text, std::source_location caller = std::source_location::current());
void LogWarning(std::string_view text, std::source_location caller = std::source_location::current());
void LogError(std::string_view text, std::source_location caller = std::source_location::current());

}

}
