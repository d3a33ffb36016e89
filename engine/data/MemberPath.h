#pragma once

#include "engine/data/AnyValue.h"

namespace Engine {

// Leads to a value inside an object by the names of members: "Slots.GPU". Each member is looked for in the class that the
// object there has in truth, so one path serves all subclasses of a base.
class MemberPath {
public:
    explicit MemberPath(std::string_view path);

    // Hands over the value. Where a member is missing, or something on the way or at its end is null, there is none.
    template <class T> void Read(const T& object, CallRef<const AnyValue&> use) const { Read(&object, TypeOf<T>(), _names, use); }

private:
    static void Read(const void* value, const Type& type, std::span<const std::string> names, CallRef<const AnyValue&> use);

    std::vector<std::string> _names;
};

}
