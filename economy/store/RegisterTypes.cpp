/*
 * Hands the component types of the store to Layout in one call. Among them are its controller, the
 * views of its pages and slots, the button that opens it and the pop-up about ads.
 */
#include "economy/store/RegisterTypes.h"

#include "economy/store/IAPOpenButton.h"
#include "economy/store/IAPStoreController.h"
#include "economy/store/NoADSPopUp.h"
#include "economy/store/StorePages.h"
#include "economy/store/StoreSlotView.h"
#include "engine/scene/Layout.h"

namespace Wirecat {

void RegisterStoreTypes() {
    Layout::Register<IAPStoreController>();
    Layout::Register<IAPPanelIndex>();
    Layout::Register<StoreSlotView>();
    Layout::Register<LootboxSlotView>();
    Layout::Register<OffersPageView>();
    Layout::Register<NoAdsPageView>();
    Layout::Register<IAPOpenButton>();
    Layout::Register<NoADSPopUp>();
}

}
