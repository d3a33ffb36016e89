#pragma once

namespace Wirecat {

// Makes the ads' service and screens known to layouts.
void RegisterAdsTypes();

}
