#pragma once

#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// What people read where a player's nickname is seen. Whoever hasn't chosen one has only a number in their record, and is called as
// people are.
std::string ShownName(const std::string& nickName);

}
