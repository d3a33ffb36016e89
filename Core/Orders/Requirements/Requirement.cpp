#include "Core/Orders/Requirements/Requirement.h"

namespace Wirecat::Core::Orders::Requirements {

using Databases::ItemCategory;

ItemCategory Requirement::GetCategoryByType(std::string_view typeName) {
    // "Wirecat.Core.Databases.ComputerItems.RAM, Gamecode, …"
    const std::string_view fullName = typeName.substr(0, typeName.find(','));
    const std::string_view name = fullName.substr(fullName.rfind('.') + 1);
    // Of all classes of parts only this one isn't named as its kind.
    if (name == "PCCase") return ItemCategory::Case;
    return ParseEnum<ItemCategory>(name).value_or(ItemCategory::None);
}

}
