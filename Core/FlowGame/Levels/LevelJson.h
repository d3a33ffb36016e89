#pragma once

#include "Core/FlowGame/Levels/LevelData.h"

// Levels that were made by hand, as files.
namespace Wirecat::FlowGameSystem {

std::string WriteLevel(const LevelData& level);
// Throws for what is no level.
LevelData ReadLevel(std::string_view json);

}
