/*
 * Registers the component types of the parts shop and its catalogue with Layout. ShopController
 * creates its slots from a layout and asks them for ShopSlotView, so this has to run before the
 * shop opens.
 */
#include "screens/shop/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/shop/ShopCatalogue.h"
#include "screens/shop/ShopConfirmPopUp.h"
#include "screens/shop/ShopController.h"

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
