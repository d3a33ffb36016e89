#pragma once

#include "Core/Offers/OffersManager.h"

namespace Wirecat::Core::Offers {

// The offers that have several elements under one clock. While such an offer runs, its elements are watched as its kind says: all at
// once, or one after the other.
class GroupOffersManager : public OffersManager {
public:
    // An element is closed until its turn comes, waits for its conditions, can then be had, and was had.
    enum class ElementState { Locked, Open, Ready, Taken };

    explicit GroupOffersManager(Managers::Session session) : OffersManager(std::move(session), "GroupOffers") {}

    // Raised after an element could be had, or was.
    Event<const GroupOffer&> OnElementsChanged;

    // Null when there is none.
    GroupOffer* Find(std::string_view id) const { return static_cast<GroupOffer*>(FindOffer(id)); }
    ElementState StateOf(const GroupOffer& offer, const GroupElement& element) const;
    // All that was bought for real money while the offer ran.
    double TotalPurchased(const GroupOffer& offer) const;
    // When the next element of a chain opens; nothing when it is open, or there is none.
    std::optional<TimeSpan> TimeToNext(const GroupOffer& offer) const;

    // Gives what is in an element whose price has been taken, within the change that took it. Says whether it was ready: nobody gets
    // anything twice.
    bool Offer_OnPurchased(GroupOffer& offer, const GroupElement& element);
    // Gives all that is ready and costs nothing more. Says whether there was room for all of it; what finds none stays.
    bool CollectAll(GroupOffer& offer);

protected:
    std::vector<std::shared_ptr<Offer>> Read(std::string_view definitions) const override;
    bool IsBuyable(const Offer& offer, const OfferInfo& info) const override;
    void OnRun(Offer& offer) override;
    void OnEnd(Offer& offer) override;

private:
    // The first that hasn't opened yet, and since when the one before it has; null at the end of the chain.
    struct Link {
        GroupElement* Element = nullptr;
        std::optional<DateTime> OpensAt;
    };
    Link NextOf(const GroupOffer& offer) const;
    void Watch(GroupOffer& offer, GroupElement& element);
    void OnElementConditionsPassed(GroupOffer& offer, GroupElement& element);
    bool IsWatched(const GroupElement& element) const { return _watched.contains(&element); }

    std::set<const GroupElement*> _watched;
};

}
