/*
 * Puts a prefix and the caller's place around a text and passes it to the engine's log.
 */
#include "backend-data/core/DataDebugger.h"

#include "engine/values/Log.h"

namespace QUELVOAPI::Data::DataDebugger {

namespace {

// The caller is handed down as a parameter, because a location taken here would name this function
// instead.
void Write(LogKind kind, std::string_view text, const std::source_location& caller) {
    Engine::Log::Write(kind, "[API-DATA]" + std::string(text) + "\nCaller:\n\tClass: " + caller.file_name() +
                                 "\n\tMethod: " + caller.function_name());
}

}

void Log(std::string_view text, std::source_location caller) { Write(LogKind::Info, text, caller); }
void LogWarning(std::string_view text, std::source_location caller) { Write(LogKind::Warning, text, caller); }
void LogError(std::string_view text, std::source_location caller) { Write(LogKind::Error, text, caller); }

}
