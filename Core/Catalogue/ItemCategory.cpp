#include "Core/Catalogue/ItemCategory.h"

#include "engine/values/Exception.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::Databases {

std::string TranslationKeyOf(ItemCategory category) { return "ITEM_CATEGORY/" + Text::Lower(NameOf(category)); }

namespace ItemsIDPrefix {

namespace {

// Compares two letters instead of searching a map, since this is called for every part of every computer all the time.
auto Find(std::string_view itemId) {
    return std::ranges::find_if(
        All, [&](const auto& entry) { return itemId.size() >= 2 && itemId[0] == entry.first[0] && itemId[1] == entry.first[1]; });
}

}

std::size_t GetOrderById(std::string_view itemId) { return static_cast<std::size_t>(Find(itemId) - All); }

ItemCategory GetCategoryById(std::string_view itemId) {
    const ItemCategory category = FindCategoryById(itemId);
    if (category == ItemCategory::None) throw Exception("Invalid item ID prefix for: '" + std::string(itemId) + "'");
    return category;
}

ItemCategory FindCategoryById(std::string_view itemId) {
    const auto* const found = Find(itemId);
    return found == std::end(All) ? ItemCategory::None : found->second;
}

}

}
