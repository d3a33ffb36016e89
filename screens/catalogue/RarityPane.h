#pragma once

#include "engine/ui/Image.h"
#include "foundation/Names.h"

namespace Wirecat {

// The small pane behind a part: it has the colour of its rarity, and the letter for those who can't tell the colours apart.
void ShowRarity(Image& pane, std::string_view rarity);
// Only the letter, on a ground that has the colour already.
void WriteRarity(GameObject& ground, std::string_view rarity);

}
