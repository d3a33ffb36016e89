/*
 * Connects the rules in Core with the screens at startup. It first fills two hooks through which
 * Core can reach the interface without including it, and then calls the registration function of
 * each group of screens, so that their components are known to layouts.
 */
#include "screens/RegisterTypes.h"

#include "Core/Outside.h"
#include "engine/draw/Canvas.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/account/RegisterTypes.h"
#include "screens/ads/RegisterTypes.h"
#include "screens/arcade/RegisterTypes.h"
#include "screens/building/RegisterTypes.h"
#include "screens/catalogue/RegisterTypes.h"
#include "screens/city/RegisterTypes.h"
#include "screens/costs/RegisterTypes.h"
#include "screens/dailyrewards/RegisterTypes.h"
#include "screens/darkmarket/RegisterTypes.h"
#include "screens/desktop/RegisterTypes.h"
#include "screens/developer/RegisterTypes.h"
#include "screens/flowgame/RegisterTypes.h"
#include "screens/hud/RegisterTypes.h"
#include "screens/inventory/RegisterTypes.h"
#include "screens/locks/RegisterTypes.h"
#include "screens/lootboxes/RegisterTypes.h"
#include "screens/mail/RegisterTypes.h"
#include "screens/mining/RegisterTypes.h"
#include "screens/offers/RegisterTypes.h"
#include "screens/orders/RegisterTypes.h"
#include "screens/people/RegisterTypes.h"
#include "screens/profile/RegisterTypes.h"
#include "screens/purchasing/RegisterTypes.h"
#include "screens/quests/RegisterTypes.h"
#include "screens/reputation/RegisterTypes.h"
#include "screens/rooms/RegisterTypes.h"
#include "screens/season/RegisterTypes.h"
#include "screens/settings/RegisterTypes.h"
#include "screens/shop/RegisterTypes.h"
#include "screens/storage/RegisterTypes.h"
#include "screens/store/RegisterTypes.h"
#include "screens/tasks/RegisterTypes.h"
#include "screens/tutorial/RegisterTypes.h"

namespace Wirecat {

void RegisterScreenTypes() {
    // Core calls through this pointer, so the signature of SpawnPanel has to keep fitting the
    // hook's type.
    Core::Outside::ShowToast = &ExceptionPanel::SpawnPanel;
    // The canvas is looked up when the question is asked and not now, so it may be created after
    // this function has run. It must exist by the first call, since the pointer is used unchecked.
    Core::Outside::CanShow = [](const std::string& text) { return Canvas::Instance->CanShow(text); };
    // A group of screens that is left out compiles without complaint, and its types stay
    // unregistered. A new group therefore needs both its include above and its call here.
    RegisterAccountTypes();
    RegisterAdsTypes();
    RegisterArcadeTypes();
    RegisterBuildingTypes();
    RegisterCatalogueTypes();
    RegisterCityTypes();
    RegisterDailyRewardsTypes();
    RegisterDarkMarketTypes();
    RegisterDesktopTypes();
    RegisterDeveloperTypes();
    RegisterFlowGameTypes();
    RegisterHudTypes();
    RegisterInventoryTypes();
    RegisterLocksTypes();
    RegisterMailTypes();
    RegisterMiningTypes();
    RegisterOfferTypes();
    RegisterOrdersTypes();
    RegisterLootBoxTypes();
    RegisterPayingTypes();
    RegisterPeopleTypes();
    RegisterProfileTypes();
    RegisterPurchasingTypes();
    RegisterQuestsTypes();
    RegisterReputationTypes();
    RegisterRoomsTypes();
    RegisterSeasonTypes();
    RegisterSettingsTypes();
    RegisterShopTypes();
    RegisterStorageTypes();
    RegisterTasksTypes();
    RegisterTutorialTypes();
    RegisterStoreTypes();
}

}
