#pragma once

#include "foundation/Names.h"

namespace Wirecat {

// What the player bought with the game's own money, for analytics.
struct PaymentInfo {
    std::string PurchaseId;
    std::string PurchaseType;
    int Amount = 1;
};

}
