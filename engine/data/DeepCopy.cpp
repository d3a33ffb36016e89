/*
 * Rebuilds a value in another place by walking its type description. Copy chooses the way by kind;
 * CopyHeld empties and refills whatever holds elements and calls Copy for each, so the two recurse
 * into each other until plain values are reached.
 */
#include "engine/data/DeepCopy.h"

#include "engine/data/Json.h"
#include "engine/data/JsonLimits.h"
#include "engine/data/Types.h"

namespace Engine {

namespace {

void Copy(void* to, const void* from, const Type& type, int depth);

void CopyHeld(void* to, const void* from, const Type& type, int depth) {
    type.Clear(to);
    std::size_t index = 0;
    type.Each(from, [&](const void* key, const void* element) {
        // Made as the declared type, the copy would lose the members of its subclass, so the
        // subclass makes and copies it.
        const Types::Subclass* subclass = type.Kind == TypeKind::Pointer ? Types::SubclassOf(*type.Element, element) : nullptr;
        if (subclass) return subclass->Add(to, [&](void* copy) { Copy(copy, subclass->FromBase(element), *subclass->Type, depth); });
        type.Add(to, index++, [&](void* newKey, void* copy) {
            if (key) Copy(newKey, key, *type.Key, depth);
            Copy(copy, element, *type.Element, depth);
        });
    });
}

void Copy(void* to, const void* from, const Type& type, int depth) {
    // Objects and holders each use up one level, so an object in a list costs two. A cycle of
    // pointers ends here instead of exhausting the stack, as does nesting that is merely too deep.
    if (depth == 0) throw Exception(type.Name() + " holds itself.");
    switch (type.Kind) {
    case TypeKind::Object:
        for (const Member& member : type.Members()) {
            if (member.IsReadOnly) continue;
            member.Read(from,
                        [&](const void* value) { member.Change(to, [&](void* copy) { Copy(copy, value, *member.Type, depth - 1); }); });
        }
        return;
    case TypeKind::List:
    case TypeKind::Map:
    case TypeKind::Optional:
    case TypeKind::Pointer:
        return CopyHeld(to, from, type, depth - 1);
    case TypeKind::Text:
        *static_cast<std::string*>(to) = *static_cast<const std::string*>(from);
        return;
    case TypeKind::Custom:
        // Types with a JSON form of their own may hold pointers that aren't among their members, so they copy themselves or go through
        // JSON.
        if (type.Assign)
            type.Assign(to, from);
        else
            FromJson(ToJson(from, type, JsonLayout::Compact, ThrowJsonError), to, type, ThrowJsonError);
        return;
    default:
        // Copies bare bytes, so a kind that owns memory needs its own case above.
        std::memcpy(to, from, type.Size);
    }
}

}

void CopyInto(void* to, const void* from, const Type& type) { Copy(to, from, type, JsonLimits::MaxDepth); }

}
