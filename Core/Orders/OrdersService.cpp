/*
 * Stands between the screens and the OrdersManager and keeps the latter supplied with orders. Once
 * orders are unlocked, CreateManager builds the manager and starts two routines that wake about
 * once a second. One starts a preparation, which picks a template, has the order generated in the
 * background and either hands it over as a person's order or queues it; the other moves queued
 * orders into free slots. Accept, Decline and Collect leave the decision to the manager and log
 * what succeeded.
 */
#include "Core/Orders/OrdersService.h"

#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Locks/Locks.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Outside.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/ActionNotify.h"
#include "Core/Session/UserService.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Wallet/Wallet.h"
#include "backend/core/Device.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/time/ServerTime.h"

namespace Wirecat::Core {

using Orders::Slot;
using Orders::Technical::OrdersDB;
using UserSystem::User;

namespace {

constexpr const char* SystemName = "orders";
constexpr const char* Texts = "ORDERS_MENU/";
// Seconds between two looks at the slots, and how long an order may take to be made.
constexpr double Pause = 1, TimeLimit = 20;
constexpr int HighestSkipPrice = 5;

std::string GetOrderDescription(const std::string& techId) {
    return QuelvoLocalization::Translate(Orders::OrderExtensions::GetDescriptionKey(techId));
}

}

// Subscribes to the unlocking and then asks whether orders are open already, so a player who has
// them gets the manager at once and the others get it on the event. The unlocking of other systems
// is ignored.
void OrdersService::Execute() {
    User& user = *User::Instance;
    user.OrdersData2->Orders.CollectionChanged.Add(this, &OrdersService::OnOrdersChanged);
    user.UnlockedSystemsData->OnSystemUnlock.Add(this, [this](const std::string& name) {
        if (name == SystemName) CreateManager();
    });
    if (user.UnlockedSystemsData->IsUnlocked(SystemName)) CreateManager();
}

void OrdersService::CreateManager() {
    using QUELVOAPI::Device;
    const auto slots = Databases::CatalogueFile::Load<Orders::SlotsDataDb>(Device::Resources / "OrderSlots.json");
    const Managers::Session session{User::Instance, &ServerTime::Now, std::make_shared<Managers::ActionNotify>(Texts)};
    _ordersManager = std::make_unique<Managers::OrdersManager>(session, OrdersDB::Load(Device::Resources / "TechOrders2.json"), *slots,
                                                               *UserService::Managers().ComputerManager, &GetOrderDescription);
    // The routines of an earlier call are stopped first, so that one preparer and one spawner work
    // on the queue. Orders already in the queue stay there.
    _preparer.Stop();
    _preparation.Stop();
    _spawner.Stop();
    _preparer = StartRoutine(OrdersPreparer());
    _spawner = StartRoutine(OrdersSpawner());
}

OrdersService::Pointer OrdersService::GetOrderFor(const ComputerSystem::Computer& computer) {
    // A computer that may not be sold or taken apart counts as a customer's and is looked up by
    // its ID; for the rest the pinned order answers.
    if (!computer.CanSellOrDisassemble()) return User::Instance->OrdersData2->GetOrderByComputerId(computer.ID);
    const Pointer pinned = Instance ? Instance->PinedOrder : nullptr;
    return pinned && pinned->IsForNewComputer() ? pinned : nullptr;
}

bool OrdersService::Accept(const Pointer& order) {
    const bool havePlaces = UserService::Managers().ComputerManager->HasFreePlaces();
    if (!_ordersManager || !_ordersManager->AcceptOrder(order, havePlaces)) return false;
    LogOrder(OrderTags::OrderStart, *order);
    return true;
}

bool OrdersService::Decline(const Pointer& order) {
    if (!_ordersManager || !_ordersManager->DeclineOrder(order)) return false;
    LogOrder(OrderTags::OrderDeclined, *order);
    return true;
}

bool OrdersService::Collect(const Pointer& order, const std::shared_ptr<ComputerSystem::Computer>& computer) {
    if (!_ordersManager || !_ordersManager->CollectOrder(order, computer)) return false;
    LogOrder(OrderTags::OrderCompleted, *order);
    return true;
}

bool OrdersService::SetViewed(const Pointer& order) { return _ordersManager && _ordersManager->SetViewed(order); }

void OrdersService::SetOrderPined(const Pointer& order) {
    PinedOrder = order;
    OnPinedOrderChanged(order);
}

TimeSpan OrdersService::GetCooldown(const Slot& slot) {
    // A slot without an end time falls back to the default date. A negative difference, as with a
    // cooldown that is over, is raised to zero.
    const TimeSpan left = slot.CooldownEndTime.value_or(DateTime()) - User::Instance->Statistics->Calendar.Now();
    return std::max(left, TimeSpan::Zero);
}

int OrdersService::GetSkipPrice(const Slot& slot) {
    const TimeSpan left = GetCooldown(slot);
    if (left == TimeSpan::Zero) return 0;
    // One gem for each minute begun, up to the highest price: 20 seconds cost 1, 2 minutes 10
    // seconds are 2.17 and cost 3, and 12 minutes cost 5.
    return std::clamp(static_cast<int>(std::ceil(static_cast<float>(left.TotalMinutes()))), 1, HighestSkipPrice);
}

bool OrdersService::TrySkipCooldown(const Slot& slot, std::optional<int> agreedPrice) {
    std::vector<Slot>& slots = User::Instance->OrdersData2->Slots;
    // The slot passed in serves to find the player's own by index, since that is the one to
    // change. An unknown index or a slot that doesn't rest gives price 0 and ends here.
    const auto own = std::ranges::find(slots, slot.Index, &Slot::Index);
    const int price = own == slots.end() ? 0 : GetSkipPrice(*own);
    if (price == 0) return false;
    bool isPaid = false;
    User::Instance->Change([&](User& user) {
        // The current price merely shows that there is something left to skip; the agreed one is
        // paid if given. Whoever was told 3 gems and confirms when it is down to 2 still pays 3.
        const UserSystem::CurrencyTransaction gems(UserSystem::CurrencyType::HARD, static_cast<float>(agreedPrice.value_or(price)));
        isPaid = user.Wallet->Subtract(gems, SystemName, {.PurchaseId = "order", .PurchaseType = "skip_waiting"});
        if (isPaid) own->RemoveOrder(user.Statistics->Calendar.Now());
    });
    if (!isPaid) Managers::ActionNotify(Texts).Notify("not_enough_gems");
    return isPaid;
}

Task<bool> OrdersService::AddOrderById(std::string orderId) { co_return co_await _ordersManager->GenerateOrder(orderId) != nullptr; }

void OrdersService::OnOrdersChanged(const QUELVOAPI::Data::CollectionChange<Pointer>& change) {
    using Kind = QUELVOAPI::Data::CollectionChange<Pointer>::Kind;
    // Compared by value, so the pin also goes when the removed object is a different one that
    // equals it.
    const auto isPined = [this](const Pointer& order) { return order && PinedOrder && *order == *PinedOrder; };
    const bool isGone = change.Action == Kind::Remove && std::ranges::any_of(change.OldItems, isPined);
    if (isGone || change.Action == Kind::Reset) PinedOrder = nullptr;
}

Routine OrdersService::OrdersPreparer() {
    for (;;) {
        if (!_preparation.IsRunning()) _preparation = StartRoutine(PrepareOrder());
        co_await Seconds(Pause);
    }
}

Routine OrdersService::PrepareOrder() {
    Random random;
    // Read and cleared in one step, so a failed template is passed over for this round and may be
    // tried again in the next.
    const std::string failed = std::exchange(_failedId, "");
    std::string id = _ordersManager->GetNextPersonsOrderId(random);
    if (id == failed) id.clear();
    const bool isPersons = !id.empty();
    // Orders of people bypass this limit. The others are made ahead until the queue is as long as
    // the player has slots: with three slots and two queued one more is made, with three queued
    // none. Templates already queued are excluded, so that none waits twice.
    if (!isPersons && _preparedOrders.size() < User::Instance->OrdersData2->Slots.size()) {
        std::vector<std::string> others = GetPreparedIds();
        others.push_back(failed);
        id = _ordersManager->GetNextOrderId(random, others);
    }
    if (id.empty()) co_return;
    const Task<Pointer> generation = _ordersManager->GenerateOrder(id);
    const double end = Clock::RealNow() + TimeLimit;
    co_await Until([generation, end] { return generation.IsDone() || Clock::RealNow() >= end; });
    if (!generation.IsDone()) {
        Log::Error(
            Format("Order generation for id '{0}' timed out after {1} seconds. Order will not be added to prepared list.", id, TimeLimit));
        co_return;
    }
    // An exception from the generation is logged and ends this round alone; the preparer starts
    // the next. A null result is what sets _failedId.
    try {
        const Pointer order = generation.Result();
        if (order && isPersons)
            _ordersManager->AddPersonsOrder(order);
        else if (order)
            _preparedOrders.push_back(order);
        else
            _failedId = id;
    } catch (...) { Log::Exception("Order generation for id '" + id + "'", std::current_exception()); }
}

Routine OrdersService::OrdersSpawner() {
    for (;;) {
        // One order per pass, so several free slots fill a second apart. The order leaves the
        // queue whatever AddOrder answers.
        if (!_preparedOrders.empty() && _ordersManager->CanAddOrder()) {
            const Pointer order = _preparedOrders.front();
            _preparedOrders.pop_front();
            _ordersManager->AddOrder(order);
        }
        co_await Seconds(Pause);
    }
}

std::vector<std::string> OrdersService::GetPreparedIds() const {
    std::vector<std::string> ids;
    for (const Pointer& order : _preparedOrders) ids.push_back(order->TechId);
    return ids;
}

void OrdersService::LogOrder(EventTag tag, const Order& order) const {
    std::vector<std::string> types;
    for (const Orders::OrderType type : order.Types) types.push_back(NameOf(type));
    const User& user = *User::Instance;
    EventLogsAdapter::LogEvent(tag, {{"level", user.LevelData->Level()},
                                     {"session", user.Statistics->Sessions},
                                     {"id", order.TechId},
                                     {"type", Text::Join(types, " + ")}});
}

}
