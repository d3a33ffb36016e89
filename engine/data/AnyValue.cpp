/*
 * Reads a value whose type is known only at run time as text or as a number, and orders two of
 * them. The comparison uses what the type itself offers when both types are the same, and
 * otherwise falls back on Number().
 */
#include "engine/data/AnyValue.h"

#include "engine/data/TextForm.h"
#include "engine/values/Number.h"
#include "engine/values/Text.h"

namespace Engine {

std::string AnyValue::ToText() const { return TextOf(Get(), *_type); }

std::optional<double> AnyValue::Number() const {
    switch (_type->Kind) {
    case TypeKind::Int:
    case TypeKind::Enum:
        return static_cast<double>(_type->IntAt(Get()));
    case TypeKind::Float:
        return *static_cast<const float*>(Get());
    case TypeKind::Double:
        return *static_cast<const double*>(Get());
    case TypeKind::Text:
        return Number::Parse<double>(*static_cast<const std::string*>(Get()));
    default:
        return std::nullopt;
    }
}

std::partial_ordering AnyValue::operator<=>(const AnyValue& other) const {
    const bool isSame = _type == other._type;
    if (isSame && _type->Compare) return _type->Compare(Get(), other.Get());
    if (isSame && _type->Kind == TypeKind::Bool) return *static_cast<const bool*>(Get()) <=> *static_cast<const bool*>(other.Get());
    // Compared as integers, since doubles merge neighbours beyond 2^53.
    if (isSame && _type->Kind == TypeKind::Int) return _type->IntAt(Get()) <=> _type->IntAt(other.Get());
    if (isSame && _type->Kind == TypeKind::Text)
        return Text::Compare(*static_cast<const std::string*>(Get()), *static_cast<const std::string*>(other.Get())) <=> 0;
    // Mixed types end here: an Int 5 equals the text "5", while a Bool has no number and so stays
    // unordered against it.
    const std::optional<double> left = Number(), right = other.Number();
    return left && right ? *left <=> *right : std::partial_ordering::unordered;
}

}
