/*
 * Remembers which payments were granted, so that one that is reported again can be recognised. Of
 * returns a copy of what the record holds, so after Add the caller has to store it under Key
 * again.
 */
#include "Core/Purchasing/GrantedPurchases.h"

#include "Core/Purchasing/PurchaseData.h"
#include "Core/User/User.h"

namespace Wirecat::Core::Purchasing {

namespace {

constexpr std::size_t MostRemembered = 50;

}

GrantedPurchases GrantedPurchases::Of(const UserSystem::User& user) {
    const JsonValue* saved = user.IAPData->LogicData.Find(Key);
    return saved ? saved->As<GrantedPurchases>() : GrantedPurchases();
}

bool GrantedPurchases::Add(const QuelvoProduct& product, const std::string& transactionId) {
    // These go by product, so another transaction for the same product isn't new.
    if (product.ProductType != ProductType::Consumable) return Products.Add(product.ProductId);
    if (std::ranges::count(Transactions, transactionId) > 0) return false;
    // The oldest stands first, so the 51st payment pushes out the first.
    if (Transactions.size() == MostRemembered) Transactions.erase(Transactions.begin());
    Transactions.push_back(transactionId);
    return true;
}

}
