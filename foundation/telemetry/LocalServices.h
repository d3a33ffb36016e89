#pragma once

#include "foundation/telemetry/IAnalytics.h"
#include "foundation/telemetry/IAttribution.h"
#include "foundation/telemetry/IProductAnalytics.h"

namespace Wirecat {

// Stands in for the outside services without letting anything leave this machine: what they are told ends in a log of its
// own, in the folder "ANALYTICS" of the player's data. The values from afar come from the file "remote-config.json" beside that
// folder, such as {"interstitial_ads_delay": 90}; without it the defaults hold.
namespace LocalServices {

std::unique_ptr<IProductAnalytics> MakeProductAnalytics();
std::unique_ptr<IAnalytics> MakeAnalytics();
std::unique_ptr<IAttribution> MakeAttribution();

}

}
