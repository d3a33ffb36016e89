#pragma once

#include "Core/FlowGame/Levels/BaseFlowGenerator.h"
#include "engine/data/MarkedConstructor.h"

namespace Wirecat::FlowGameSystem {

// All kinds of generators, with the numbers that developers can try on them.
const std::vector<MarkedConstructor<BaseFlowGenerator>>& MarkedGenerators();

}
