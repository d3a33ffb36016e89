#pragma once

#include "backend-data/Names.h"
#include "engine/data/Types.h"

// Names classes in JSON, so that what a pointer to their base held is the same class again when it is read. Only classes that
// were registered are ever made.
namespace QUELVOAPI::Data::JsonConverters {

// "QUELVOAPI.Data.Style, quelvo-api-data". Of a class within another it can't tell that it isn't in a namespace.
std::string GetTypeNAssemblyName(const std::type_info& type, std::string_view module = "quelvo-api-data");

struct StrongTypeConverter {
    template <class Derived, class Base> static void Register() { Types::Register<Derived, Base>(GetTypeNAssemblyName(typeid(Derived))); }
};

// The same with a short name of some letters, "!st, !q".
struct StrongTypeObfuscatedConverter {
    // Throws an ArgumentException when another class has this name.
    template <class Derived, class Base> static void Register(const std::string& shortcut) {
        Types::Register<Derived, Base>(TagOf(typeid(Derived), shortcut));
    }

private:
    static std::string TagOf(const std::type_info& type, const std::string& shortcut);
};

}
