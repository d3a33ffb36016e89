#pragma once

#include "Core/Rewards/Reward.h"

namespace Wirecat::Core::Purchasing {

// What becomes of a purchase: it is used up, lasts for good, or lasts for as long as it is paid for.
enum class ProductType { Consumable, NonConsumable, Subscription };

// Something that the store sells for its money, and what the player gets for it.
struct QuelvoProduct {
    // The store knows it by this ID.
    std::string ProductId;
    Purchasing::ProductType ProductType = Purchasing::ProductType::Consumable;
    RewardsSystem::Reward::List Rewards;

    static void Members(auto& type) {
        type.Field("id", &QuelvoProduct::ProductId).Field("type", &QuelvoProduct::ProductType).Field("rewards", &QuelvoProduct::Rewards);
    }
};

// All products of the store. They are told to it at the start, and never change afterwards.
class ProductsDb {
public:
    ProductsDb() = default;
    explicit ProductsDb(std::vector<QuelvoProduct> products) : _products(std::move(products)) {}
    // Reads a list of products. Throws when it is none.
    static ProductsDb Create(std::string_view json);

    const std::vector<QuelvoProduct>& Products() const { return _products; }
    // Null when there is none of exactly this ID.
    const QuelvoProduct* operator[](std::string_view productId) const;

private:
    std::vector<QuelvoProduct> _products;
};

}
