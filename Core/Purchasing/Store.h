#pragma once

#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Purchasing {
struct QuelvoProduct;
}

namespace Wirecat::Core::CostSystem {

// The store that takes real money, as prices see it. The program fills these in, and tests as they need; left empty, there is
// no store.
struct Store {
    struct Product {
        // In the player's own money, as a number and as the store writes it.
        double LocalizedPrice = 0;
        std::string LocalizedPriceString;
    };

    // Nothing when the store doesn't know the product, or isn't ready.
    static inline std::function<std::optional<Product>(const std::string& productId)> GetProduct;
    // Starts the purchase. How it ends is the store's own affair.
    static inline std::function<void(const std::string& productId)> Purchase;
    // The player has got what they paid. It is told within the change that gave it, so that what a handler notes is saved with it.
    static inline Event<const Purchasing::QuelvoProduct&> OnProductPurchased;
};

}
