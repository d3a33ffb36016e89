#pragma once

#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/Popup.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

// No press on the simulated computer spends anything by itself: the player is asked first. What is free isn't asked about.
inline void AskToPay(const Listener* owner, const std::string& question, const Core::UserSystem::CurrencyTransaction& price,
                     const std::function<void()>& buy) {
    if (price.Amount == 0) return buy();
    auto& wallet = MonitorController::Instance->Session()->Wallet();
    const bool isGems = price.CurrencyName == "HARD";
    const float left = (isGems ? wallet.HARD : wallet.SOFT).Value();
    Popup::Show(ConfirmType::Confirmation, question,
                QuelvoLocalization::Translate(isGems ? "OS_PROGRAMS/buy_note_gems" : "OS_PROGRAMS/buy_note",
                                              {Format("{0:N0}", price.Amount), Format("{0:N0}", left)}))
        .OnConfirm(owner, buy);
}

// A system, a program or a game. Nobody is asked to pay for what the drives have no room for.
inline void AskToBuy(const Listener* owner, const std::string& id, const std::string& name, int price, const std::function<void()>& buy) {
    if (price > 0 && !MonitorController::Instance->Session()->CanInstall(id)) return;
    AskToPay(owner, QuelvoLocalization::Translate("OS_PROGRAMS/buy", {name}),
             {Core::UserSystem::CurrencyType::SOFT, static_cast<float>(price)}, buy);
}

}
