/*
 * Orders are checked in a running game, through OrdersService and the user's own data. The first
 * test accepts an order, ends the game and starts another on the same Device, which has to find
 * the order and its computer again. The second stays within one game: it declines a pinned order
 * and then pays gems to shorten the rest of the slot.
 */
#include "Play.h"

#include "Core/Orders/OrdersService.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"

using namespace Wirecat;
using Core::OrdersService;
using testing::SizeIs;
using testing::UnorderedElementsAre;

namespace {

// Asked through User::Instance at each call, so that it gives the data of whoever is loaded now,
// also after a restart.
Core::Orders::OrdersData& Data() { return *Core::UserSystem::User::Instance->OrdersData2; }

std::vector<std::string> ListOrders() {
    std::vector<std::string> ids;
    for (const auto& order : Data().Orders) ids.push_back(order->TechId);
    return ids;
}

}

TEST(OrdersService, BringsANewPlayerTheirFirstCustomersWhoAreStillThereTheNextTime) {
    const Device device;
    std::string accepted;
    {
        Play play;
        play("wait for Play");
        play("wait 5");
        EXPECT_THAT(ListOrders(), UnorderedElementsAre("buildOrder.memory", "buildOrder.attic", "buildOrder.grease", "osOrder.tenant"));
        const auto order = Data().Orders[0];
        EXPECT_TRUE(OrdersService::Instance->Accept(order));
        accepted = order->TargetPcId();
        EXPECT_THAT(play.Errors, testing::IsEmpty());
    }
    Play again;
    again("wait for Play");
    again("wait 5");
    EXPECT_THAT(ListOrders(), SizeIs(4));
    EXPECT_TRUE(Data().Orders[0]->IsAccepted);
    EXPECT_TRUE(Core::UserService::Managers().ComputerManager->GetComputerById(accepted));
}

TEST(OrdersService, LetsTheNextCustomerInForGems) {
    const Device device;
    Play play;
    play("wait for Play");
    play("wait 5");
    const auto order = Data().Orders[0];
    OrdersService& service = *OrdersService::Instance;
    service.SetOrderPined(order);
    ASSERT_TRUE(service.Decline(order));
    EXPECT_EQ(service.PinedOrder, nullptr);

    const Core::Orders::Slot resting = Data().Slots[0];
    EXPECT_EQ(OrdersService::GetSkipPrice(resting), 5);
    play("wait 130");
    EXPECT_EQ(OrdersService::GetSkipPrice(resting), 3);
    auto& gems = Core::UserSystem::User::Instance->Wallet->HARD;
    gems.SetValue(2);
    EXPECT_FALSE(service.TrySkipCooldown(resting));
    gems.SetValue(6);
    // Two gems didn't pay for a price of 3. With 6, the price that was named to the player is
    // taken, though it has sunk to 3 meanwhile: 6 - 5 leaves 1.
    EXPECT_TRUE(service.TrySkipCooldown(resting, 5)) << "they were asked for five";
    EXPECT_EQ(gems.Value(), 1);
    EXPECT_FALSE(service.TrySkipCooldown(resting));
    play("wait 2");
    EXPECT_THAT(ListOrders(), SizeIs(4));
}
