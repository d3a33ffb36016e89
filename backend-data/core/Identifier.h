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
    // Makes that of a kind, or of a new piece of it. Throws an ArgumentException when a part is blank or has a "-" in it.
    Identifier(std::string_view prefix, std::string_view index, bool randomize = false);

    const std::string& Value() const { return _identifier; }
    // "AB"
    std::string_view Prefix() const;
    // "12"
    std::string_view Index() const;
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
