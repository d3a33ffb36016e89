/*
 * Builds identifiers and cuts them into parts at their delimiters. Prefix and Index read from
 * Base, so the random digits of an owned piece never show up in them. The parts are views into the
 * stored text and hold only while the identifier lives unchanged.
 */
#include "backend-data/core/Identifier.h"

#include "engine/data/JsonView.h"
#include "engine/data/JsonWriter.h"
#include "engine/values/Exception.h"
#include "engine/values/Guid.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Data {

namespace {

constexpr char Delimiter = '-';

std::string Check(const char* name, std::string_view part) {
    // Trimming serves the check alone; spaces around a part are kept.
    if (Text::Trim(part).empty()) throw ArgumentException(std::string(name) + " cannot be null or empty.");
    if (part.find(Delimiter) != part.npos) throw ArgumentException(std::string(name) + " cannot contain the delimiter: " + Delimiter);
    return std::string(part);
}

}

Identifier::Identifier(std::string identifier) : _identifier(std::move(identifier)) {
    if (_identifier.find(Delimiter) == std::string::npos) throw ArgumentException("Invalid identifier format.");
}

Identifier::Identifier(std::string_view prefix, std::string_view index, bool randomize)
    : _identifier(Check("Prefix", prefix) + Delimiter + Check("Index", index)) {
    if (randomize) *this = CreateRandomized();
}

std::string_view Identifier::Prefix() const { return Base().substr(0, Base().find(Delimiter)); }
std::string_view Identifier::Index() const { return Base().substr(Base().find(Delimiter) + 1); }

std::string_view Identifier::Base() const {
    // In "AB-12-7F" the second delimiter is at 5, which leaves "AB-12". Without a second one the
    // search finds nothing and the whole text is taken.
    return std::string_view(_identifier).substr(0, _identifier.find(Delimiter, _identifier.find(Delimiter) + 1));
}

Identifier Identifier::CreateRandomized() const { return Identifier(std::string(Base()) + Delimiter + Guid::New().Digits()); }

// Empty is written as null because the constructor that reads a text back refuses one without a
// delimiter.
void Identifier::WriteJson(JsonWriter& writer) const { IsEmpty() ? writer.WriteNull() : writer.Write(_identifier); }

void Identifier::ReadJson(const JsonView& json) { *this = json.IsNull() ? Identifier() : Identifier(std::string(json.Text())); }

}
