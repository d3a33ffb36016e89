#pragma once

#include "engine/data/EnumNames.h"
#include "engine/values/Exception.h"
#include "engine/values/Number.h"
#include "engine/values/TypeName.h"
#include "foundation/Names.h"

// Enums that mean the same but are written twice, such as one of the game's and one of a service outside.
namespace Wirecat::Core::Helpers {

namespace EnumMapper {

// The other enum's member of the same name. What has no name is handed on by its number. Throws an ArgumentException when there
// is no such member.
template <class Right, class Left> Right MapByName(Left left) {
    const std::string name = NameOf(left);
    const std::optional<Right> right = ParseEnum<Right>(name);
    // Reading a name also finds one that is capitalised in another way.
    if (!right || (NameOf(*right) != name && !Number::Parse<std::int64_t>(name)))
        throw ArgumentException("No matching " + TypeName<Right>() + " name for " + TypeName<Left>() + "." + name);
    return *right;
}

// The other enum's member of the same number. Throws an ArgumentException when there is none.
template <class Right, class Left> Right MapByValue(Left left) {
    const auto number = static_cast<std::int64_t>(left);
    const auto entries = EnumNames::Of<Right>().Entries();
    if (std::ranges::find(entries, number, &EnumNames::Entry::Value) == entries.end()) {
        throw ArgumentException("No " + TypeName<Right>() + " value with numeric code " +
                                std::to_string(static_cast<std::uint64_t>(number)) + ".");
    }
    return static_cast<Right>(left);
}

}

// Takes a member of either enum, and is a member of either.
template <class Left, class Right> struct EnumBridge {
    const Right Value;

    EnumBridge(Right value) : Value(value) {}
    EnumBridge(Left value) : Value(EnumMapper::MapByName<Right>(value)) {}
    operator Right() const { return Value; }
    operator Left() const { return EnumMapper::MapByName<Left>(Value); }
};

// The same by the members' numbers, whatever their names.
template <class Left, class Right> struct EnumBridgeByValue {
    const Right Value;

    EnumBridgeByValue(Right value) : Value(value) {}
    EnumBridgeByValue(Left value) : Value(EnumMapper::MapByValue<Right>(value)) {}
    operator Right() const { return Value; }
    operator Left() const { return EnumMapper::MapByValue<Left>(Value); }
};

}
