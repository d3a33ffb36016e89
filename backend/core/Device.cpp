/*
 * Answers what the client asks about the device, from the static fields of Device and the
 * environment.
 */
#include "backend/core/Device.h"

#include "engine/storage/SecretStore.h"
#include "engine/values/Guid.h"

namespace QUELVOAPI {

namespace {

constexpr const char* DeviceIdName = "DEVICE_ID";
constexpr const char* UnknownRegion = "US";
constexpr const char* DesktopPlatform = "Linux";

}

std::string Device::PlatformName() { return Platform.empty() ? DesktopPlatform : Platform; }

// Needs Secrets to be set. The first call makes the ID and stores it, and later ones read it back.
std::string Device::ID() {
    std::string id = Secrets->Get(DeviceIdName);
    if (id.empty()) {
        id = Guid::New().Digits();
        Secrets->Set(DeviceIdName, id);
    }
    return id;
}

std::string Device::Region() {
    // As in "de_AT.UTF-8".
    for (const char* name : {"LC_ALL", "LANG"}) {
        const char* value = std::getenv(name);
        const std::string_view locale = value ? value : "";
        const std::size_t dash = locale.find('_');
        // "de_AT.UTF-8" has its underscore at 2 and at least 5 characters, which gives "AT". "C"
        // has none, so the next variable is tried.
        if (dash != std::string_view::npos && locale.size() >= dash + 3) return std::string(locale.substr(dash + 1, 2));
    }
    return UnknownRegion;
}

}
