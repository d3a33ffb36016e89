/*
 * Checks a copy against its original, member by member, and throws an Exception at the first
 * difference. Lists and maps go through CheckContent, which compares their elements one by one;
 * everything else goes straight to Compare. Values must be equal, whereas pointers must lead to
 * different objects of the same type, unless the member is marked as shared. Members that are
 * read-only or marked as ignored are passed over.
 */
#include "foundation/helpers/DeepCopyVerifier.h"

#include "engine/data/Json.h"
#include "engine/data/TextForm.h"
#include "engine/data/Types.h"
#include "engine/values/Format.h"
#include "engine/values/TypeName.h"

namespace Wirecat::DeepCopyVerifier {

namespace {

// What a list, a map, an optional or a pointer holds, each by its index or key.
using Content = std::vector<std::pair<std::string, const void*>>;

Content ContentOf(const void* holder, const Type& type) {
    Content content;
    type.Each(holder, [&](const void* key, const void* element) {
        // Elements without a key are named by their index, so the third one is "2".
        content.emplace_back(key ? TextOf(key, *type.Key) : std::to_string(content.size()), element);
    });
    return content;
}

bool AreEqual(const void* left, const void* right, const Type& type) {
    if (type.Compare) return type.Compare(left, right) == 0;
    // Types that have no comparison of their own count as equal when they give the same JSON.
    return ToJson(left, type, JsonLayout::Compact, ThrowJsonError) == ToJson(right, type, JsonLayout::Compact, ThrowJsonError);
}

// An object seen through its base type may really be of a derived one.
const std::type_info& TrueType(const void* object, const Type& type) { return type.DynamicInfo ? type.DynamicInfo(object) : *type.Info; }

// The end of the sentence that says what is wrong with a value; empty when nothing is.
std::string Compare(const void* original, const void* copy, const Type& type, bool isShared = false) {
    if (type.Kind != TypeKind::Pointer && type.Kind != TypeKind::Optional) return AreEqual(original, copy, type) ? "" : "value mismatch.";
    const Content left = ContentOf(original, type), right = ContentOf(copy, type);
    // A pointer or optional holds one thing or nothing, so different sizes mean that just one side
    // is empty.
    if (left.size() != right.size()) return "not copied (null mismatch).";
    if (left.empty()) return "";
    const void *const one = left[0].second, *const other = right[0].second;
    // An optional is looked into, so that a pointer inside it is judged as a pointer.
    if (type.Kind == TypeKind::Optional) return Compare(one, other, *type.Element);
    if (isShared) return one == other ? "" : "expected shared reference.";
    if (one == other) return "wasn't deep-copied (same reference).";
    const std::type_info &oneType = TrueType(one, *type.Element), &otherType = TrueType(other, *type.Element);
    // What the pointers lead to is compared by type here, not by content.
    return oneType == otherType ? "" : Format("type mismatch after copy ({0} vs {1}).", TypeName(oneType), TypeName(otherType));
}

void CheckContent(const std::string& name, const void* original, const void* copy, const Type& type) {
    const Content left = ContentOf(original, type), right = ContentOf(copy, type);
    if (left.size() != right.size()) throw Exception(Format("{0} count mismatch ({1} vs {2}).", name, left.size(), right.size()));
    for (const auto& [place, element] : left) {
        // Looked up by key rather than by position, so a map may list its pairs in another order.
        const auto copied = std::ranges::find(right, place, &Content::value_type::first);
        if (copied == right.end()) throw Exception(Format("{0} missing key '{1}' in copy.", name, place));
        const std::string problem = Compare(element, copied->second, *type.Element);
        if (!problem.empty()) throw Exception(Format("{0}[{1}] {2}", name, place, problem));
    }
}

}

void AssertAllCopied(const void* original, const void* copy, const Type& type, const Marks& marks) {
    const std::type_info &originalType = TrueType(original, type), &copyType = TrueType(copy, type);
    if (originalType != copyType)
        throw Exception("DeepCopy type mismatch: " + FullTypeName(originalType) + " vs " + FullTypeName(copyType));
    // The members are those of the true type, so they must be read from the whole object and not
    // from its base part. The same list serves for the copy, because both types were found equal
    // above.
    const auto [trueType, whole] = Types::DynamicTypeOf(type, original);
    const void* const wholeCopy = Types::DynamicTypeOf(type, copy).second;
    for (const Member& member : trueType->Members()) {
        if (member.IsReadOnly || marks.Ignored.contains(member.Name)) continue;
        const std::string name = TypeName(originalType) + ": field '" + member.Name + "'";
        member.Read(whole, [&](const void* value) {
            // One read within the other, so that both values are at hand together.
            member.Read(wholeCopy, [&](const void* copied) {
                if (member.Type->Kind == TypeKind::List || member.Type->Kind == TypeKind::Map)
                    return CheckContent(name, value, copied, *member.Type);
                const std::string problem = Compare(value, copied, *member.Type, marks.Shared.contains(member.Name));
                if (!problem.empty()) throw Exception(name + " " + problem);
            });
        });
    }
}

}
