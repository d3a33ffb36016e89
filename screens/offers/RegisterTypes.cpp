/*
 * Hands the component types of the offer screens to Layout one after the other, so that a layout
 * which uses one of them can be built afterwards.
 */
#include "screens/offers/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/offers/DailyTopUp.h"
#include "screens/offers/MainOffersBtn.h"
#include "screens/offers/PreviewOfferView.h"

namespace Wirecat {

void RegisterOfferTypes() {
    Layout::Register<OfferTimer>();
    Layout::Register<FullScreenOfferViewSingle>();
    Layout::Register<BeginnerMiningBoost>();
    Layout::Register<DailyTopUp>();
    Layout::Register<DailyTopUpElement>();
    Layout::Register<PreviewOfferView>();
    Layout::Register<MainOffersBtn>();
}

}
