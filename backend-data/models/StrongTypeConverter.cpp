/*
 * Builds the tags under which the header registers classes: a full name with its module, or a
 * shortcut that is checked for duplicates.
 */
#include "backend-data/models/StrongTypeConverter.h"

#include "engine/values/Exception.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Data::JsonConverters {

namespace {

// Stands for the library itself.
constexpr std::string_view ModuleShortcut = "q";

}

std::string GetTypeNAssemblyName(const std::type_info& type, std::string_view module) {
    return Text::Replace(FullTypeName(type), "::", ".") + ", " + std::string(module);
}

std::string StrongTypeObfuscatedConverter::TagOf(const std::type_info& type, const std::string& shortcut) {
    // Shared by all calls and seeded with the module's shortcut, so no class can take "q".
    static std::map<std::string, std::string, std::less<>> names{{std::string(ModuleShortcut), "quelvo-api-data"}};
    const std::string name = FullTypeName(type);
    // `emplace` keeps an existing entry, so the same class may come again with its shortcut, while
    // another one throws.
    const auto& [known, isNew] = names.emplace(shortcut, name);
    if (!isNew && known->second != name)
        throw ArgumentException("Duplicate shortcut `!" + shortcut + "` `" + known->second + " and " + name + "`");
    return "!" + shortcut + ", !" + std::string(ModuleShortcut);
}

}
