/*
 * Hands the component types of the ads, from the film to the service, to Layout in one call.
 */
#include "economy/ads/RegisterTypes.h"

#include "economy/ads/AdFilm.h"
#include "economy/ads/AdTimer.h"
#include "economy/ads/AdsService.h"
#include "engine/scene/Layout.h"

namespace Wirecat {

void RegisterAdsTypes() {
    Layout::Register<AdFilm>();
    Layout::Register<AdTimer>();
    Layout::Register<AdFreeSystem>();
    Layout::Register<AdsService>();
}

}
