/*
 * Builds one coloured line of rich text per message and sends it to the client's log. Both Log
 * overloads end in Write, which picks the colour by type and sends errors to LogError, the rest to
 * Log.
 */
#include "backend/models/storage/FStorageLogger.h"

#include "backend/core/ApiDebugger.h"
#include "engine/data/EnumNames.h"
#include "engine/values/Format.h"

namespace QUELVOAPI::Models::Storage {

namespace {

const char* GetColorByType(FStorageLogger::Type type) {
    switch (type) {
    case FStorageLogger::Type::Success:
        return "green";
    case FStorageLogger::Type::Info:
        return "#0ba0e0";
    case FStorageLogger::Type::Warning:
        return "yellow";
    case FStorageLogger::Type::Error:
        return "red";
    }
    // Reached only by a value outside the enum.
    return "white";
}

void Write(FStorageLogger::Type type, std::string_view place, std::string_view message) {
    // Of the type's name only the first character is shown.
    const std::string text = Format("<b><color=#fcad03>[FSTORAGE]</color><color={0}>[{1}]</color>{2}</b> {3}", GetColorByType(type),
                                    NameOf(type).front(), place, message);
    if (type == FStorageLogger::Type::Error)
        ApiDebugger::LogError(text);
    else
        ApiDebugger::Log(text);
}

}

void FStorageLogger::Log(Type type, std::string_view message) { Write(type, "", message); }

void FStorageLogger::Log(Type type, std::string_view path, std::string_view providerName, std::string_view mode, std::string_view message) {
    // The provider is printed before the path, unlike the order of the parameters.
    Write(type, Format("[{0}][{1}][{2}]", providerName, path, mode), message);
}

}
