#pragma once

#include "Core/Costs/Cost.h"
#include "engine/objects/Component.h"

namespace Wirecat {

// The shop asks this before it asks whether to buy something: whoever can't pay is told so, and for gems offered a way to get
// them, or the pieces of a material that they lack.
struct ShopPayment {
    // Of what is bought this way the owner hears nothing.
    static bool CanPayOrHelp(const Core::CostSystem::Cost& cost, Component* owner);
};

}
