#pragma once

#include "Core/FlowGame/Levels/LevelData.h"

namespace Wirecat::FlowGameSystem {

// Names a layout by the places of its chips, whichever way it is turned or mirrored and however its pairs are numbered.
std::string ComputeSymmetryAwareHash(const LevelData& level);

}
