#include "Core/Catalogue/ItemCategory.h"

#include "engine/values/Exception.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::Databases {

std::string TranslationKeyOf(ItemCategory category) { return "ITEM_CATEGORY/" + Text::Lower(NameOf(category)); }

namespace ItemsIDPrefix {

namespace {

auto Find(std::string_view itemId) {
    return std::ranges::find(All, itemId.substr(0, 2), [](const auto& entry) { return entry.first; });
}

}

std::size_t GetOrderById(std::string_view itemId) {
    const auto* const found = Find(itemId);
    if (found == std::end(All)) throw Exception("Invalid item ID prefix for: '" + std::string(itemId) + "'");
    return static_cast<std::size_t>(found - All);
}

ItemCategory GetCategoryById(std::string_view itemId) { return All[GetOrderById(itemId)].second; }

ItemCategory FindCategoryById(std::string_view itemId) {
    const auto* const found = Find(itemId);
    return found == std::end(All) ? ItemCategory::None : found->second;
}

}

}
