/*
 * Follows a dotted path one name per call, unwrapping holders on the way. When the path breaks
 * off, the callback is simply not called.
 */
#include "engine/data/MemberPath.h"

#include "engine/data/Types.h"
#include "engine/values/Text.h"

namespace Engine {

MemberPath::MemberPath(std::string_view path) : _names(Text::Split(path, ".")) {}

void MemberPath::Read(const void* value, const Type& type, std::span<const std::string> names, CallRef<const AnyValue&> use) {
    // Done before the names are counted, so a pointer uses up no name; an empty one ends the walk.
    if (type.Kind == TypeKind::Pointer || type.Kind == TypeKind::Optional)
        return type.Each(value, [&](const void*, const void* content) { Read(content, *type.Element, names, use); });
    if (names.empty()) return use(AnyValue::At(value, type));
    const auto [trueType, whole] = Types::DynamicTypeOf(type, value);
    if (const Member* member = trueType->FindMember(names.front()))
        member->Read(whole, [&](const void* next) { Read(next, *member->Type, names.subspan(1), use); });
}

}
