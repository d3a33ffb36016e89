#pragma once

#include "Core/Costs/CostKinds.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/costs/PriceQuestion.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

// What is sold on the simulated computer is paid out of its session's wallet, and belongs to that computer alone.
inline void AskToPay(const Component* owner, const std::string& what, const Core::UserSystem::CurrencyTransaction& price,
                     const std::function<void()>& buy) {
    PriceQuestion::AskOrPay(owner, Core::CostSystem::CurrencyCost(price), what, buy,
                            {.IsAlwaysAsked = true,
                             .Wallet = &MonitorController::Instance->Session()->Wallet(),
                             .Note = QuelvoLocalization::Translate("OS_PROGRAMS/buy_note")});
}

// A system, a program or a game. Nobody is asked to pay for what the drives have no room for.
inline void AskToBuy(const Component* owner, const std::string& id, const std::string& name, int price, const std::function<void()>& buy) {
    if (price > 0 && !MonitorController::Instance->Session()->CanInstall(id)) return MonitorController::TellOfFullDrives();
    AskToPay(owner, name, {Core::UserSystem::CurrencyType::SOFT, static_cast<float>(price)}, buy);
}

}
