#pragma once

#include "Core/Computer/Computer.h"
#include "Core/Orders/Requirements/Requirement.h"
#include "Core/Rewards/Reward.h"
#include "engine/values/Guid.h"

namespace Wirecat::Core::Orders {

// What a customer wants to have done.
enum class OrderType { Create, Upgrade, Optimize, Delivery };

struct ClientInfo {
    // First name.
    std::string Name;
    std::string Email;

    static void Members(auto& type) { type.Field("name", &ClientInfo::Name).Field("email", &ClientInfo::Email); }
};

// What a customer asks for, and what they pay. A DeepCopy of an order counts as the same order.
class Order {
public:
    // The sources of orders that come to the board by themselves, of those that belong to a quest, and of those that somebody of
    // the city has for the player.
    static constexpr const char* OrderSource = "order";
    static constexpr const char* QuestSource = "quest";
    static constexpr const char* PersonSource = "person";

    std::string Identifier = Guid::New().Dashed();
    // The template that it was made from.
    std::string TechId;
    std::vector<OrderType> Types;
    std::vector<std::shared_ptr<Requirements::Requirement>> Requirements;
    // The customer's; null where they want a new one.
    std::shared_ptr<ComputerSystem::Computer> Computer;
    std::vector<std::shared_ptr<RewardsSystem::Reward>> Rewards;
    std::shared_ptr<Orders::ClientInfo> ClientInfo;
    bool IsAccepted = false;
    // It is new until the player has looked at it.
    bool IsNew = true;
    std::string Source = OrderSource;

    // The ID of the customer's computer; empty when there is none.
    std::string TargetPcId() const { return Computer ? Computer->ID : std::string(); }

    bool IsForNewComputer() const { return std::ranges::count(Types, OrderType::Create) > 0; }
    // The kinds of parts without which nobody takes a computer, since it wouldn't start, or not for long. What customers' own lacked when
    // they came they may lack when they go.
    std::vector<Databases::ItemCategory> GetMissingParts(const ComputerSystem::Computer& computer, const Catalogues& catalogues) const;
    // Whether a computer, which may be missing, is what the customer wants.
    bool IsCompleted(const ComputerSystem::Computer* computer, const Catalogues& catalogues) const;
    // Tests a computer for those who follow the requirements.
    void TellProgress(const ComputerSystem::Computer* computer, const Catalogues& catalogues) const;

    bool operator==(const Order& other) const { return Identifier == other.Identifier; }

    static void Members(auto& type) {
        type.Field("identifier", &Order::Identifier)
            .Field("techId", &Order::TechId)
            .Field("types", &Order::Types)
            .Field("requirements", &Order::Requirements)
            .Field("computer", &Order::Computer)
            .Field("reward", &Order::Rewards)
            .Field("clientInfo", &Order::ClientInfo)
            .Field("isAccepted", &Order::IsAccepted)
            .Field("isNew", &Order::IsNew)
            .Field("source", &Order::Source);
    }
};

}
