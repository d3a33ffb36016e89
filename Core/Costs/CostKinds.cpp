/*
 * Looks up what the player has and takes the payment for each kind of price. Currency and watched
 * ads go through the wallet, energy through its own data, resources through the inventory and real
 * money through the store's hooks. Withdraw checks CanWithdraw before it calls Pay, and the Pay
 * methods for energy and resources rely on that. Plus builds a new price and leaves both of its
 * sources as they were.
 */
#include "Core/Costs/CostKinds.h"

#include "Core/FlowGame/EnergyData.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Purchasing/Store.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::CostSystem {

using QUELVOAPI::Data::Identifier;
using UserSystem::User;

namespace {

using Piece = std::shared_ptr<Databases::UpgradeResources::ResourceReference>;

// All that the player has of a resource.
std::vector<Piece> FindPieces(const UserSystem::Inventory& inventory, const Identifier& resource) {
    std::vector<Piece> pieces;
    for (const Piece& piece : inventory.UpgradeResources) {
        // Only the base of the identifiers has to match. The inventory's order is kept, and
        // ResourceCost::Pay depends on it.
        if (piece && piece->Identifier.Base() == resource.Base()) pieces.push_back(piece);
    }
    return pieces;
}

}

double CurrencyCost::GetCurrent(User& user) const { return (*user.Wallet)[_currencyTransaction.CurrencyName].Value(); }

std::string CurrencyCost::GetTarget(const std::string& formatString) const {
    return Format(formatString, Readable(_currencyTransaction.Amount, 0));
}

bool CurrencyCost::Pay(User& user, const std::string& source, const PaymentInfo& paymentInfo) const {
    // The wallet has the last word: if it refuses, Withdraw says false as well.
    return user.Wallet->Subtract(_currencyTransaction, source, paymentInfo);
}

std::shared_ptr<Cost> CurrencyCost::Plus(const Cost& other) const {
    const auto* same = dynamic_cast<const CurrencyCost*>(&other);
    const auto& [currency, amount] = _currencyTransaction;
    // Another kind of price or another currency can't be added. Otherwise 100 and 50 make 150.
    if (!same || same->_currencyTransaction.CurrencyName != currency) return nullptr;
    return std::make_shared<CurrencyCost>(UserSystem::CurrencyTransaction(currency, amount + same->_currencyTransaction.Amount));
}

double EnergyCost::GetCurrent(User& user) const { return user.EnergyData->Value(); }

bool EnergyCost::Pay(User& user, const std::string&, const PaymentInfo&) const {
    // Doesn't check the amount itself; without the test in Withdraw the difference could be
    // negative.
    user.EnergyData->SetValue(user.EnergyData->Value() - _energyAmount);
    return true;
}

std::shared_ptr<Cost> EnergyCost::Plus(const Cost& other) const {
    const auto* same = dynamic_cast<const EnergyCost*>(&other);
    return same ? std::make_shared<EnergyCost>(_energyAmount + same->_energyAmount) : nullptr;
}

double AdsCost::GetCurrent(User& user) const { return (*user.Wallet)[_id].Value(); }

bool AdsCost::Pay(User& user, const std::string& source, const PaymentInfo& paymentInfo) const {
    // The cast is needed because braces don't allow an int to narrow to a floating-point amount.
    return user.Wallet->Subtract({_id, static_cast<float>(_count)}, source, paymentInfo);
}

double ResourceCost::GetCurrent(User& user) const { return static_cast<double>(FindPieces(*user.Inventory, _identifier).size()); }

bool ResourceCost::Pay(User& user, const std::string&, const PaymentInfo&) const {
    std::vector<Piece> pieces = FindPieces(*user.Inventory, _identifier);
    // Keeps the first pieces: of 5 found, a price of 3 removes the first three. A negative count
    // becomes 0 instead of a huge size. If there were too few pieces, resize would fill up with
    // null pointers, so CanWithdraw has to come first.
    pieces.resize(static_cast<std::size_t>(std::max(_count, 0)));
    user.Inventory->UpgradeResources.Remove(pieces);
    return true;
}

std::shared_ptr<Cost> ResourceCost::Plus(const Cost& other) const {
    const auto* same = dynamic_cast<const ResourceCost*>(&other);
    // The same comparison as in FindPieces, so prices that draw on the same pieces can be added.
    if (!same || same->_identifier.Base() != _identifier.Base()) return nullptr;
    return std::make_shared<ResourceCost>(_identifier, _count + same->_count);
}

double RealPayment::Target() const {
    // An unset hook is treated like an unknown product.
    const std::optional<Store::Product> product = Store::GetProduct ? Store::GetProduct(_productId) : std::nullopt;
    return product ? product->LocalizedPrice : 0;
}

std::string RealPayment::GetTarget(const std::string& formatString) const {
    const std::optional<Store::Product> product = Store::GetProduct ? Store::GetProduct(_productId) : std::nullopt;
    return Format(formatString, product ? product->LocalizedPriceString : "Product not found");
}

bool RealPayment::Pay(User&, const std::string&, const PaymentInfo&) const {
    if (Store::Purchase) Store::Purchase(_productId);
    // Nothing is paid yet when this returns, so Withdraw says false even though the store was
    // asked.
    return false;
}

// The format is ignored, since there is no amount to put into it.
std::string FreeCost::GetTarget(const std::string&) const { return QuelvoLocalization::Translate("MAIN_MENU/free"); }

}
