#pragma once

namespace Wirecat::Core::Purchasing {

// Makes the limits of what the store sells known to its catalogue.
void RegisterTypes();

}
