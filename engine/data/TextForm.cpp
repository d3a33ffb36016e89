/*
 * Turns single values into text and back, guided by the type's table. A form of the type's own,
 * ToText or Parse, goes before its kind in both directions. SetFromText parses first and stores
 * only a result that fits; otherwise it ends in Refuse, which throws. Objects and optionals come
 * back to SetFromText for their contents, whereas TextOf gives them an empty text unless they have
 * a form of their own.
 */
#include "engine/data/TextForm.h"

#include "engine/values/Encoding.h"
#include "engine/values/Exception.h"
#include "engine/values/Number.h"
#include "engine/values/Text.h"

namespace Engine {

namespace {

// Commas count as blanks, so "10, 20" and "10 20" give the same two pieces.
constexpr std::string_view Blanks = " ,\t\r\n";

[[noreturn]] void Refuse(const Type& type, std::string_view text) {
    throw ArgumentException("\"" + std::string(text.substr(0, 100)) + "\" is no " + type.Name() + ".");
}

template <class T> std::optional<T> ParseReal(std::string_view text) {
    using Limits = std::numeric_limits<T>;
    if (text == "NaN") return Limits::quiet_NaN();
    if (text == "Infinity") return Limits::infinity();
    if (text == "-Infinity") return -Limits::infinity();
    return Number::Parse<T>(text);
}

std::optional<bool> ParseBool(std::string_view text) {
    if (text == "true" || text == "false") return text == "true";
    if (text == "1" || Text::EqualIgnoringCase(text, "true")) return true;
    if (text == "0" || Text::EqualIgnoringCase(text, "false")) return false;
    return std::nullopt;
}

template <class T> void Store(void* value, const Type& type, std::string_view text, std::optional<T> parsed) {
    if (!parsed) Refuse(type, text);
    *static_cast<T*>(value) = *parsed;
}

// A number without a sign is kept as its bits.
std::optional<std::int64_t> ParseInt(std::string_view text, bool isSigned) {
    // With a sign the number is parsed as it is; without one it needs the whole range of 64 bits.
    if (isSigned) return Number::Parse<std::int64_t>(text);
    const std::optional<std::uint64_t> bits = Number::Parse<std::uint64_t>(text);
    // 18446744073709551615 becomes -1 here. SetInt keeps those bits in a field of 8 bytes, but
    // refuses -1 for a smaller one without a sign.
    return bits ? std::optional(static_cast<std::int64_t>(*bits)) : std::nullopt;
}

void StoreInt(void* value, const Type& type, std::string_view text, std::optional<std::int64_t> parsed) {
    // A number may parse and still be too big: "300" for a field of one byte is refused, and the
    // field keeps its value.
    if (!parsed || !type.SetInt(value, *parsed)) Refuse(type, text);
}

// Sets one number for all members, or each its own.
void SetMembers(void* object, const Type& type, std::string_view text) {
    std::vector<std::string_view> pieces;
    for (std::size_t start = 0; (start = text.find_first_not_of(Blanks, start)) != std::string_view::npos;) {
        // After the last piece no blank is found; min turns npos into the end of the text.
        const std::size_t end = std::min(text.find_first_of(Blanks, start), text.size());
        pieces.push_back(text.substr(start, end - start));
        start = end;
    }
    const std::span<const Member> members = type.Members();
    // The count is checked before a member changes. With four members, "5" sets all four, "1 2 3
    // 4" gives each its own, and "1 2" is refused.
    if (pieces.empty() || (pieces.size() != 1 && pieces.size() != members.size())) Refuse(type, text);
    for (std::size_t index = 0; index < members.size(); ++index) {
        const Member& member = members[index];
        // A member that is itself an object gets a single piece, which then goes to all its
        // members. If a later piece is refused, the members before it keep their new values.
        member.Change(object, [&](void* value) { SetFromText(value, *member.Type, pieces[pieces.size() == 1 ? 0 : index]); });
    }
}

}

std::string TextOf(const void* value, const Type& type) {
    if (type.ToText) return type.ToText(value);
    switch (type.Kind) {
    case TypeKind::Bool:
        return *static_cast<const bool*>(value) ? "true" : "false";
    case TypeKind::Int:
        // IntAt gives the bits of a large number as a negative one; the cast back prints it
        // without a minus.
        return type.IsSigned ? std::to_string(type.IntAt(value)) : std::to_string(static_cast<std::uint64_t>(type.IntAt(value)));
    case TypeKind::Float:
        return Number::ToText(*static_cast<const float*>(value));
    case TypeKind::Double:
        return Number::ToText(*static_cast<const double*>(value));
    case TypeKind::Text:
        return *static_cast<const std::string*>(value);
    case TypeKind::Enum:
        return type.Names().NameOf(type.IntAt(value));
    default:
        return {};
    }
}

void SetFromText(void* value, const Type& type, std::string_view text) {
    if (type.Parse) {
        if (!type.Parse(value, text)) Refuse(type, text);
        return;
    }
    switch (type.Kind) {
    case TypeKind::Bool:
        return Store(value, type, text, ParseBool(text));
    case TypeKind::Int:
        return StoreInt(value, type, text, ParseInt(text, type.IsSigned));
    case TypeKind::Float:
        return Store(value, type, text, ParseReal<float>(text));
    case TypeKind::Double:
        return Store(value, type, text, ParseReal<double>(text));
    case TypeKind::Text:
        static_cast<std::string*>(value)->assign(text);
        return;
    case TypeKind::Enum:
        return StoreInt(value, type, text, type.Names().Parse(text));
    case TypeKind::Optional:
        // Add fills a fresh element and stores it afterwards, so a refused text leaves the
        // optional as it was.
        return type.Add(value, 0, [&](void*, void* content) { SetFromText(content, *type.Element, text); });
    case TypeKind::Object:
        return SetMembers(value, type, text);
    default:
        Refuse(type, text);
    }
}

}
