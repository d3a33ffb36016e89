/*
 * Reads the economy's numbers from the game's resources while services load.
 */
#include "Core/User/EconomyService.h"

#include "backend/core/Device.h"
#include "engine/data/Json.h"
#include "engine/storage/Files.h"

namespace Wirecat::Core {

namespace {

constexpr const char* FileName = "economy_configuration.json";
constexpr float LoadSeconds = 2;

}

void EconomyService::OnServiceLoad(const std::shared_ptr<ServiceLoader>& loader) {
    FromJson(Files::Read(QUELVOAPI::Device::Resources / FileName), _economyConfig, ThrowJsonError);
    // The lambda holds the loader by value, which keeps it alive until the delay has passed.
    Delay(LoadSeconds, [loader] { loader->Success(); });
}

}
