/*
 * Plays through the cellar where computers earn money, by pressing the keys of its window and
 * comparing the result with the mining manager and the wallet. The first test follows one long
 * session, each step building on the state the last one left; the second starts with more
 * computers than the room holds. Waits after the presses let the windows settle before anything is
 * looked up.
 */
#include "screens/rooms/ComputersTest.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Mining/MiningManager.h"
#include "Core/Tutorial/ActionKinds.h"
#include "Core/Wallet/Wallet.h"
#include "engine/ui/ScrollView.h"

using testing::ElementsAre;

namespace Wirecat {

namespace {

struct MiningRoomTest : ComputersTest {
    static Core::MiningSystem::MiningManager& Mining() { return *Core::UserService::Managers().MiningManager; }
    static auto Place(const char* id) { return Mining().GetPlaceById(id); }

    void Open() {
        PrefabsService::OpenUI("MiningRoom", PrefabType::Local);
        Wait(1);
    }
    void Press(const char* name) {
        Tap(Driver::Find(name));
        Wait(1);
    }
};

}

TEST_F(MiningRoomTest, PutsAComputerToWorkAndCollectsWhatItEarned) {
    Add("CS-01", Room::Attic);
    const auto other = Add("CS-03", Room::Attic);
    User->Wallet->SOFT.SetValue(5000);
    Open();
    Save("mining-new");
    Tap(Find("Slot_1")->Find("Rig"));
    Wait(1);
    Save("mining-choose");
    EXPECT_LT(Driver::Find("Tray")->Transform.Size().X, 1000) << "two computers need no tray across the whole cellar";
    Tap(Driver::Find("List")->Children()[0]);
    Wait(1);
    ASSERT_TRUE(Place("Slot_1")->Mining.IsWorking());
    Core::Tutorial::MiningSpeedUpAction half;
    half.MiningPlaceId = "Slot_1";
    half.Execute();
    // Nobody can wait here for real earnings, so the action above moves the work on; the profit
    // must then be worth collecting.
    EXPECT_GT(Mining().GetCurrentProfit(Place("Slot_1")), 30);
    Wait(2);
    Save("mining-room");
    const float before = User->Wallet->SOFT.Value();
    Press("Collect");
    EXPECT_GT(User->Wallet->SOFT.Value(), before);

    Press("Price");
    Save("mining-buy");
    Press("Buy");
    ASSERT_TRUE(Place("Slot_2")->IsBought);
    // This place is filled and sped up directly through the manager, since choosing by hand was
    // tried on Slot_1.
    Mining().SetPC(Place("Slot_2"), other);
    Mining().StartMining(Place("Slot_2"));
    Mining().SpeedUpMining(Place("Slot_2"), TimeSpan::FromHours(12));
    Wait(1);
    Tap(Find("Slot_2")->Find("Case"));
    Wait(1);
    Save("mining-place");
    Press("Better");
    Press("Following");
    Press("Previous");
    Save("mining-rig");
    Press("Upgrade");
    Press("Close");
    Press("TakeBack");
    // Two computers were added. The one in Slot_1 is still at work and isn't counted here, so the
    // one taken back makes one.
    EXPECT_EQ(std::ssize(Computers().Computers()), 1);

    Press("Places");
    Save("mining-list");
    Press("Add");
    EXPECT_TRUE(Driver::Find("Computers"));
    Press("Close");

    Press("Power");
    Save("mining-power");
    Press("Upgrade");
    EXPECT_EQ(User->MiningData->Level(), 2);
    Press("Close");
    Press("Down");
    Save("mining-below");
    Press("Ladder");
    Press("Close");
    EXPECT_FALSE(Driver::Find("Cellar"));
    EXPECT_THAT(Errors, ElementsAre());
}

TEST_F(MiningRoomTest, OffersWhatIsStillBoxedAndTellsWhoHasNoPower) {
    // Nine are added, but one finds no place and ends up in ComputerBoxes; it is the one to be put
    // to work below.
    for (int i = 0; i < 9; i++) Add("CS-13", Room::Attic);
    const auto boxed = User->Inventory->ComputerBoxes[0];
    Place("Slot_2")->IsBought = true;
    Mining().SetPC(Place("Slot_2"), Computers().Computers().front());
    Open();
    Press("Free");
    auto* cards = Driver::Find("Computers")->GetComponent<ScrollView>();
    // The last card may lie outside the visible part of the tray, and a tap needs it in view.
    cards->Reveal(*Driver::Find("List")->Children().back());
    Wait(1);
    Save("mining-boxed");
    // With so many cards the tray spans the screen less 72, while for two computers it stays under
    // 1000.
    EXPECT_EQ(Driver::Find("Tray")->Transform.Size().X, World::Size().X - 72);
    Tap(Driver::Find("List")->Children().back());
    Wait(1);
    EXPECT_EQ(Place("Slot_1")->Mining.Computer(), boxed);
    EXPECT_EQ(User->Inventory->ComputerBoxes.Count(), 0);
    EXPECT_TRUE(Driver::Find("Still"));
    Save("mining-still");
}

}
