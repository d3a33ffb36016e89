/*
 * Takes an order from the choice of a template to its end. An ID is picked, the order is made in
 * the background, and then it is added, viewed, accepted and at last declined or collected; these
 * steps test first, refuse with a reason, and only then change the user's data inside one Change.
 * Orders that come by themselves hold a slot, while one from a person holds none and rests by a
 * time kept here. The two endings settle the parts that went between computer and inventory, using
 * the order's ID on them.
 */
#include "Core/Orders/OrdersManager.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Orders/ClientInfoBuilder.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Rooms/ComputerManager.h"

namespace Wirecat::Core::Managers {

using Orders::Slot;
using Orders::Technical::OrdersDB;
using Pointer = OrdersManager::Pointer;
using Parts = std::vector<std::shared_ptr<ComputerItemReference>>;
using Reason = OrderReasons;

namespace {

// How long a slot rests after its order.
constexpr TimeSpan DeclineCooldown = TimeSpan::FromMinutes(5), FinishCooldown = TimeSpan::FromMinutes(1);
// How many customers are asked at most until one comes who isn't on the board yet.
constexpr int MostCustomersAsked = 30;
// How many of the last templates are kept from coming again: one of these numbers, by chance.
constexpr int LeastRemembered = 2, MostRemembered = 4;

// The pointer leads into the vector, so it must not be kept once slots are added.
Slot* FindSlot(std::vector<Slot>& slots, const Orders::Order& order) {
    const auto slot = std::ranges::find(slots, order.Identifier, &Slot::OrderId);
    return slot == slots.end() ? nullptr : &*slot;
}

// The parameters are values because a coroutine can outlive the call that starts it; references
// could be dangling after the wait.
Task<Pointer> MakeOrder(std::shared_ptr<const OrdersDB> templates, std::string orderId, Orders::Catalogues catalogues,
                        OrdersManager::Description getOrderDescription) {
    const auto* found = (*templates)[orderId];
    if (!found) throw ArgumentException("There is no order template " + orderId);
    // The lambda holds the templates as well, since found points into them.
    Pointer order = co_await Background([templates, found, catalogues](std::stop_token stop) { return found->Create(catalogues, stop); });
    if (!order) co_return nullptr;
    Random random;
    order->ClientInfo = Orders::ClientInfoBuilder::Build(getOrderDescription(order->TechId), random);
    // Only the name is replaced; the e-mail address drawn with the former one stays.
    if (!found->Client.empty()) order->ClientInfo->Name = found->Client;
    if (order->Computer) {
        // By this ID GetTakenParts finds them again after they have been taken out.
        for (const auto& part : order->Computer->Items) part->SetOrderId(order->Identifier);
    }
    co_return order;
}

}

OrdersManager::OrdersManager(Session session, std::shared_ptr<const OrdersDB> templates, const Orders::SlotsDataDb& slots,
                             ComputerManager& computerManager, Description getOrderDescription)
    : ManagerBase(std::move(session)), _orders(std::move(templates)), _computerManager(computerManager),
      _getOrderDescription(std::move(getOrderDescription)) {
    std::vector<Slot> added;
    for (const Orders::SlotsDataDb::SlotInfo& info : slots.Slots) {
        const bool isKnown = std::ranges::find(Data().Slots, info.SlotIndex, &Slot::Index) != Data().Slots.end();
        if (info.IsFree() && !isKnown) added.push_back({.Index = info.SlotIndex});
    }
    // Slots that the profile has keep their order and cooldown; without new ones nothing is
    // changed at all.
    if (!added.empty()) User().Change([&](auto&) { std::ranges::copy(added, std::back_inserter(Data().Slots)); });
}

bool OrdersManager::CanAddOrder() const {
    return std::ranges::any_of(Data().Slots, [now = TimeNow()](const Slot& slot) { return slot.IsFree(now); });
}

// Leaves out what the caller names, what was done lately and what is on the board. Until something
// is in the history, templates for newcomers go first if one of them is left. An empty ID means
// that nothing suits.
std::string OrdersManager::GetNextOrderId(Random& random, const std::vector<std::string>& others) const {
    std::vector<std::string> taken = others;
    std::ranges::copy(Data().RecentlyDoneOrders, std::back_inserter(taken));
    for (const Pointer& order : Data()[Order::OrderSource]) taken.push_back(order->TechId);

    const int level = User().LevelData->Level();
    std::vector<std::string> candidates, first;
    for (const auto* templates : {&_orders->BuildingOrders, &_orders->SoftwareOrders}) {
        for (const auto& order : *templates) {
            // Templates with several requirements aren't picked here.
            const bool suits = order->Levels.IsInRange(level) && order->Requirements().size() == 1;
            if (!suits || std::ranges::count(taken, order->OrderId) > 0) continue;
            candidates.push_back(order->OrderId);
            if (order->IsForNewcomers) first.push_back(order->OrderId);
        }
    }
    if (Data().RecentlyDoneOrders.empty() && !first.empty()) candidates = first;
    return candidates.empty() ? "" : random.Pick(candidates);
}

std::string OrdersManager::GetNextPersonsOrderId(Random& random) const {
    // One such order at a time: none while the last one's rest lasts or another is there.
    if (_peopleRestUntil > TimeNow() || Data().GetPersonsOrder()) return "";
    std::vector<std::string> candidates;
    for (const auto& order : _orders->BuildingOrders) {
        const bool suits = !order->Client.empty() && order->Levels.IsInRange(User().LevelData->Level());
        if (suits && std::ranges::count(Data().RecentlyDoneOrders, order->OrderId) == 0) candidates.push_back(order->OrderId);
    }
    return candidates.empty() ? "" : random.Pick(candidates);
}

Task<Pointer> OrdersManager::GenerateOrder(const std::string& orderId) const {
    // The parts depend on the player's level now, not on the one when the order is added.
    return MakeOrder(_orders, orderId, Orders::Catalogues::SoldAt(User().LevelData->Level()), _getOrderDescription);
}

bool OrdersManager::AddOrder(const Pointer& order) {
    if (!order) return Refuse(Reason::OrderWasNull);
    const auto free = std::ranges::find_if(Data().Slots, [now = TimeNow()](const Slot& slot) { return slot.IsFree(now); });
    if (free == Data().Slots.end()) return Refuse(Reason::AllSlotsAreBusy);
    // Nobody comes with two wishes at once. Orders are made ahead, so it shows only now who is here already.
    const auto isHere = [&] {
        return std::ranges::any_of(Data().Orders, [&](const Pointer& other) {
            return other->ClientInfo && order->ClientInfo && other->ClientInfo->Name == order->ClientInfo->Name;
        });
    };
    // If 30 draws bring only names that are here, the last one stays and the order is added all
    // the same.
    for (int i = 0; i < MostCustomersAsked && isHere(); i++) {
        order->ClientInfo = Orders::ClientInfoBuilder::Build(_getOrderDescription(order->TechId), Random::Global());
    }
    // The slot and the list change together, so that a slot doesn't name an order that the list
    // lacks.
    User().Change([&](auto&) {
        free->SetOrder(*order);
        Data().Orders.Add(order);
    });
    return true;
}

bool OrdersManager::AddPersonsOrder(const Pointer& order) {
    if (!order) return Refuse(Reason::OrderWasNull);
    if (Data().GetPersonsOrder()) return Refuse(Reason::AllSlotsAreBusy);
    // Set before it is added, as GetPersonsOrder and FreeSlot go by it.
    order->Source = Order::PersonSource;
    User().Change([&](auto&) { Data().Orders.Add(order); });
    return true;
}

bool OrdersManager::SetViewed(const Pointer& order) {
    if (!IsListed(order)) return Refuse(Reason::NotFound);
    User().Change([&](auto&) { order->IsNew = false; });
    OnOrderViewed(order);
    return true;
}

bool OrdersManager::AcceptOrder(const Pointer& order, bool havePlaces) {
    if (!IsListed(order)) return Refuse(Reason::NotFound);
    if (order->IsAccepted) return Refuse(Reason::AlreadyAccepted);
    if (order->Computer && !havePlaces) return Refuse(Reason::NotEnoughPlaces);
    User().Change([&](auto&) {
        if (order->Computer) {
            // The reset comes before the copy, so both computers start alike.
            order->Computer->BiosInfo.Reset(*order->Computer, *Databases::ComputerItemsDb::Instance);
            // The order keeps the computer as it came, to compare the work with.
            _computerManager.AddPC(std::make_shared<ComputerSystem::Computer>(*order->Computer));
        }
        order->IsAccepted = true;
    });
    OnOrderAccepted(order);
    return true;
}

bool OrdersManager::DeclineOrder(const Pointer& order) {
    if (!IsListed(order)) return Refuse(Reason::NotFound);
    // Before it is accepted there is no computer to give back, so the lists stay empty and only
    // the slot and the order are cleared.
    const auto computer = order->IsAccepted && order->Computer ? FindComputer(*order) : nullptr;
    Parts taken, added;
    if (computer) {
        taken = GetTakenParts(*order);
        for (const auto& part : computer->Items) {
            if (!order->Computer->GetItemReference(part->ID)) added.push_back(part);
        }
    }
    User().Change([&](auto& user) {
        // The customer's parts go with them, and the player's come back.
        user.Inventory->UsedComputerItems.Remove(taken);
        for (const auto& part : added) {
            part->UnsetParent();
            user.Inventory->DrawerOf(*part).ForceAdd(part);
        }
        // It is either in a box or with the computer manager; Remove on the boxes tells which.
        if (computer && !user.Inventory->ComputerBoxes.Remove(computer)) _computerManager.Remove(computer);
        FreeSlot(*order, DeclineCooldown);
        Data().Orders.Remove(order);
    });
    return true;
}

bool OrdersManager::CollectOrder(const Pointer& order, const std::shared_ptr<ComputerSystem::Computer>& computer) {
    // A copy may have other parts than the one that stands there.
    const auto own = computer ? _computerManager.GetComputerById(computer->ID) : nullptr;
    if (!IsListed(order) || !own) return Refuse(Reason::NotFound);
    // Each customer gets back their own, and nobody gets somebody else's.
    if (order->Computer ? !(*own == *order->Computer) : !own->CanSellOrDisassemble()) return Refuse(Reason::NotFound);
    if (!order->IsAccepted) return Refuse(Reason::NotAccepted);
    if (!order->IsCompleted(own.get(), Orders::Catalogues::Loaded())) return Refuse(Reason::NotCompleted);
    const float share = GetRewardShare(static_cast<int>(GetUsedParts(*own).size()));
    const Parts taken = order->Computer ? GetTakenParts(*order) : Parts();
    User().Change([&](auto& user) {
        RewardsSystem::Reward::Apply(order->Rewards, user, {.Source = Order::OrderSource, .Multiplier = share});
        _computerManager.Remove(own);
        std::vector<std::string>& history = Data().RecentlyDoneOrders;
        // At most one entry goes. With three in the history and a draw of 2 the oldest is erased,
        // and OnCollect below makes it three again.
        if (std::ssize(history) > Random::Global().Int(LeastRemembered, MostRemembered + 1)) history.erase(history.begin());
        // What the customer's computer no longer needs stays with the player.
        for (const auto& part : taken) {
            part->RemoveIsOrderPart();
            part->SetPartUsed();
        }
        FreeSlot(*order, FinishCooldown);
        // The order is told before it leaves the list, so listeners still find it there.
        Data().OnCollect(order);
        Data().Orders.Remove(order);
    });
    return true;
}

bool OrdersManager::IsReady(const Order& order) const {
    // A computer in a box isn't looked for, unlike in FindComputer.
    const auto computer = order.IsAccepted ? _computerManager.GetComputerByOrder(order) : nullptr;
    return computer && order.IsCompleted(computer.get(), Orders::Catalogues::Loaded());
}

float OrdersManager::GetRewardShare(int usedParts) {
    constexpr float shares[] = {1, 0.75F, 0.65F, 0.55F, 0.45F, 0.25F};
    // No used part leaves the full reward, two leave 0.65, and five or more 0.25, since the index
    // stops at the last entry.
    return shares[std::min<std::size_t>(usedParts, std::size(shares) - 1)];
}

int OrdersManager::GetStars(const Order& order, int usedParts) {
    float stars = 0;
    for (const auto& reward : order.Rewards) {
        const auto* money = dynamic_cast<const RewardsSystem::CurrencyReward*>(reward.get());
        if (money && money->CurrencyTransaction.CurrencyName == NameOf(UserSystem::CurrencyType::STAR))
            stars += money->GetAmount(GetRewardShare(usedParts));
    }
    // Cut to a whole number only after adding up: 1.5 and 1.5 would give 3, not 2.
    return static_cast<int>(stars);
}

Parts OrdersManager::GetUsedParts(const ComputerSystem::Computer& computer) {
    Parts used;
    std::ranges::copy_if(computer.Items, std::back_inserter(used), [](const auto& part) { return part->IsPartUsed(); });
    return used;
}

// Orders of quests are refused by the steps here even when they are in the list.
bool OrdersManager::IsListed(const Pointer& order) const {
    return order && order->Source != Order::QuestSource && Data().Orders.Contains(order);
}

std::shared_ptr<ComputerSystem::Computer> OrdersManager::FindComputer(const Order& order) const {
    if (const auto computer = _computerManager.GetComputerByOrder(order)) return computer;
    // It waits in a box if the player has put up a smaller shelf meanwhile.
    const auto& boxes = User().Inventory->ComputerBoxes;
    const int index = boxes.IndexOf(order.Computer);
    return index < 0 ? nullptr : boxes[index];
}

void OrdersManager::FreeSlot(const Order& order, const TimeSpan& cooldown) {
    // A person's order has no slot to rest, so the time is kept for people as a whole. Declined at
    // 12:00, the next may come at 12:05.
    if (order.Source == Order::PersonSource)
        _peopleRestUntil = TimeNow() + cooldown;
    else if (Slot* slot = FindSlot(Data().Slots, order))
        slot->RemoveOrder(TimeNow() + cooldown);
    else
        Log::Error("No slot holds the order " + order.TechId);
}

Parts OrdersManager::GetTakenParts(const Order& order) const {
    Parts taken;
    // Only the inventory is searched, so parts that are still in the computer aren't among them.
    std::ranges::copy_if(User().Inventory->UsedComputerItems, std::back_inserter(taken),
                         [&](const auto& part) { return part->GetOrderId() == order.Identifier; });
    return taken;
}

}
