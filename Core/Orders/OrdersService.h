#pragma once

#include "Core/Orders/OrdersManager.h"
#include "backend/service/SingletonService.h"
#include "foundation/telemetry/AnalyticsTags.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat::Core {

// Brings the customers. As soon as the player is open for orders it keeps some of them ready, which are made in the background, and
// lets one in whenever a slot is free. Screens accept, decline and collect orders by it.
class OrdersService : public QUELVOAPI::Service::SingletonService<OrdersService, CBehaviour> {
public:
    using Order = Orders::Order;
    using Pointer = std::shared_ptr<Order>;

    // The order that the player has pinned, which is worked on with a computer of their own; null for none. Setting it by hand tells
    // nobody.
    Pointer PinedOrder;
    Event<const Pointer&> OnPinedOrderChanged;
    // The computer that was pinned with it.
    std::shared_ptr<ComputerSystem::Computer> Pc;

    void Execute() override;
    // Begins anew with the templates as they are on the disk.
    void CreateManager();
    // Null until the player is open for orders.
    Managers::OrdersManager* OrdersManager() const { return _ordersManager.get(); }

    // The order that work on a computer is for: its customer's, or with a computer of the player's own the pinned one, if that asks for a
    // new computer. It may be null.
    static Pointer GetOrderFor(const ComputerSystem::Computer& computer);

    // All of them say whether it was done; if not, the player has been told why.
    bool Accept(const Pointer& order);
    bool Decline(const Pointer& order);
    bool Collect(const Pointer& order, const std::shared_ptr<ComputerSystem::Computer>& computer);
    bool SetViewed(const Pointer& order);
    void SetOrderPined(const Pointer& order);

    // How long a slot still rests.
    static TimeSpan GetCooldown(const Orders::Slot& slot);
    // What it costs to end that at once, in gems; 0 when it doesn't rest.
    static int GetSkipPrice(const Orders::Slot& slot);
    // The price falls by the minute: whoever was told one pays that.
    bool TrySkipCooldown(const Orders::Slot& slot, std::optional<int> agreedPrice = std::nullopt);
    // Tries out a template, for developers: says whether an order comes of it.
    Task<bool> AddOrderById(std::string orderId);

private:
    void OnOrdersChanged(const QUELVOAPI::Data::CollectionChange<Pointer>& change);
    Routine OrdersPreparer();
    Routine PrepareOrder();
    Routine OrdersSpawner();
    std::vector<std::string> GetPreparedIds() const;
    void LogOrder(EventTag tag, const Order& order) const;

    std::unique_ptr<Managers::OrdersManager> _ordersManager;
    // Those that wait for a slot, the first in front.
    std::deque<Pointer> _preparedOrders;
    // The template that chance could make nothing of just now. Another one is tried before it.
    std::string _failedId;
    RoutineHandle _preparer;
    RoutineHandle _preparation;
    RoutineHandle _spawner;
};

}
