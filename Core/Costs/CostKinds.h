/*
 * Declares the kinds of price that stand behind the Cost interface. Callers go through Withdraw,
 * which compares GetCurrent with Target and then lets the kind's Pay take the amount. Currency,
 * energy and resource prices can be added to their own kind, while the others inherit a Plus that
 * gives null. A real payment differs from the rest: it can always be tried, and it never reports
 * that it is paid.
 */
#pragma once

#include "Core/Costs/Cost.h"
#include "Core/Wallet/CurrencyTransaction.h"
#include "backend-data/core/Identifier.h"

// All that an action can cost.
namespace Wirecat::Core::CostSystem {

// Money of the game.
class CurrencyCost : public Cost {
public:
    CurrencyCost() = default;
    explicit CurrencyCost(UserSystem::CurrencyTransaction currencyTransaction) : _currencyTransaction(std::move(currencyTransaction)) {}

    // Inside the class this name hides the type of the same name, which is why the type is written
    // with its namespace throughout.
    const UserSystem::CurrencyTransaction& CurrencyTransaction() const { return _currencyTransaction; }

    double Target() const override { return _currencyTransaction.Amount; }
    double GetCurrent(UserSystem::User& user) const override;
    // The currency's name serves as the icon's name too, so a new currency needs an icon called
    // the same in this group.
    SpriteInfo GetSpriteInfo() const override { return {"currency", _currencyTransaction.CurrencyName}; }
    std::string GetTarget(const std::string& formatString) const override;
    std::shared_ptr<Cost> Plus(const Cost& other) const override;

    // The field's name is a string of its own; renaming the member doesn't change it.
    static void Members(auto& type) { type.Field("_currencyTransaction", &CurrencyCost::_currencyTransaction); }

protected:
    bool Pay(UserSystem::User& user, const std::string& source, const PaymentInfo& paymentInfo) const override;

private:
    UserSystem::CurrencyTransaction _currencyTransaction;
};

// Energy of the flow game.
class EnergyCost : public Cost {
public:
    EnergyCost() = default;
    // Explicit, so that a plain number doesn't turn into a price unnoticed.
    explicit EnergyCost(int energyAmount) : _energyAmount(energyAmount) {}

    double Target() const override { return _energyAmount; }
    double GetCurrent(UserSystem::User& user) const override;
    SpriteInfo GetSpriteInfo() const override { return {"energy", "energy"}; }
    std::shared_ptr<Cost> Plus(const Cost& other) const override;

    static void Members(auto& type) { type.Field("_energyAmount", &EnergyCost::_energyAmount); }

protected:
    bool Pay(UserSystem::User& user, const std::string& source, const PaymentInfo& paymentInfo) const override;

private:
    // At 0 anyone whose energy isn't negative can pay.
    int _energyAmount = 0;
};

// Ads that have to be watched. Those that were are counted in the wallet, under the ID that only this price has.
class AdsCost : public Cost {
public:
    AdsCost() = default;
    AdsCost(std::string id, int count) : _id(std::move(id)), _count(count) {}

    const std::string& Id() const { return _id; }

    // With a count of 3 and 2 ads watched, CanWithdraw says no until the third is counted under
    // the ID.
    double Target() const override { return _count; }
    double GetCurrent(UserSystem::User& user) const override;
    SpriteInfo GetSpriteInfo() const override { return {"ads", "ad"}; }

    static void Members(auto& type) { type.Field("id", &AdsCost::_id).Field("count", &AdsCost::_count); }

protected:
    // Subtracts only the count from the wallet: of 5 ads watched, a price of 3 leaves 2 for the
    // next time.
    bool Pay(UserSystem::User& user, const std::string& source, const PaymentInfo& paymentInfo) const override;

private:
    std::string _id;
    int _count = 0;
};

// Pieces of an upgrade resource; the oldest go first.
class ResourceCost : public Cost {
public:
    ResourceCost() = default;
    ResourceCost(QUELVOAPI::Data::Identifier identifier, int count) : _identifier(std::move(identifier)), _count(count) {}

    // Hides the type Identifier within the class, so the type needs its full name here.
    const QUELVOAPI::Data::Identifier& Identifier() const { return _identifier; }

    double Target() const override { return _count; }
    double GetCurrent(UserSystem::User& user) const override;
    // Uses the whole value, while payment goes by the base. Prices that take the same pieces may
    // thus name different icons.
    SpriteInfo GetSpriteInfo() const override { return {"upgrade_resource", _identifier.Value()}; }
    std::shared_ptr<Cost> Plus(const Cost& other) const override;

    static void Members(auto& type) {
        type.Field("_identifier", &ResourceCost::_identifier).LeaveOutNull().Field("_count", &ResourceCost::_count);
    }

protected:
    bool Pay(UserSystem::User& user, const std::string& source, const PaymentInfo& paymentInfo) const override;

private:
    QUELVOAPI::Data::Identifier _identifier;
    // A negative count can always be paid, since no number of pieces is below it, and Pay then
    // takes none.
    int _count = 0;
};

// Real money. Paying only opens the store, which gives out what was bought by itself later.
class RealPayment : public Cost {
public:
    RealPayment() = default;
    explicit RealPayment(std::string productId) : _productId(std::move(productId)) {}

    const std::string& ProductId() const { return _productId; }

    // 0 while the store doesn't know it.
    double Target() const override;
    // The game can't know how much real money the player has.
    double GetCurrent(UserSystem::User&) const override { return 0; }
    // Has to be overridden: with a current amount of 0, the base would refuse any price above 0.
    bool CanWithdraw(UserSystem::User&) const override { return true; }
    // Both names are empty, so whoever shows the price has to cope without an icon.
    SpriteInfo GetSpriteInfo() const override { return {}; }
    std::string GetTarget(const std::string& formatString) const override;

    static void Members(auto& type) { type.Field("id", &RealPayment::_productId); }

protected:
    // Returns false even after asking the store to open, so callers must not take a false from
    // Withdraw as a failed purchase.
    bool Pay(UserSystem::User& user, const std::string& source, const PaymentInfo& paymentInfo) const override;

private:
    std::string _productId;
};

// Nothing.
class FreeCost : public Cost {
public:
    // The current amount is 0 as well, and 0 >= 0 lets the base's CanWithdraw pass without an
    // override.
    double Target() const override { return 0; }
    double GetCurrent(UserSystem::User&) const override { return 0; }
    SpriteInfo GetSpriteInfo() const override { return {"free", "free"}; }
    // The word for it.
    std::string GetTarget(const std::string& formatString) const override;

    static void Members(auto&) {}

protected:
    // There is nothing to take, but it has to say true, or Withdraw would report the action as
    // unpaid.
    bool Pay(UserSystem::User&, const std::string&, const PaymentInfo&) const override { return true; }
};

}
