/*
 * Starts with the built-in times in Instance; Load only returns the set it reads, and its caller
 * has to put it there.
 */
#include "screens/hud/InternalConfiguration.h"

#include "backend/json/JSON.h"
#include "engine/storage/Files.h"

namespace Wirecat {

std::shared_ptr<const InternalConfiguration> InternalConfiguration::Instance = std::make_shared<InternalConfiguration>();

std::shared_ptr<const InternalConfiguration> InternalConfiguration::Load(const std::filesystem::path& file) {
    return std::make_shared<InternalConfiguration>(QUELVOAPI::JSON::From<InternalConfiguration>(Files::Read(file)));
}

}
