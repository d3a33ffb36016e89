#pragma once

namespace Wirecat::Core::RewardsSystem {

// Makes all kinds of rewards known, so that they can be read, written and copied. To be called at the start.
void RegisterTypes();

}
