/*
 * Hands the component types of the special offers to Layout in one call: the timer, the views of
 * single offers, the daily top-up and the button on the main screen.
 */
#include "economy/offers/RegisterTypes.h"

#include "economy/offers/DailyTopUp.h"
#include "economy/offers/MainOffersBtn.h"
#include "economy/offers/PreviewOfferView.h"
#include "engine/scene/Layout.h"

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
