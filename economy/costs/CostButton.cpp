/*
 * Takes a payment when its button is pressed and reports how it went. A press locks the button,
 * checks that the user can pay, asks first if the currency calls for it, and then withdraws.
 * Success, refusal and lack of money all end in Finish, which unlocks the button and raises one of
 * two events. A cost has to be set before a press does anything.
 */
#include "economy/costs/CostButton.h"

#include "Core/Costs/CostKinds.h"
#include "Core/User/User.h"
#include "economy/costs/CostElement.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ConfirmPanel.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using namespace Core::CostSystem;
using Core::UserSystem::User;

namespace {

// Gems are dear, so the player is asked before they go.
constexpr std::string_view CurrencyToConfirm = "HARD";

// Costs that aren't in a currency give null here and go through without a question.
bool NeedsConfirmation(const Cost& cost) {
    const auto* money = dynamic_cast<const CurrencyCost*>(&cost);
    return money && money->CurrencyTransaction().CurrencyName == CurrencyToConfirm;
}

}

void CostButton::OnCreate() {
    _btn = GetComponent<Button>();
    _btn->OnClick.Add(this, &CostButton::Click);
}

void CostButton::SetCost(Price cost, std::string source, PaymentInfo paymentInfo) {
    _cost = std::move(cost);
    _source = std::move(source);
    _paymentInfo = std::move(paymentInfo);
    DisplayCost();
}

void CostButton::DisplayCost() const {
    // The cost is used without a check, so SetCost must not be given an empty one.
    if (auto* element = Object()->GetComponentInChildren<CostElement>(true)) element->SetCost(*_cost);
}

void CostButton::Click() {
    if (!_cost) return;
    // Stays locked until Finish, so that a second press can't start another payment while the
    // panel is open.
    SetInteractable(false);
    OnPurchaseStart();
    Pay();
}

void CostButton::Pay() {
    if (!_cost->CanWithdraw(*User::Instance())) {
        Finish(false);
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("ORDERS_MENU/not_enough_money"));
    } else if (NeedsConfirmation(*_cost))
        Confirm();
    else
        Withdraw();
}

void CostButton::Confirm() {
    auto* panel = PrefabsService::OpenUI<ConfirmPanel>("ConfirmPanel_Cost", PrefabType::Global);
    const auto [group, name] = _cost->GetSpriteInfo();
    panel->Init(AssetsService::GetSpriteByGroup(group, name), _cost->GetTarget("{0}"),
                QuelvoLocalization::Translate("GLOBAL_UI/confirm_buy_by_hard_header"), true);
    // Pay has already made sure that the user can afford it. With 120 in hand and a cost of 50,
    // the panel shows 120, 50 and 70.
    const double balance = _cost->GetCurrent(*User::Instance());
    const auto write = [panel](const char* label, double amount) {
        panel->Object()->Find(label)->GetComponent<Label>()->SetText(Format("{0:N0}", amount));
    };
    write("Have", balance);
    write("Costs", _cost->Target());
    write("Keep", balance - _cost->Target());
    // These end with the key: nobody pays when there is nobody left who gives what was bought.
    panel->OnConfirm.Add(this, &CostButton::Withdraw);
    panel->OnDecline.Add(this, [this] { Finish(false); });
}

void CostButton::Withdraw() {
    bool isPaid = false;
    User::Instance()->Change([&](auto& user) {
        isPaid = _cost->Withdraw(user, _source, _paymentInfo);
        // Success is told inside the change, right after the withdrawal, so handlers run before
        // Change returns. Failure is told only afterwards.
        if (isPaid) Finish(true);
    });
    if (!isPaid) Finish(false);
}

void CostButton::Finish(bool isPaid) {
    // First, so that a handler may switch the key off for good.
    SetInteractable(true);
    if (isPaid)
        OnPurchaseSuccess();
    else
        OnPurchaseFailed();
}

}
