#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Models::Storage {

// What the storage tells the client's log.
class FStorageLogger {
public:
    enum class Type { Success, Info, Warning, Error };

    static void Log(Type type, std::string_view message);
    // Writes down what became of a file, by its path, at one of the providers.
    static void Log(Type type, std::string_view path, std::string_view providerName, std::string_view mode, std::string_view message);
};

}
