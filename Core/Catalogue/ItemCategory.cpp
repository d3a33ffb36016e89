#include "Core/Catalogue/ItemCategory.h"

#include "engine/values/Exception.h"

namespace Wirecat::Core::Databases::ItemsIDPrefix {

std::size_t GetOrderById(std::string_view itemId) {
    const auto* const found = std::ranges::find(All, itemId.substr(0, 2), &std::pair<std::string_view, ItemCategory>::first);
    if (found == std::end(All)) throw Exception("Invalid item ID prefix for: '" + std::string(itemId) + "'");
    return static_cast<std::size_t>(found - All);
}

ItemCategory GetCategoryById(std::string_view itemId) { return All[GetOrderById(itemId)].second; }

}
