#include "screens/costs/PriceQuestion.h"

#include "Core/Costs/CostKinds.h"
#include "Core/User/User.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using Core::UserSystem::CurrencyType;

ConfirmPanel* PriceQuestion::Ask(const Component* owner, const Core::CostSystem::Cost& price, const std::string& what,
                                 std::function<void()> pay, bool alsoForCoins) {
    const auto [group, currency] = price.GetSpriteInfo();
    const bool isInGems = currency == NameOf(CurrencyType::HARD), isInCoins = currency == NameOf(CurrencyType::SOFT);
    auto& user = *Core::UserSystem::User::Instance;
    if (!(isInGems || (isInCoins && alsoForCoins)) || !price.CanWithdraw(user)) {
        pay();
        return nullptr;
    }
    auto* panel = PrefabsService::OpenUI<ConfirmPanel>("ConfirmPanel_Cost", PrefabType::Global);
    panel->Init(AssetsService::GetSpriteByGroup(group, currency), price.GetTarget(),
                QuelvoLocalization::Translate(isInGems ? "GLOBAL_UI/confirm_buy_by_hard_header" : "GLOBAL_UI/confirm_buy_by_soft_header"));
    const auto write = [panel](const char* label, const std::string& text) {
        panel->Object()->Find(label)->GetComponent<Label>()->SetText(text);
    };
    const double balance = price.GetCurrent(user);
    write("What", what);
    write("Have", Format("{0:N0}", balance));
    write("Costs", Format("{0:N0}", price.Target()));
    write("Keep", Format("{0:N0}", balance - price.Target()));
    panel->OnConfirm.Add(owner, std::move(pay));
    return panel;
}

ConfirmPanel* PriceQuestion::Ask(const Component* owner, int gems, const std::string& what, std::function<void()> pay) {
    const Core::UserSystem::CurrencyTransaction price(CurrencyType::HARD, static_cast<float>(gems));
    return Ask(owner, Core::CostSystem::CurrencyCost(price), what, std::move(pay));
}

std::string PriceQuestion::TextOf(const Core::RewardsSystem::Reward& reward) {
    const std::string name = QuelvoLocalization::Translate(reward.GetDescription()), quantity = reward.GetQuantity();
    return quantity == "1" ? name : Format("{0} ×{1}", name, quantity);
}

}
