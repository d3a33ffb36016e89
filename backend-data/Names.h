#pragma once

namespace Engine {}

// The backend's libraries speak the engine's names without saying whose they are.
namespace QUELVOAPI {
using namespace Engine;
}
