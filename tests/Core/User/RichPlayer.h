#pragma once

#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Computer/RegisterTypes.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/Orders/RegisterTypes.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Tasks/RegisterTypes.h"
#include "Source.h"
#include "engine/storage/Files.h"

// The saved record of a player who has something of everything. Players have such records on their devices and on the backend:
// whatever changes here changes theirs, and needs a new version of the save.
inline std::string RichPlayer() {
    using namespace Wirecat::Core;
    Databases::RegisterTypes();
    CostSystem::RegisterTypes();
    ComputerSystem::RegisterTypes();
    Orders::RegisterTypes();
    RewardsSystem::RegisterTypes();
    DailyTasks::RegisterTypes();
    return Engine::Files::Read(Source / "tests/Core/User/RichPlayer.json");
}
