#pragma once

#include "Core/Orders/Technical/Requirements/Requirement.h"
#include "foundation/helpers/Range.h"

namespace Wirecat::Core::Orders::Technical {

// What orders are made from: the kind of work in general, out of which each order becomes something definite.
class Order {
public:
    // One of the types of the orders.
    class IType {
    public:
        virtual ~IType() = default;
        virtual Orders::OrderType GetOrderType(Random& random) const = 0;

        static void Members(auto&) {}
    };

    class SingleType : public IType {
    public:
        Orders::OrderType GetOrderType(Random&) const override { return _type; }

        static void Members(auto& type) { type.Field("type", &SingleType::_type); }

    private:
        Orders::OrderType _type = Orders::OrderType::Create;
    };

    // One of two types at random, of which the second comes more often.
    class OrType : public IType {
    public:
        Orders::OrderType GetOrderType(Random& random) const override { return random.Float() > ShareOfSecond ? _type1 : _type2; }

        static void Members(auto& type) { type.Field("type1", &OrType::_type1).Field("type2", &OrType::_type2); }

    private:
        static constexpr float ShareOfSecond = 0.65F;

        Orders::OrderType _type1 = Orders::OrderType::Create;
        Orders::OrderType _type2 = Orders::OrderType::Create;
    };

    struct OrderTypes {
        std::vector<std::shared_ptr<IType>> Types;

        static void Members(auto& type) { type.Field("orderTypes", &OrderTypes::Types); }
    };

    using Requirement = std::shared_ptr<Requirements::Requirement>;

    // "buildOrder.", "osOrder." or "dvOrder." and a name.
    std::string OrderId;
    OrderTypes OrderType;
    // The levels of players to whom such orders come.
    Helpers::IntRange Levels{1, std::numeric_limits<int>::max()};
    // Such customers have heard of no parts that open later, so that their wishes stay within an evening's means.
    int PartsLevel = std::numeric_limits<int>::max();
    // Who of the city has such orders, by the name on their picture; empty for those of strangers.
    std::string Client;
    // Such orders come before all others, until the player has done the first one.
    bool IsForNewcomers = false;
    // Each may be null.
    Requirement Requirement1, Requirement2, Requirement3, Requirement4;

    // Those that there are, in the order in which they are worked off.
    std::vector<Requirement> Requirements() const;

    // Makes an order that can be done with the parts in the catalogue; only the customer is missing. Any thread may call it. Null when
    // it comes to nothing in several attempts, or is asked to stop.
    std::shared_ptr<Orders::Order> Create(const Catalogues& catalogues, std::stop_token stop = {}) const;

    static void Members(auto& type) {
        type.Field("OrderId", &Order::OrderId)
            .Field("OrderType", &Order::OrderType)
            .Field("Levels", &Order::Levels)
            .Field("PartsLevel", &Order::PartsLevel)
            .Field("Client", &Order::Client)
            .Field("IsForNewcomers", &Order::IsForNewcomers)
            .Field("Requirement1", &Order::Requirement1)
            .Field("Requirement2", &Order::Requirement2)
            .Field("Requirement3", &Order::Requirement3)
            .Field("Requirement4", &Order::Requirement4);
    }

private:
    std::shared_ptr<Orders::Order> Try(const Catalogues& catalogues, Random& random, std::string& errors) const;
};

}
