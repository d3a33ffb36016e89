#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Models::Storage {

// What each provider said of a file when the device's copy was written: as long as it says the same, the copy is current.
class FStorageMetadata {
public:
    static bool Compare(const std::string& providerName, const std::string& path, const std::string& value);
    static void Set(const std::string& providerName, const std::string& path, const std::string& value);
    static void Remove(const std::string& providerName, const std::string& path);
    // Deletes what is known of all files.
    static void Delete();
};

}
