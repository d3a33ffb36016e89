/*
 * Paints the finishing key in one of two looks and writes a price on it. UpdateFinishButton stores
 * the state and the price, and ShowPrice reads both again, so a change in the wallet can recolour
 * the number without a new state.
 */
#include "screens/building/FinishBtnHandler.h"

#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/ui/Theme.h"
#include "engine/values/Format.h"

namespace Wirecat {

void FinishBtnHandler::OnCreate() {
    Core::UserSystem::User::Instance->Wallet->SOFT.OnValueChanged.Add(this, [this] { ShowPrice(); });
}

void FinishBtnHandler::UpdateFinishButton(FinishButtonState state, std::optional<int> totalPrice) {
    // Set before ShowPrice runs below, which takes its colour from it.
    _isActive = state == FinishButtonState::Active || state == FinishButtonState::ActiveWithBuy;
    _totalPrice = totalPrice;
    const std::string look = _isActive ? "ginger" : "ink";
    GetComponent<Button>()->SetLook("ui-key-" + look);
    for (const Ref<Label>& legend : {_finishIcon, _descriptionFinish}) legend->SetTint(Theme::FindColor("legend-" + look));
    const bool hasPrice = state == FinishButtonState::DefaultWithBuy || state == FinishButtonState::ActiveWithBuy;
    _price->SetActive(hasPrice);
    ShowPrice();
}

void FinishBtnHandler::ShowPrice() const {
    if (!_totalPrice) return _totalPriceText->SetText("");
    // Coins equal to the price are enough: with 500 coins, a price of 500 keeps the legend's
    // colour and 501 turns rose.
    const bool isTooDear = static_cast<int>(Core::UserSystem::User::Instance->Wallet->SOFT.Value()) < *_totalPrice;
    _totalPriceText->SetText(Format("{0:N0}", *_totalPrice));
    _totalPriceText->SetTint(Theme::FindColor(isTooDear ? "rose" : _isActive ? "legend-ginger" : "legend-ink"));
}

}
