/*
 * Registers the store's window, pages, slots, opening button and pop-up with Layout. This has to
 * come before the first layout that uses one of them is built.
 */
#include "screens/store/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/store/IAPOpenButton.h"
#include "screens/store/IAPStoreController.h"
#include "screens/store/NoADSPopUp.h"
#include "screens/store/StorePages.h"
#include "screens/store/StoreSlotView.h"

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
