#pragma once

namespace Wirecat::Core::Offers {

// Makes the kinds of conditions and groups known to the files that define offers.
void RegisterTypes();

}
