#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "Core/Catalogue/Rarity.h"

namespace Wirecat::Core::Databases::ComputerItems {

// Sorts parts by their rarity, the plainest first. Where there is none it comes last.
struct ComputerItemCompareByRarity {
    using Item = std::shared_ptr<const ComputerItem>;

    bool operator()(const Item& left, const Item& right) const { return KeyOf(left) < KeyOf(right); }

private:
    static std::pair<bool, int> KeyOf(const Item& item) { return {!item, item ? RarityExtensions::GetPriority(item->Rarity) : 0}; }
};

}
