#include "screens/RegisterTypes.h"

#include "Core/Outside.h"
#include "economy/ads/RegisterTypes.h"
#include "economy/costs/RegisterTypes.h"
#include "economy/purchasing/RegisterTypes.h"
#include "foundation/ui/ExceptionPanel.h"
#include "minigames/arcade/RegisterTypes.h"
#include "screens/account/RegisterTypes.h"
#include "screens/building/RegisterTypes.h"
#include "screens/catalogue/RegisterTypes.h"
#include "screens/city/RegisterTypes.h"
#include "screens/desktop/RegisterTypes.h"
#include "screens/hud/RegisterTypes.h"
#include "screens/inventory/RegisterTypes.h"
#include "screens/mining/RegisterTypes.h"
#include "screens/orders/RegisterTypes.h"
#include "screens/profile/RegisterTypes.h"
#include "screens/reputation/RegisterTypes.h"
#include "screens/rooms/RegisterTypes.h"
#include "screens/settings/RegisterTypes.h"

namespace Wirecat {

void RegisterScreenTypes() {
    Core::Outside::ShowToast = &ExceptionPanel::SpawnPanel;
    RegisterAccountTypes();
    RegisterAdsTypes();
    RegisterArcadeTypes();
    RegisterBuildingTypes();
    RegisterCatalogueTypes();
    RegisterCityTypes();
    RegisterDesktopTypes();
    RegisterHudTypes();
    RegisterInventoryTypes();
    RegisterMiningTypes();
    RegisterOrdersTypes();
    RegisterPayingTypes();
    RegisterProfileTypes();
    RegisterPurchasingTypes();
    RegisterReputationTypes();
    RegisterRoomsTypes();
    RegisterSettingsTypes();
}

}
