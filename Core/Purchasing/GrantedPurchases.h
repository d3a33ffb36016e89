#pragma once

#include "Core/Forward.h"
#include "Core/Purchasing/ProductsDb.h"
#include "engine/collections/OrderedSet.h"

namespace Wirecat::Core::Purchasing {

// The payments for which the player has got something, as their record remembers them. What was bought for good stays in it for ever; of
// all others the store forgets the payment soon after it.
struct GrantedPurchases {
    static constexpr const char* Key = "granted_purchases";

    OrderedSet<std::string> Products;
    std::vector<std::string> Transactions;

    static GrantedPurchases Of(const UserSystem::User& user);
    // Says whether it is new.
    bool Add(const QuelvoProduct& product, const std::string& transactionId);

    static void Members(auto& type) { type.Field("p", &GrantedPurchases::Products).Field("t", &GrantedPurchases::Transactions); }
};

}
