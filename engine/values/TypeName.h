#pragma once

#include <typeinfo>

namespace Engine {

// A type's name as it is written in the code: with all its namespaces, or the last word alone.
std::string FullTypeName(const std::type_info& type);
std::string TypeName(const std::type_info& type);

template <class T> std::string TypeName() { return TypeName(typeid(T)); }

}
