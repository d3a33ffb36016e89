#pragma once

#include "Core/Catalogue/ComputerItem.h"

// What a player wants to know first of a part.
namespace Wirecat::ComputerItemExtensions {

// The maker's name in the colour that makers have on tiles and cards.
std::string GetMaker(const Core::Databases::ComputerItems::ComputerItem& item);
// One or two facts for a tile; none of a thermal grease.
std::vector<std::string> GetSpecialText(const Core::Databases::ComputerItems::ComputerItem& item);
// The one by which parts of its kind are chosen.
std::string GetSpecial(const Core::Databases::ComputerItems::ComputerItem& item);

}
