#pragma once

#include "screens/catalogue/InventoryItemKeeper.h"

namespace Wirecat {

// What the player has locked away is sold only if they insist.
struct SelectLockedDialog {
    // Acts at once when the stack isn't locked, and otherwise if they say so and the owner is still there.
    static void OpenDialog(const InventoryItemKeeper& stack, const Listener* owner, std::function<void()> onSubmit);
};

}
