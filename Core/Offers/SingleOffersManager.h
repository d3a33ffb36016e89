#pragma once

#include "Core/Offers/OffersManager.h"

namespace Wirecat::Core::Offers {

// The offers that have one price for all that is in them.
class SingleOffersManager : public OffersManager {
public:
    explicit SingleOffersManager(Managers::Session session) : OffersManager(std::move(session), "SingleOffers") {}

    // Null when there is none.
    SingleOffer* Find(std::string_view id) const { return static_cast<SingleOffer*>(FindOffer(id)); }
    // Whether its price may be taken: it has begun, and the player hasn't bought it as often as they may.
    bool CanBuy(const SingleOffer& offer) const;
    // Its price has been taken; this gives what is in it, within the change that took the price. It does so once for each payment, also
    // when the offer has ended meanwhile. The store itself gives out what was paid there; here it is only counted.
    void Offer_OnPurchased(SingleOffer& offer);

protected:
    std::vector<std::shared_ptr<Offer>> Read(std::string_view definitions) const override;
    bool IsBuyable(const Offer& offer, const OfferInfo& info) const override;
    void OnStarted() override;

private:
    // Counts payments that the store has completed after the offer's window was closed.
    void NotePayments();
};

}
