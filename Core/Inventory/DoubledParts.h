#pragma once

#include "Core/Forward.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// Earlier versions put used parts among the new ones when a computer was taken apart. The bench didn't look for them there, so each
// that was built in again stayed in the drawer as well, under the same ID.
struct DoubledParts {
    // Gives each of them an ID of its own, which takes nothing from anybody, and puts used parts back where they belong. Belongs into a
    // change of the record.
    static void Mend(User& user);
};

}
