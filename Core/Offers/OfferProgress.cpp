/*
 * Connects the conditions of one offer to the store and to the player's record, where their
 * numbers are kept under the offer's ID.
 */
#include "Core/Offers/OfferProgress.h"

#include "Core/Offers/OffersData.h"
#include "Core/Purchasing/Store.h"
#include "Core/User/User.h"

namespace Wirecat::Core::Offers {

OfferProgress::OfferProgress(UserSystem::User& user, std::string offerId) : _user(user), _offerId(std::move(offerId)) {
    CostSystem::Store::OnProductPurchased.Add(this, [this](const Purchasing::QuelvoProduct& product) {
        // Cleared before the event goes out, so that the first condition to count this purchase
        // adds it to the total. AddToTotal then ignores the others until the next purchase.
        _isInTotal = false;
        OnProductPurchased(product);
    });
}

double OfferProgress::Get(const std::string& key) const {
    const OfferInfo* info = _user.OffersData->Infos.Find(_offerId);
    return info ? info->GetAdditionalData<double>(key) : 0;
}

void OfferProgress::Set(const std::string& key, double value) {
    _user.Change([&](auto& user) { user.OffersData->Infos[_offerId].AdditionalData[key] = value; });
}

void OfferProgress::AddToTotal(double purchase) {
    if (!std::exchange(_isInTotal, true)) Set(Total, Get(Total) + purchase);
}

}
