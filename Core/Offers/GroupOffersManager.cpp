/*
 * Runs offers made of several elements, each with its own conditions, cost and rewards. OnRun
 * watches the elements that are open; when one is met, its watch ends and OnRun looks for more. In
 * a chain only one element is watched at a time, and the time of its opening is recorded, from
 * which the pause before the next one counts. Taking an element records it, gives its rewards and
 * may end the offer. States are worked out from these records and the conditions whenever they are
 * asked for.
 */
#include "Core/Offers/GroupOffersManager.h"

#include "Core/Costs/CostKinds.h"

namespace Wirecat::Core::Offers {

using RewardsSystem::Reward;

namespace {

// Unchecked casts: they rely on the offers being the GroupOffer objects that Read creates.
GroupOffer& Of(Offer& offer) { return static_cast<GroupOffer&>(offer); }
const GroupOffer& Of(const Offer& offer) { return static_cast<const GroupOffer&>(offer); }

// Without a record it is an empty T, so an offer that was never touched counts as one with nothing
// bought or opened.
template <class T> T Remembered(const OfferInfo* info) { return info ? info->GetAdditionalData<T>(T::Key) : T(); }

bool IsFree(const GroupElement& element) { return !element.Cost || dynamic_cast<const CostSystem::FreeCost*>(element.Cost.get()); }

}

std::vector<std::shared_ptr<Offer>> GroupOffersManager::Read(std::string_view definitions) const {
    std::vector<std::shared_ptr<GroupOffer>> offers;
    FromJson(definitions, offers, ThrowJsonError);
    for (const auto& offer : offers) {
        // One offer keeps the numbers of all its elements.
        const auto progress = ShareProgress(*offer);
        for (const auto& element : offer->Elements) element->Conditions.Bind(progress);
    }
    return {offers.begin(), offers.end()};
}

// Goes by the record that is passed in, so a purchase can ask about the one it has just changed.
// An offer without a group type can't be bought.
bool GroupOffersManager::IsBuyable(const Offer& offer, const OfferInfo& info) const {
    const GroupOffer& group = Of(offer);
    return group.GroupType && group.GroupType->IsAvailable(Remembered<PurchasedElements>(&info).Purchased.Count(), group.Elements.size());
}

GroupOffersManager::Link GroupOffersManager::NextOf(const GroupOffer& offer) const {
    // The first pass finds the opened element with the highest order, the second the lowest order
    // beyond it. With orders 1, 2 and 3 and the first two opened, the next is 3; if 2 was opened
    // at 10:00 and the delay is two hours, it opens at 12:00. The first of a chain has no such
    // time. Orders should differ, since an equal one doesn't count as later.
    const auto opened = Remembered<ChainDealsInfo>(InfoOf(offer)).OpenedElements;
    const GroupElement* last = nullptr;
    for (const auto& element : offer.Elements) {
        if (opened.Find(element->Id) && (!last || element->Order > last->Order)) last = element.get();
    }
    Link next;
    for (const auto& element : offer.Elements) {
        const bool isLater = !last || element->Order > last->Order;
        if (isLater && (!next.Element || element->Order < next.Element->Order)) next.Element = element.get();
    }
    const TimeSpan delay = offer.Chain()->Delay.Value();
    if (last && delay > TimeSpan::Zero) next.OpensAt = *opened.Find(last->Id) + delay;
    return next;
}

std::optional<TimeSpan> GroupOffersManager::TimeToNext(const GroupOffer& offer) const {
    const Link next = offer.Chain() ? NextOf(offer) : Link();
    // Empty also when the chain has no delay or is at its end, so an empty result alone doesn't
    // mean that an element is left.
    if (!next.Element || !next.OpensAt) return std::nullopt;
    const TimeSpan left = *next.OpensAt - TimeNow();
    return left > TimeSpan::Zero ? std::optional(left) : std::nullopt;
}

GroupOffersManager::ElementState GroupOffersManager::StateOf(const GroupOffer& offer, const GroupElement& element) const {
    const OfferInfo* info = InfoOf(offer);
    if (Remembered<PurchasedElements>(info).Purchased.Contains(element.Id)) return ElementState::Taken;
    if (!offer.Chain()) {
        const ConditionsProcessor& conditions = element.Conditions;
        // Saved numbers can show that an element was met though its condition hasn't been
        // subscribed again. A target of zero is left out, or 0 of 0 would count as met.
        const bool isCounted = conditions.Target() > 0 && conditions.CurrentValue() >= conditions.Target();
        return conditions.IsCompleted() || isCounted ? ElementState::Ready : ElementState::Open;
    }
    if (Remembered<ChainDealsInfo>(info).OpenedElements.Find(element.Id)) return ElementState::Ready;
    // Only the next link can be open, and it stays locked until the delay is over.
    return NextOf(offer).Element == &element && !TimeToNext(offer) ? ElementState::Open : ElementState::Locked;
}

double GroupOffersManager::TotalPurchased(const GroupOffer& offer) const {
    const OfferInfo* info = InfoOf(offer);
    return info ? info->GetAdditionalData<double>(OfferProgress::Total) : 0;
}

void GroupOffersManager::OnRun(Offer& offer) {
    GroupOffer& group = Of(offer);
    if (!group.Chain()) {
        for (const auto& element : group.Elements) {
            if (group.GroupType && !IsWatched(*element) && StateOf(group, *element) == ElementState::Open) Watch(group, *element);
        }
        return;
    }
    const auto isWatched = [this](const auto& element) { return IsWatched(*element); };
    // One link at a time; during the delay nothing is watched, and a later run has to start the
    // next one.
    if (std::ranges::any_of(group.Elements, isWatched) || TimeToNext(group)) return;
    if (GroupElement* next = NextOf(group).Element) Watch(group, *next);
}

void GroupOffersManager::Watch(GroupOffer& offer, GroupElement& element) {
    // Marked before subscribing, because conditions that are met at once call
    // OnElementConditionsPassed from within Subscribe, and that takes the mark away again.
    _watched.insert(&element);
    // An element may be watched more than once, and a second handler would pass it twice.
    element.Conditions.OnStateChanged.RemoveAll(this);
    element.Conditions.OnStateChanged.Add(this, [this, &offer, &element](bool isMet) {
        if (isMet) OnElementConditionsPassed(offer, element);
    });
    element.Conditions.Subscribe();
}

void GroupOffersManager::OnElementConditionsPassed(GroupOffer& offer, GroupElement& element) {
    // IsCompleted outlasts this, so outside a chain the element remains Ready.
    element.Conditions.Unsubscribe();
    _watched.erase(&element);
    if (offer.Chain()) {
        auto chain = Remembered<ChainDealsInfo>(InfoOf(offer));
        chain.OpenedElements[element.Id] = TimeNow();
        User().Change([&](auto& user) { user.OffersData->Infos[offer.Id].AdditionalData[ChainDealsInfo::Key] = chain; });
    }
    OnElementsChanged(offer);
    // Moves a chain on to its next link, at once if there is no delay.
    OnRun(offer);
}

bool GroupOffersManager::Offer_OnPurchased(GroupOffer& offer, const GroupElement& element) {
    // Also turns away a second call for the same element, which is Taken by then.
    if (StateOf(offer, element) != ElementState::Ready) return false;
    auto bought = Remembered<PurchasedElements>(InfoOf(offer));
    bought.Purchased.Add(element.Id);
    User().Change([&](auto& user) {
        OfferInfo& info = user.OffersData->Infos[offer.Id];
        ++info.PurchasedCount;
        // Stored before the rewards and before End, so that a nested call for this element finds
        // it Taken and gives nothing twice.
        info.AdditionalData[PurchasedElements::Key] = bought;
        // The store itself gives out what was paid there.
        if (!dynamic_cast<const CostSystem::RealPayment*>(element.Cost.get()))
            Reward::Apply(element.Rewards, user, {.Source = offer.Source()});
        if (IsActive(offer) && !IsBuyable(offer, info)) End(offer, false);
    });
    OnElementsChanged(offer);
    return true;
}

// False only if something that was ready didn't fit. If the second of three has no room, the first
// and third are still given and the second stays Ready.
bool GroupOffersManager::CollectAll(GroupOffer& offer) {
    bool isAll = true;
    User().Change([&](auto& user) {
        for (const auto& element : offer.Elements) {
            if (!IsFree(*element) || StateOf(offer, *element) != ElementState::Ready) continue;
            if (Reward::Fit(element->Rewards, user))
                Offer_OnPurchased(offer, *element);
            else
                isAll = false;
        }
    });
    return isAll;
}

void GroupOffersManager::OnEnd(Offer& offer) {
    GroupOffer& group = Of(offer);
    // All watches end before anything is given, since rewards may change the very values that
    // conditions watch and so open further elements.
    for (const auto& element : group.Elements) {
        element->Conditions.Unsubscribe();
        _watched.erase(element.get());
    }
    // What the player has earned isn't lost with the time, nor for lack of room.
    for (const auto& element : group.Elements) {
        // Elements that aren't Ready are refused by the call itself; those with a price are left
        // out even if they are.
        if (IsFree(*element)) Offer_OnPurchased(group, *element);
    }
}

}
