#pragma once

#include "foundation/Names.h"

namespace Wirecat::Core::RewardsSystem {

// Something that the player is given.
class Reward {
public:
    virtual ~Reward() = default;

    static void Members(auto&) {}
};

}
