#pragma once

#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// Writes a player's nickname on a label, as large as there is room for, but no larger than that. What looks like a mark in it is
// shown as it stands.
void ShowNickName(Label& label, const std::string& nickName, float largestSize);

}
