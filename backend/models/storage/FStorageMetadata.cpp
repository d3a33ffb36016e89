/*
 * Remembers one string per provider and path, all in a single JSON value in the settings. Nothing
 * is cached: each call loads the whole table, and changes write all of it back.
 */
#include "backend/models/storage/FStorageMetadata.h"

#include "backend/core/Device.h"
#include "backend/json/JSON.h"
#include "engine/storage/KeyValueStore.h"

namespace QUELVOAPI::Models::Storage {

namespace {

constexpr const char* PP_KEY = "FSTORAGE_METADATA";

// The providers are the outer keys, the paths the inner ones.
using Values = std::map<std::string, std::map<std::string, std::string>>;

Values Load() { return JSON::From<Values>(Device::Settings->Get(PP_KEY)); }
void Save(const Values& values) { Device::Settings->Set(PP_KEY, JSON::To(values)); }

}

bool FStorageMetadata::Compare(const std::string& providerName, const std::string& path, const std::string& value) {
    Values values = Load();
    // For an unknown provider this adds an empty map, but only to the local copy, which is never
    // saved.
    const auto& known = values[providerName];
    const auto found = known.find(path);
    return found != known.end() && found->second == value;
}

void FStorageMetadata::Set(const std::string& providerName, const std::string& path, const std::string& value) {
    Values values = Load();
    values[providerName][path] = value;
    Save(values);
}

void FStorageMetadata::Remove(const std::string& providerName, const std::string& path) {
    Values values = Load();
    // erase gives 0 for an unknown path, and then nothing is written.
    if (values[providerName].erase(path)) Save(values);
}

void FStorageMetadata::Delete() { Device::Settings->Delete(PP_KEY); }

}
