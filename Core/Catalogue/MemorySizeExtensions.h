#pragma once

#include "Core/Catalogue/Units.h"

namespace Wirecat::Core::Databases::ComputerItems {

// How much all elements have together. `sizeOf` is a function of an element, or its member.
ItemsDetails::MemorySize Sum(const auto& elements, const auto& sizeOf) {
    ItemsDetails::MemorySize sum;
    for (const auto& element : elements) sum += std::invoke(sizeOf, element);
    return sum;
}

}
