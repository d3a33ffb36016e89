#pragma once

#include "backend-data/Names.h"

// The game speaks the engine's names without saying whose they are.
namespace Wirecat {
using namespace Engine;
}
