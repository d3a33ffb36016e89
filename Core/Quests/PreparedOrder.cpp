/*
 * Follows an order that a quest brings along, from its entry into the player's record until it is
 * taken out. On subscribing, whatever is lacking of the order and its computer is added from the
 * written content, and from then on a change in the list of computers makes the progress be
 * counted again. Collecting removes both. Order and computer are looked up by their IDs at each
 * question and not held here, so the record alone decides what exists.
 */
#include "Core/Quests/PreparedOrder.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/Order.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/data/DeepCopy.h"

namespace Wirecat::Core::Quests {

namespace {

Managers::ComputerManager& Computers() { return *UserService::Managers().ComputerManager; }

}

std::shared_ptr<Orders::Order> PreparedOrder::Order() const {
    if (!User()) return nullptr;
    const auto orders = (*User()->OrdersData2)[Orders::Order::QuestSource];
    const auto found = std::ranges::find(orders, Content->Identifier, [](const auto& order) { return order->Identifier; });
    return found == orders.end() ? nullptr : *found;
}

std::shared_ptr<ComputerSystem::Computer> PreparedOrder::Computer() const {
    // An order for a new computer goes by the one that the player picked, any other by the one
    // that its content names. Until something is picked the ID is empty, and there is no computer.
    const std::string id = Content->IsForNewComputer() ? _pickedId : Content->TargetPcId();
    return id.empty() || !User() ? nullptr : Computers().GetComputerById(id);
}

void PreparedOrder::SetComputer(std::shared_ptr<ComputerSystem::Computer> computer) {
    const std::string id = computer ? computer->ID : "";
    // The exchange stores the new ID and returns the old one, so picking the same computer again
    // doesn't count anew.
    if (std::exchange(_pickedId, id) != id) CheckOrderCompletedWithProgress();
}

double PreparedOrder::TargetValue() const { return static_cast<double>(Content->Requirements.size()); }

double PreparedOrder::CurrentValue() const {
    const auto order = Order();
    if (!order) return 0;
    const auto computer = Computer();
    const auto catalogues = Orders::Catalogues::Loaded();
    // The computer can be null here, as long as none is picked or found; the requirements are
    // asked even then.
    const auto isMet = [&](const auto& requirement) { return requirement->IsMetBy(*order, computer.get(), catalogues); };
    const auto met = static_cast<double>(std::ranges::count_if(order->Requirements, isMet));
    // If the computer doesn't start, the last wish doesn't count as met.
    const bool lacksParts = computer && !order->GetMissingParts(*computer, catalogues).empty();
    // With all of 3 wishes met but a part missing, the value is 2 and stays short of the target.
    // With 1 met it remains 1.
    return lacksParts ? std::min(met, TargetValue() - 1) : met;
}

void PreparedOrder::CheckOrderCompletedWithProgress() {
    if (User()) SetProgress(CurrentValue());
}

void PreparedOrder::OnSubscribe() {
    // Order and computer are checked apart, since one can be there without the other, and a later
    // subscription must not add either twice.
    const bool hasOrder = Order() != nullptr;
    // Where all places are taken, it waits in a box.
    const bool isBoxed = User()->Inventory->ComputerBoxes.Contains(Content->Computer);
    const bool hasComputer = Content->IsForNewComputer() || Computer() || isBoxed;
    if (!hasOrder || !hasComputer) {
        User()->Change([&](auto& user) {
            // The content stays as it is written, whatever the player does to theirs.
            const auto own = std::make_shared<Orders::Order>(DeepCopy(*Content));
            if (!hasComputer) {
                // Reset before the copy is made, so that the copy has the same BIOS data. The
                // player gets the copy, and what they do to it leaves the computer within the
                // order as it is.
                own->Computer->BiosInfo.Reset(*own->Computer, *Databases::ComputerItemsDb::Instance);
                Computers().AddPC(std::make_shared<ComputerSystem::Computer>(DeepCopy(*own->Computer)));
            }
            if (!hasOrder) user.OrdersData2->Orders.Add(own);
        });
    }
    // Listening starts only after the change above, and the call below counts once for everything
    // that it added.
    User()->Inventory->Computers.CollectionChanged.Add(Attached(), [this] { CheckOrderCompletedWithProgress(); });
    CheckOrderCompletedWithProgress();
}

void PreparedOrder::OnQuestCollect() {
    const auto order = Order();
    const auto computer = Computer();
    // Unless both are found, nothing is removed.
    if (!order || !computer) return;
    User()->Change([&](auto& user) {
        user.OrdersData2->Orders.Remove(order);
        Computers().Remove(computer);
    });
}

}
