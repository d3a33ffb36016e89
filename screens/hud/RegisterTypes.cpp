/*
 * Hands the component types to Layout::Register in one place. This has to happen before a layout
 * that uses one of them is created, such as the flying reward, from which RewardsController
 * fetches its Rewards component.
 */
#include "screens/hud/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/hud/CurrencyUI.h"
#include "screens/hud/MainUIButtons.h"
#include "screens/hud/MainUIController.h"
#include "screens/hud/MainUIRegistryObject.h"
#include "screens/hud/OrderStarsView.h"
#include "screens/hud/Rewards.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

void RegisterHudTypes() {
    Layout::Register<MainUIController>();
    Layout::Register<MainUIButtons>();
    Layout::Register<MainUIRegistryObject>();
    Layout::Register<CurrencyUI>();
    Layout::Register<OrderStarsView>();
    Layout::Register<Rewards>();
    Layout::Register<RewardsController>();
    Layout::Register<RewardTarget>();
}

}
