/*
 * Puts a question before some payments and lets the others through. AskOrPay decides; Open builds
 * the panel and hands the payment to its confirm event. A null result means that pay has been
 * called already, so a caller can watch for a refusal only when it gets a panel.
 */
#include "screens/costs/PriceQuestion.h"

#include "Core/Costs/CostKinds.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/scene/Child.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using Core::UserSystem::CurrencyTransaction;
using Core::UserSystem::CurrencyType;

ConfirmPanel* PriceQuestion::AskOrPay(const Component* owner, const Core::CostSystem::Cost& price, const std::string& what,
                                      std::function<void()> pay, const PriceTerms& terms) {
    auto& user = *Core::UserSystem::User::Instance;
    const std::string currency = price.GetSpriteInfo().second;
    // By default only a price in gems is asked about. IsAlwaysAsked extends this to other
    // currencies, but then a price of 0 goes through without a question.
    const bool isAskedFor = terms.IsAlwaysAsked ? price.Target() > 0 : currency == NameOf(CurrencyType::HARD);
    const double balance = terms.Wallet ? (*terms.Wallet)[currency].Value() : price.GetCurrent(user);
    const bool isEnough = terms.Wallet ? balance >= price.Target() : price.CanWithdraw(user);
    if (isAskedFor && isEnough) return Open(owner, price, balance, what, terms.Note, std::move(pay));
    // This is reached with too small a balance as well, so pay itself has to find out whether the
    // price can be taken.
    pay();
    return nullptr;
}

ConfirmPanel* PriceQuestion::Open(const Component* owner, const Core::CostSystem::Cost& price, double balance, const std::string& what,
                                  const std::string& note, std::function<void()> pay) {
    const auto [group, currency] = price.GetSpriteInfo();
    const char* header = currency == NameOf(CurrencyType::HARD)   ? "GLOBAL_UI/confirm_buy_by_hard_header"
                         : currency == NameOf(CurrencyType::SOFT) ? "GLOBAL_UI/confirm_buy_by_soft_header"
                                                                  : "GLOBAL_UI/confirm_buy_by_key_header";
    auto* panel = PrefabsService::OpenUI<ConfirmPanel>("ConfirmPanel_Cost", PrefabType::Global);
    panel->Init(AssetsService::GetSpriteByGroup(group, currency), price.GetTarget(), QuelvoLocalization::Translate(header));
    const auto write = [panel](const char* label, const std::string& text) { Child<Label>(*panel->Object(), label).SetText(text); };
    write("What", what);
    write("Have", Format("{0:N0}", balance));
    write("Costs", Format("{0:N0}", price.Target()));
    // A balance of 80 and a price of 50 show 30 here.
    write("Keep", Format("{0:N0}", balance - price.Target()));
    write("Note", note);
    panel->OnConfirm.Add(owner, std::move(pay));
    return panel;
}

ConfirmPanel* PriceQuestion::AskOrPay(const Component* owner, int gems, const std::string& what, std::function<void()> pay) {
    const CurrencyTransaction price(CurrencyType::HARD, static_cast<float>(gems));
    // The cost is a temporary. That is enough, because the panel gets finished texts and the pay
    // function, but no reference to the price.
    return AskOrPay(owner, Core::CostSystem::CurrencyCost(price), what, std::move(pay));
}

std::string PriceQuestion::TextOf(const Core::RewardsSystem::Reward& reward) {
    const std::string name = QuelvoLocalization::Translate(reward.GetDescription()), quantity = reward.GetQuantity();
    // Compared as text: a quantity of "1" gives the bare name, "5" gives the name followed by ×5.
    return quantity == "1" ? name : Format("{0} ×{1}", name, quantity);
}

}
