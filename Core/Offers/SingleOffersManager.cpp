/*
 * Runs offers with a single price and counts how often each was bought. Prices paid in the store
 * are compared with the player's list of purchases, at the start and after each store purchase;
 * other prices are reported by whoever took them. Both ways meet in Offer_OnPurchased, which notes
 * the count and ends the offer.
 */
#include "Core/Offers/SingleOffersManager.h"

#include "Core/Costs/CostKinds.h"
#include "Core/Purchasing/Store.h"
#include "Core/Statistics/Statistics.h"

namespace Wirecat::Core::Offers {

using CostSystem::RealPayment;

namespace {

// The cast holds because Read creates nothing but SingleOffer.
const SingleOffer& Of(const Offer& offer) { return static_cast<const SingleOffer&>(offer); }

const RealPayment* StorePriceOf(const SingleOffer& offer) { return dynamic_cast<const RealPayment*>(offer.Cost.get()); }

// How often the player has paid for it in the store.
int CountPayments(const UserSystem::User& user, const RealPayment& price) {
    using UserSystem::StatisticsSystem::Commercials;
    return static_cast<int>(std::ranges::count(user.Statistics->CommercialStats.Purchases, price.ProductId(), &Commercials::Purchase::ID));
}

}

std::vector<std::shared_ptr<Offer>> SingleOffersManager::Read(std::string_view definitions) const {
    std::vector<std::shared_ptr<SingleOffer>> offers;
    FromJson(definitions, offers, ThrowJsonError);
    return {offers.begin(), offers.end()};
}

bool SingleOffersManager::IsBuyable(const Offer& offer, const OfferInfo& info) const { return Of(offer).PurchasePolicy.IsAvailable(info); }

bool SingleOffersManager::CanBuy(const SingleOffer& offer) const {
    const OfferInfo* info = InfoOf(offer);
    return info && IsBuyable(offer, *info);
}

void SingleOffersManager::OnStarted() {
    CostSystem::Store::OnProductPurchased.Add(this, [this] { NotePayments(); });
    // Catches up on payments made before this manager began to listen.
    NotePayments();
}

void SingleOffersManager::NotePayments() {
    for (const auto& offer : AllOffers()) {
        // Offers that never began have no record, and Offer_OnPurchased reads it without a test.
        if (StorePriceOf(Of(*offer)) && InfoOf(*offer)) Offer_OnPurchased(static_cast<SingleOffer&>(*offer));
    }
}

void SingleOffersManager::Offer_OnPurchased(SingleOffer& offer) {
    const RealPayment* storePrice = StorePriceOf(offer);
    // With 1 noted and 2 payments in the store, the count becomes 2, and a repeated call stops at
    // 2 <= 2. Any other price has no list to compare with, so each call counts as one more
    // purchase.
    const int noted = InfoOf(offer)->PurchasedCount, paid = storePrice ? CountPayments(User(), *storePrice) : noted + 1;
    if (paid <= noted) return;
    User().Change([&](auto& user) {
        // Set before End, whose Rest asks by this count whether there is still something to buy.
        user.OffersData->Infos[offer.Id].PurchasedCount = paid;
        if (!storePrice) RewardsSystem::Reward::Apply(offer.Rewards, user, {.Source = offer.Source()});
        End(offer, false);
    });
}

}
