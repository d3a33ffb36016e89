/*
 * Hands the component types of the shop to Layout in one call. They range from the controller,
 * catalogue and grid down to single slots, category and scroll buttons, and the window that asks
 * before a purchase.
 */
#include "economy/shop/RegisterTypes.h"

#include "economy/shop/ShopCatalogue.h"
#include "economy/shop/ShopConfirmPopUp.h"
#include "economy/shop/ShopController.h"
#include "engine/scene/Layout.h"

namespace Wirecat {

void RegisterShopTypes() {
    Layout::Register<ShopDialog>();
    Layout::Register<ShopSlotView>();
    Layout::Register<ResourceSlotView>();
    Layout::Register<ShopConfirmPopUp>();
    Layout::Register<ShopController>();
    Layout::Register<MainShopBtn>();
    Layout::Register<ShopHWButton>();
    Layout::Register<ShopGrid>();
    Layout::Register<ShopCategoryBtn>();
    Layout::Register<ShopScrollButtons>();
    Layout::Register<ShopCatalogue>();
}

}
