/*
 * Turns the compiler's encoded type names into readable ones and, for the short form, cuts off the
 * namespaces.
 */
#include "engine/values/TypeName.h"

#include <cxxabi.h>

namespace Engine {

std::string FullTypeName(const std::type_info& type) {
    char* name = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
    // Where the demangler gives null, the encoded name stands; freeing null does nothing.
    std::string text = name ? name : type.name();
    std::free(name);
    return text;
}

std::string TypeName(const std::type_info& type) {
    std::string name = FullTypeName(type);
    // Colons between template brackets belong to the arguments.
    const std::size_t colon = name.rfind(':', name.find('<'));
    return colon == std::string::npos ? name : name.substr(colon + 1);
}

}
