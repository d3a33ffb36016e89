#pragma once

#include "foundation/Names.h"

namespace Wirecat::Core::Databases::Interior {

// The rooms of the workshop.
enum class Room { Attic, Office };

}
