#pragma once

#include "engine/data/Type.h"
#include "foundation/Names.h"

// A check for those who write a copy of a record by hand, where Engine::DeepCopy doesn't do: has the copy all that the original
// has, and none of it in common?
namespace Wirecat::DeepCopyVerifier {

// Members by their names in the code.
struct Marks {
    // They may differ.
    std::set<std::string, std::less<>> Ignored = {};
    // Both have to hold the same object.
    std::set<std::string, std::less<>> Shared = {};
};

void AssertAllCopied(const void* original, const void* copy, const Type& type, const Marks& marks);

// Compares all listed members, and throws an Exception that names the first which is missing, differs or is held by both. It
// looks at records behind pointers, but not into them: they are checked by themselves.
template <class T> void AssertAllSerializedFieldsCopied(const T& original, const T& copy, const Marks& marks = {}) {
    AssertAllCopied(&original, &copy, TypeOf<T>(), marks);
}

}
