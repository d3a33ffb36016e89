#pragma once

#include "backend-data/Names.h"
#include "engine/data/Type.h"

namespace QUELVOAPI::Data {

// Names a kind of thing, as "AB-12" does, or one owned piece of that kind by 32 random digits behind it. One that is made of
// nothing is empty and names nothing.
class Identifier {
public:
    Identifier() = default;
    // Throws an ArgumentException unless there is a "-" in it.
    explicit Identifier(std::string identifier);

    const std::string& Value() const { return _identifier; }
    bool IsEmpty() const { return _identifier.empty(); }
    // The kind: all before the second "-".
    std::string_view Base() const;
    // A new piece of the same kind.
    Identifier CreateRandomized() const;

    bool operator==(const Identifier&) const = default;

    // A text, or null for an empty one.
    void WriteJson(JsonWriter& writer) const;
    void ReadJson(const JsonView& json);

private:
    std::string _identifier;
};

}
