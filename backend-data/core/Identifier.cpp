#include "backend-data/core/Identifier.h"

#include "engine/data/JsonView.h"
#include "engine/data/JsonWriter.h"
#include "engine/values/Exception.h"
#include "engine/values/Guid.h"

namespace QUELVOAPI::Data {

namespace {

constexpr char Delimiter = '-';

}

Identifier::Identifier(std::string identifier) : _identifier(std::move(identifier)) {
    if (_identifier.find(Delimiter) == std::string::npos) throw ArgumentException("Invalid identifier format.");
}

std::string_view Identifier::Base() const {
    return std::string_view(_identifier).substr(0, _identifier.find(Delimiter, _identifier.find(Delimiter) + 1));
}

Identifier Identifier::CreateRandomized() const { return Identifier(std::string(Base()) + Delimiter + Guid::New().Digits()); }

void Identifier::WriteJson(JsonWriter& writer) const { IsEmpty() ? writer.WriteNull() : writer.Write(_identifier); }

void Identifier::ReadJson(const JsonView& json) { *this = json.IsNull() ? Identifier() : Identifier(std::string(json.Text())); }

}
