#pragma once

#include "Core/Costs/Cost.h"
#include "Core/Rewards/Reward.h"
#include "Core/Wallet/CurrencyTransaction.h"
#include "foundation/ui/ConfirmPanel.h"

namespace Wirecat {

// How a question differs from the usual one, which is about the player's own gems.
struct PriceTerms {
    // Whatever the price is in, unless it is free.
    bool IsAlwaysAsked = false;
    // Another wallet that the money is taken out of.
    Core::UserSystem::Wallet* Wallet = nullptr;
    // Stands below the sum.
    std::string Note = {};
};

// Gems are dear. Before any are taken the player is asked, in the same window everywhere, which says what they are for and how many
// are left then:
//
//     PriceQuestion::AskOrPay(this, price, name, [this] { Unlock(); });
struct PriceQuestion {
    // `what` is a translated text. What follows is called at most once, and ends with its owner. It is called at once, and the answer is
    // null, when there is nothing to ask: the price isn't in gems, and not always asked for, or there is too little to pay it, which the
    // rules tell the player in their own words.
    static ConfirmPanel* AskOrPay(const Component* owner, const Core::CostSystem::Cost& price, const std::string& what,
                                  std::function<void()> pay, const PriceTerms& terms = {});
    static ConfirmPanel* AskOrPay(const Component* owner, int gems, const std::string& what, std::function<void()> pay);

    // "Rare chest", "Coins ×3 000"
    static std::string TextOf(const Core::RewardsSystem::Reward& reward);

private:
    static ConfirmPanel* Open(const Component* owner, const Core::CostSystem::Cost& price, double balance, const std::string& what,
                              const std::string& note, std::function<void()> pay);
};

}
