#pragma once

#include "Core/Forward.h"
#include "foundation/telemetry/PaymentInfo.h"

namespace Wirecat::Core::CostSystem {

// The price of an action: an amount of something that the player has, or hasn't. Costs never change, so whoever has the same
// price may share one. They are paid within a change of the player's record.
class Cost {
public:
    virtual ~Cost() = default;

    // How much it takes, and how much of it the player has.
    virtual double Target() const = 0;
    virtual double GetCurrent(UserSystem::User& user) const = 0;
    virtual bool CanWithdraw(UserSystem::User& user) const { return GetCurrent(user) >= Target(); }
    // Says whether it is paid; else nothing was taken. `source` names for the reports what for.
    bool Withdraw(UserSystem::User& user, const std::string& source, const PaymentInfo& paymentInfo) const {
        return CanWithdraw(user) && Pay(user, source, paymentInfo);
    }

    // The group and the name of its icon.
    using SpriteInfo = std::pair<std::string, std::string>;
    virtual SpriteInfo GetSpriteInfo() const = 0;
    // The price as a text, put into the format.
    virtual std::string GetTarget(const std::string& formatString = "{0}") const;

    // The sum of this price and another one; null when they can't be added.
    virtual std::shared_ptr<Cost> Plus(const Cost& other) const { return nullptr; }

    static void Members(auto&) {}

protected:
    // Called only when the player can pay. Says whether the price is paid when it returns.
    virtual bool Pay(UserSystem::User& user, const std::string& source, const PaymentInfo& paymentInfo) const = 0;
};

}
