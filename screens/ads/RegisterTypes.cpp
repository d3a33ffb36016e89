/*
 * Passes the four ads types to Layout::Register in one call; another type needs its header
 * included above as well.
 */
#include "screens/ads/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/ads/AdFilm.h"
#include "screens/ads/AdTimer.h"
#include "screens/ads/AdsService.h"

namespace Wirecat {

void RegisterAdsTypes() {
    Layout::Register<AdFilm>();
    Layout::Register<AdTimer>();
    Layout::Register<AdFreeSystem>();
    Layout::Register<AdsService>();
}

}
