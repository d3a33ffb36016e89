#pragma once

#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/Popup.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

// No press on the simulated computer spends coins by itself: the player is asked first. What is free isn't asked about.
inline void AskToBuy(const Listener* owner, const std::string& name, int price, const std::function<void()>& buy) {
    if (price == 0) return buy();
    const float coins = MonitorController::Instance->Session()->Wallet().SOFT.Value();
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("OS_PROGRAMS/buy", {name}),
                QuelvoLocalization::Translate("OS_PROGRAMS/buy_note", {Format("{0:N0}", price), Format("{0:N0}", coins)}))
        .OnConfirm(owner, buy);
}

}
