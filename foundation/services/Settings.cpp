/*
 * Keeps the player's choices as one JSON text under a single key.
 */
#include "foundation/services/Settings.h"

#include "backend/core/Device.h"
#include "engine/data/Json.h"
#include "engine/storage/KeyValueStore.h"

namespace Wirecat {

using QUELVOAPI::Device;

namespace {

constexpr const char* SettingsKey = "UserSettings";

}

Settings Settings::Load() {
    Settings settings;
    FromJson(Device::Settings->Get(SettingsKey), settings);
    return settings;
}

// Replaces the whole text, so a single change starts from what Load returns.
void Settings::Save(const Settings& settings) { Device::Settings->Set(SettingsKey, ToJson(settings)); }

}
