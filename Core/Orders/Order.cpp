#include "Core/Orders/Order.h"

namespace Wirecat::Core::Orders {

bool Order::IsCompleted(const ComputerSystem::Computer* computer, const Catalogues& catalogues) const {
    bool isCompleted = true;
    // Each one is asked, so that all of them know how they stand.
    for (const auto& requirement : Requirements) isCompleted &= requirement->IsCompleted(*this, computer, catalogues);
    return isCompleted;
}

}
