/*
 * Asks whether to buy one mining place and carries out the purchase. Init has to give the place
 * before Buy can run. A refused purchase leaves the panel open, while a successful one tells the
 * listeners, is logged and closes it.
 */
#include "screens/mining/BuyMiningSlotPanel.h"

#include "Core/Session/UserService.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"

namespace Wirecat {

namespace {

Core::MiningSystem::MiningManager& Mining() { return *Core::UserService::Managers().MiningManager; }

}

void BuyMiningSlotPanel::OnStart() {
    StartAnim();
    _closeBtn->OnClick.Add(this, &BuyMiningSlotPanel::Close);
    _buyBtn->OnClick.Add(this, &BuyMiningSlotPanel::Buy);
}

void BuyMiningSlotPanel::Init(Core::MiningSystem::MiningManager::Place place) {
    _place = std::move(place);
    // Shows the default price for this place, taken from the manager.
    _price->Init(Mining().GetSlotDefaultPlaceInfo(_place)->Price);
}

void BuyMiningSlotPanel::Buy() {
    // This call both checks and buys, so what follows runs only for a place that has been bought.
    if (!Mining().BuyPlace(_place)) {
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("ORDERS_MENU/not_enough_money"));
        return;
    }
    AudioService::PlaySound("Upgrade");
    OnBuy();
    EventLogsAdapter::LogEvent(MiningTags::MiningPlaceBuy, {{"place_id", _place->Id}});
    Close();
}

void BuyMiningSlotPanel::Close() {
    EndAnim([this] { DestroyMySelf(); });
}

}
