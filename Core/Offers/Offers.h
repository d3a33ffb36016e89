#pragma once

#include "Core/Costs/Cost.h"
#include "Core/Offers/Condition.h"
#include "Core/Offers/OffersData.h"
#include "Core/Rewards/Reward.h"
#include "foundation/time/SerializableTimeSpan.h"

// Offers as their files define them. They are read once for each session, and what they wait for is watched in these same objects.
namespace Wirecat::Core::Offers {

// How often something may happen.
class Repetitions {
public:
    static constexpr int Infinite = -1;

    Repetitions() = default;
    explicit Repetitions(int limit) : _limit(limit) {}

    bool IsInfinite() const { return _limit == Infinite; }
    // Whether it may once more, after so many times.
    bool Allow(int count) const { return IsInfinite() || count < _limit; }

    // Files write a number, the text of one, or an object that holds it.
    void WriteJson(JsonWriter& writer) const;
    void ReadJson(const JsonView& json);

private:
    int _limit = 1;
};

// How often an offer may begin, and how long it rests after each time.
struct ShowPolicy {
    Repetitions Limit;
    SerializableTimeSpan Cooldown;

    // How long an offer that has ended has to wait: nothing when it never may begin again, or hasn't ended.
    std::optional<TimeSpan> GetTimeToShow(const DateTime& now, const OfferInfo& info) const;

    static void Members(auto& type) { type.Field("r", &ShowPolicy::Limit).Field("cooldown", &ShowPolicy::Cooldown); }
};

// How often it may be bought.
struct PurchasePolicy {
    Repetitions Limit;

    bool IsAvailable(const OfferInfo& info) const { return Limit.Allow(info.PurchasedCount); }

    static void Members(auto& type) { type.Field("r", &PurchasePolicy::Limit); }
};

// An offer gets this one when its file gives none.
std::string NewOfferId();

// What all offers have.
struct Offer : Listener {
    // The player's record knows it by this ID.
    std::string Id = NewOfferId();
    // The reports know it by this name, and so do its pictures.
    std::string Name;
    // When all are met, it begins.
    ConditionsProcessor Conditions;
    // How long it then lasts.
    SerializableTimeSpan Duration;
    Offers::ShowPolicy ShowPolicy;
    // Its window and its card, by the names of their layouts.
    std::string FullScreenName;
    std::string PreviewName;
    // Whether its window opens by itself when it begins.
    bool ShowOnActivation = false;

    // What is left of it while it runs. Throws when it never began.
    SerializableTimeSpan GetTimeLeft(const DateTime& now, const UserSystem::User& user) const;
    std::string Source() const { return "offer_" + Name; }

    static void Members(auto& type) {
        type.Field("id", &Offer::Id)
            .Field("name", &Offer::Name)
            .Field("conditions", &Offer::Conditions)
            .Field("duration", &Offer::Duration)
            .Field("sp", &Offer::ShowPolicy)
            .Field("fsn", &Offer::FullScreenName)
            .Field("prn", &Offer::PreviewName)
            .Field("showOnActivation", &Offer::ShowOnActivation);
    }
};

// Some things for one price.
struct SingleOffer : Offer {
    Offers::PurchasePolicy PurchasePolicy;
    std::shared_ptr<CostSystem::Cost> Cost;
    RewardsSystem::Reward::List Rewards;

    static void Members(auto& type) {
        Offer::Members(type);
        type.Field("pp", &SingleOffer::PurchasePolicy).Field("cost", &SingleOffer::Cost).Field("rewards", &SingleOffer::Rewards);
    }
};

// One of several things that an offer has, each with conditions of its own.
struct GroupElement {
    std::string Id = NewOfferId();
    std::string Name;
    // Its place in a chain.
    int Order = 0;
    RewardsSystem::Reward::List Rewards;
    // Whoever shows it takes the price.
    std::shared_ptr<CostSystem::Cost> Cost;
    ConditionsProcessor Conditions;

    static void Members(auto& type) {
        type.Field("id", &GroupElement::Id)
            .Field("name", &GroupElement::Name)
            .Field("order", &GroupElement::Order)
            .Field("rewards", &GroupElement::Rewards)
            .Field("cost", &GroupElement::Cost)
            .Field("conditions", &GroupElement::Conditions);
    }
};

namespace GroupTypes {

// How the elements of an offer belong together.
class GroupType {
public:
    virtual ~GroupType() = default;
    // Whether there is something left to buy, after so many of its elements.
    virtual bool IsAvailable(std::size_t purchased, std::size_t elements) const = 0;

    static void Members(auto&) {}
};

// They open one after the other, in their order.
class ChainDeals : public GroupType {
public:
    // From what one waits for to the opening of the next one.
    SerializableTimeSpan Delay;

    bool IsAvailable(std::size_t purchased, std::size_t elements) const override { return purchased < elements; }

    static void Members(auto& type) { type.Field("d", &ChainDeals::Delay); }
};

class EachOfferPurchase : public GroupType {
public:
    bool IsAvailable(std::size_t purchased, std::size_t elements) const override { return purchased < elements; }

    static void Members(auto&) {}
};

class SinglePurchase : public GroupType {
public:
    bool IsAvailable(std::size_t purchased, std::size_t) const override { return purchased == 0; }

    static void Members(auto&) {}
};

class UnlimitedPurchases : public GroupType {
public:
    bool IsAvailable(std::size_t, std::size_t) const override { return true; }

    static void Members(auto&) {}
};

}

// Several things under one clock.
struct GroupOffer : Offer {
    std::shared_ptr<GroupTypes::GroupType> GroupType;
    std::vector<std::shared_ptr<GroupElement>> Elements;

    // Null when it is no chain.
    const GroupTypes::ChainDeals* Chain() const { return dynamic_cast<const GroupTypes::ChainDeals*>(GroupType.get()); }

    static void Members(auto& type) {
        Offer::Members(type);
        type.Field("type", &GroupOffer::GroupType).Field("elements", &GroupOffer::Elements);
    }
};

}
