/*
 * Reads the reward tables from the device's settings when they hold the key, and otherwise from
 * the JSON file of the same name among the resources.
 */
#include "Core/DailyRewards/DailyRewardsDb.h"

#include "Core/Catalogue/CatalogueFile.h"
#include "backend/core/Device.h"
#include "engine/storage/KeyValueStore.h"

namespace Wirecat::Core::DailyRewards {

DailyRewardsDb DailyRewardsDb::Load() {
    using QUELVOAPI::Device;
    constexpr const char* name = "daily_rewards_config";
    if (!Device::Settings->Has(name))
        return *Databases::CatalogueFile::Load<DailyRewardsDb>(Device::Resources / (std::string(name) + ".json"));
    DailyRewardsDb db;
    FromJson(Device::Settings->Get(name), db, LogJsonError);
    return db;
}

}
