#pragma once

#include "Core/Forward.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Purchasing {
struct QuelvoProduct;
}

namespace Wirecat::Core::Offers {

// What the conditions of one offer share: the player whom they watch, the numbers that they keep in the offer's record, and word of what
// was bought for real money.
class OfferProgress : public Listener {
public:
    // All currency that was bought while the offer counted it.
    static constexpr const char* Total = "TotalPurchasedAmount";

    OfferProgress(UserSystem::User& user, std::string offerId);

    UserSystem::User& User() const { return _user; }
    Event<const Purchasing::QuelvoProduct&> OnProductPurchased;

    // 0 where there is none.
    double Get(const std::string& key) const;
    void Set(const std::string& key, double value);
    // Several conditions may count the same purchase; the total has it once.
    void AddToTotal(double purchase);

private:
    UserSystem::User& _user;
    std::string _offerId;
    bool _isInTotal = false;
};

}
