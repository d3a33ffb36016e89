#pragma once

#include "engine/data/Type.h"

namespace Engine {

void CopyInto(void* to, const void* from, const Type& type);

// An independent copy: new objects of the same classes stand behind its pointers. It has the listed members; all else is as
// the constructor makes it.
template <class T> T DeepCopy(const T& value) {
    T copy{};
    CopyInto(&copy, &value, TypeOf<T>());
    return copy;
}

}
