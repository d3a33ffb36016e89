#pragma once

#include "engine/data/Types.h"
#include "engine/values/TypeName.h"
#include "foundation/Names.h"

namespace Wirecat::Core::JsonConverters {

// Names classes in JSON, so that what a pointer to their base held is the same class again when it is read. Saves, catalogues
// and downloaded files all know them by these names, which must therefore never change.
struct StrongTypeConverter {
    // "Wirecat.Core.CostSystem.FreeCost" for Wirecat::Core::CostSystem::FreeCost. One class within another stands behind a "+",
    // so its name has to be given.
    template <class Derived, class Base> static void Register(std::string_view className = {}) {
        Types::Register<Derived, Base>(TagOf(className.empty() ? FullTypeName(typeid(Derived)) : std::string(className)));
    }

private:
    static std::string TagOf(const std::string& className);
};

}
