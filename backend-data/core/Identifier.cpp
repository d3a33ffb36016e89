#include "backend-data/core/Identifier.h"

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

}
