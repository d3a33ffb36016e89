#pragma once

#include "Core/Costs/Cost.h"

namespace Wirecat {

// The shop asks this before it asks whether to buy something: who can't pay for it is told so, and for gems offered a way to get
// them.
struct ShopPayment {
    static bool CanPayOrHelp(const Core::CostSystem::Cost& cost);
};

}
