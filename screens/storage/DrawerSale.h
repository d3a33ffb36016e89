#pragma once

#include "engine/objects/Component.h"
#include "foundation/Names.h"

namespace Wirecat {

// Sells places for parts, after a question that says how many they are.
struct DrawerSale {
    // All levels up to this one. What follows is called when they are built, while the owner lives.
    static void Ask(const Component* owner, int level, std::function<void()> onBuilt = {});
};

}
