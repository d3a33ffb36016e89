#pragma once

#include "Core/Costs/Cost.h"
#include "Core/Rewards/Reward.h"
#include "Core/Wallet/CurrencyTransaction.h"
#include "foundation/ui/ConfirmPanel.h"

namespace Wirecat {

// Gems are dear. Before any are taken the player is asked, in the same window everywhere, which says what they are for and how many
// are left then:
//
//     PriceQuestion::Ask(this, price, name, [this] { Unlock(); });
struct PriceQuestion {
    // `what` is a translated text. What follows is called at most once, and ends with its owner. It is called at once, and the answer is
    // null, when there is nothing to ask: the price isn't in gems, and not `always` asked for, or the player has too few, which the rules
    // tell them in their own words.
    static ConfirmPanel* Ask(const Component* owner, const Core::CostSystem::Cost& price, const std::string& what,
                             std::function<void()> pay, bool always = false);
    static ConfirmPanel* Ask(const Component* owner, int gems, const std::string& what, std::function<void()> pay);
    // The same for money out of another wallet, also for coins. The note stands below the sum. What is free isn't asked about.
    static ConfirmPanel* Ask(const Component* owner, const Core::UserSystem::CurrencyTransaction& price, Core::UserSystem::Wallet& wallet,
                             const std::string& what, const std::string& note, std::function<void()> pay);

    // "Rare chest", "Coins ×3 000"
    static std::string TextOf(const Core::RewardsSystem::Reward& reward);

private:
    static ConfirmPanel* Open(const Component* owner, const Core::CostSystem::Cost& price, double balance, const std::string& what,
                              const std::string& note, std::function<void()> pay);
};

}
