#pragma once

namespace Wirecat::Core::CostSystem {

// Makes all kinds of costs known, so that they can be read and written. To be called at the start.
void RegisterTypes();

}
