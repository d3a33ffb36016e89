#pragma once

#include "foundation/Names.h"

// The values by which the game can be changed from afar.
namespace Wirecat::RemoteConfig {

namespace RemoteConfigKeys {
// Seconds from one advertisement between screens to the next.
inline constexpr std::string_view InterstitialAdsDelay = "interstitial_ads_delay";
// Whether money bought beyond an offer's target counts for the next one.
inline constexpr std::string_view DailyTopUpCumulative = "daily_top_up_cumulative";
}

struct RemoteConfigEntry {
    std::string_view Key;
    std::string_view Default;
};

inline constexpr RemoteConfigEntry RemoteConfigDefinition[] = {
    {RemoteConfigKeys::InterstitialAdsDelay, "900"},
    {RemoteConfigKeys::DailyTopUpCumulative, "true"},
};

}
