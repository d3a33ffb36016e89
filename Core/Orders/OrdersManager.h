#pragma once

#include "Core/Orders/OrdersData.h"
#include "Core/Orders/SlotsDataDb.h"
#include "Core/Orders/Technical/OrdersDB.h"
#include "Core/Session/ManagerBase.h"
#include "Core/Session/Reasons.h"
#include "engine/time/Task.h"
#include "engine/values/Random.h"

namespace Wirecat::Core::Managers {

class ComputerManager;

struct OrderReasons : Reasons {
    static constexpr const char* NotAccepted = "not_accepted";
    static constexpr const char* AlreadyAccepted = "already_accepted";
    static constexpr const char* NotCompleted = "not_completed";
    static constexpr const char* NotEnoughPlaces = "not_enough_places";
    static constexpr const char* OrderWasNull = "Order was null";
    static constexpr const char* AllSlotsAreBusy = "All slots are busy";
};

// The rules over the orders that come by themselves; those of quests are none of its business. An order waits in a slot until
// the player has accepted it and done the work, or declines it; then the slot rests for a while. The computer of a customer stands
// in the player's rooms in the meantime. Operations take the order as the player's record holds it.
//
// Orders in slots have one wish each. Those with several come from the people of the city, one at a time and beside the slots.
class OrdersManager : public ManagerBase {
public:
    using Order = Orders::Order;
    using Pointer = std::shared_ptr<Order>;
    // The translated story that belongs to a template.
    using Description = std::function<std::string(const std::string& techId)>;

    // Gives the player the slots that are new in the game.
    OrdersManager(Session session, std::shared_ptr<const Orders::Technical::OrdersDB> templates, const Orders::SlotsDataDb& slots,
                  ComputerManager& computerManager, Description getOrderDescription);

    Event<const Pointer&> OnOrderAccepted;
    Event<const Pointer&> OnOrderViewed;

    // Whether there is a free slot.
    bool CanAddOrder() const;
    // The template of the next order: one that suits the player's level, that they haven't seen for a while, and that is none of the
    // others. Empty when there is none.
    std::string GetNextOrderId(Random& random, const std::vector<std::string>& others = {}) const;
    // The template of the next order that somebody of the city has. Empty as long as there is one, for a while after it, and where the
    // player's level is too low.
    std::string GetNextPersonsOrderId(Random& random) const;
    // Makes an order on another thread, so it may outlive the manager. Null when none could be made; throws for an unknown template.
    Task<Pointer> GenerateOrder(const std::string& orderId) const;

    // All of them say whether it was done.
    bool AddOrder(const Pointer& order);
    bool AddPersonsOrder(const Pointer& order);
    bool SetViewed(const Pointer& order);
    // `havePlaces` says whether a room has a place for the customer's computer.
    bool AcceptOrder(const Pointer& order, bool havePlaces);
    // Each gets back the parts that are theirs.
    bool DeclineOrder(const Pointer& order);
    // Pays for the order and hands over the computer, if it is what the customer wants.
    bool CollectOrder(const Pointer& order, const std::shared_ptr<ComputerSystem::Computer>& computer);

    // Whether it was accepted and its computer is what the customer wants.
    bool IsReady(const Order& order) const;

    // How much of the reward is left for a computer with so many used parts.
    static float GetRewardShare(int usedParts);
    // The stars that this makes.
    static int GetStars(const Order& order, int usedParts);
    // They are second-hand. What customers have brought along isn't.
    static std::vector<std::shared_ptr<ComputerItemReference>> GetUsedParts(const ComputerSystem::Computer& computer);

private:
    Orders::OrdersData& Data() const { return *User().OrdersData2; }
    bool IsListed(const Pointer& order) const;
    // The customer's computer as it is with the player; null when it isn't.
    std::shared_ptr<ComputerSystem::Computer> FindComputer(const Order& order) const;
    void FreeSlot(const Order& order, const TimeSpan& cooldown);
    // The parts that the player took out of the order's computer.
    std::vector<std::shared_ptr<ComputerItemReference>> GetTakenParts(const Order& order) const;

    std::shared_ptr<const Orders::Technical::OrdersDB> _orders;
    ComputerManager& _computerManager;
    Description _getOrderDescription;
    // Until then nobody of the city has a new order. Whoever starts the game anew needn't wait.
    DateTime _peopleRestUntil;
};

}
