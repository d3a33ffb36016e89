#include "screens/hud/InternalConfiguration.h"

#include "backend/core/Device.h"
#include "backend/json/JSON.h"
#include "engine/storage/Files.h"

namespace Wirecat {

const InternalConfiguration& InternalConfiguration::Instance() {
    static const InternalConfiguration instance = [] {
        const auto file = QUELVOAPI::Device::Resources / "internal_configuration.json";
        return std::filesystem::exists(file) ? QUELVOAPI::JSON::From<InternalConfiguration>(Files::Read(file)) : InternalConfiguration();
    }();
    return instance;
}

}
