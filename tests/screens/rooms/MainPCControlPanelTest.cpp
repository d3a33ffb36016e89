/*
 * Opens the control panel of a computer by tapping its case and tries each key on it. Building,
 * powering on and the overview are replaced by hooks that write a line into Work, so a test can
 * read which action was asked for, and in what order. Stepping, moving and taking apart run for
 * real and are checked in the scene, the computer manager and the inventory.
 */
#include "screens/rooms/ComputersTest.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Locks/Locks.h"
#include "Core/Software/RegisterTypes.h"
#include "Core/Software/SoftwareDb.h"
#include "engine/app/Driver.h"
#include "screens/rooms/ComputerWork.h"
#include "screens/rooms/MainPCControlPanel.h"

using testing::ElementsAre;

namespace Wirecat {

namespace {

struct MainPCControlPanelTest : ComputersTest {
    std::vector<std::string> Work;

    // The hooks are shared by the whole program and capture this fixture, so they must not outlive
    // it; the destructor empties them.
    MainPCControlPanelTest() {
        ComputerWork::Build = [this](const std::string& id) { Work.push_back("build " + id); };
        ComputerWork::PowerOn = [this](const auto& pc, auto) { Work.push_back("power on " + pc->ID); };
        ComputerWork::ShowOverview = [this](const auto& pc) { Work.push_back("overview of " + pc->ID); };
    }
    ~MainPCControlPanelTest() override { ComputerWork::Build = {}, ComputerWork::PowerOn = {}, ComputerWork::ShowOverview = {}; }

    void Open(const std::shared_ptr<Computer>& computer) {
        // The computer must already stand in a place, otherwise PlaceOf throws.
        Tap(PlaceOf(computer).CaseSr().Object());
        Wait(1.2);
    }
    // Hides the Press that sends keyboard keys, which is why Escape goes through
    // WindowTest::Press.
    void Press(const char* key) { Tap(Find(key)->Find("Key")), Wait(0.1); }
};

}

TEST_F(MainPCControlPanelTest, OffersAllThatCanBeDoneWithAnOwnComputer) {
    // Added first so that the opened computer is not the only one: it gets number 1 and is called
    // CS-011.
    Add("CS-04", Room::Attic);
    const auto computer = Add("CS-01", Room::Attic);
    Open(computer);
    Save("computer-own");
    Press("PowerOn"), Press("Overview"), Press("Edit");
    EXPECT_THAT(Work, ElementsAre("power on CS-011", "overview of CS-011", "build CS-011"));
    EXPECT_THAT(Errors, ElementsAre());
}

TEST_F(MainPCControlPanelTest, AFreePlaceSaysWhatItIsFor) {
    Tap(Of(Room::Attic).Object()->Find("Place3")->Find("Free"));
    Wait(0.3);
    EXPECT_TRUE(Driver::Find("\"A free place. The next computer goes here.\""));
}

TEST_F(MainPCControlPanelTest, TellsWhyACustomersComputerStaysAsItIs) {
    const auto computer = AddCustomers("CS-02", Room::Attic, {Core::Orders::OrderType::Upgrade});
    Open(computer);
    // Both keys are refused, so Work stays empty. The reason is still readable after about 0.8
    // seconds and gone two seconds later, while Edit remains allowed.
    Press("PowerOn"), Press("TakeApart");
    Wait(0.6);
    Save("computer-customers");
    EXPECT_THAT(Work, ElementsAre());
    EXPECT_TRUE(Find("PowerOn")->Find("Why")->IsActive());
    Wait(2);
    EXPECT_FALSE(Find("PowerOn")->Find("Why")->IsActive());
    Press("Edit");
    EXPECT_EQ(Work.size(), 1u);
}

TEST_F(MainPCControlPanelTest, LeavesOutWhatTheGameDoesNotHaveYet) {
    // An empty hook means the action does not exist, and its key is hidden. It has to be emptied
    // before the panel opens.
    ComputerWork::PowerOn = {};
    Open(Add("CS-01", Room::Attic));
    EXPECT_FALSE(Find("PowerOn")->IsActive());
}

TEST_F(MainPCControlPanelTest, StepsToTheNextComputerOfTheRoom) {
    const auto first = Add("CS-01", Room::Attic);
    Add("CS-02", Room::Attic);
    Add("CS-05", Room::Attic);
    Open(first);
    // Previous from the first of three goes round to the third. The second tap falls into the step
    // and is ignored; had it counted, the second computer would be shown. Next then goes round to
    // the first again.
    Tap(Find("Previous"));
    Tap(Find("Previous"));
    Wait(0.6);
    EXPECT_TRUE(Driver::Find("\"Nightshift\"")) << "The second press came too early";
    Tap(Find("Next"));
    Wait(0.6);
    EXPECT_TRUE(Driver::Find("\"Whisker\""));
    WindowTest::Press("Escape");
    Wait(1);
    EXPECT_FALSE(Find("PowerOn"));
    EXPECT_EQ(Eye().Size(), 12);
}

TEST_F(MainPCControlPanelTest, ShowsAComputerThatWasBroughtWhileTheRoomWasCovered) {
    Add("CS-01", Room::Attic);
    Open(Add("CS-02", Room::Attic));
    // Added while the panel covers the room, and still it has to end at full scale and not stay
    // half grown.
    const auto brought = Add("CS-05", Room::Attic);
    Tap(Find("Previous"));
    Wait(0.6);
    EXPECT_EQ(PlaceOf(brought).Object()->Find("PC")->Transform.Scale(), Vec2(1, 1));
}

TEST_F(MainPCControlPanelTest, TakesThePlayerToTheRoomOfTheComputer) {
    PlaceOf(Add("CS-01", Room::Office)).Visit();
    Wait(1);
    EXPECT_EQ(ActiveRoomHandler::Room, Room::Office);
}

TEST_F(MainPCControlPanelTest, TakesAComputerApart) {
    // Counted before Add, which takes its parts from the catalogue and not from the inventory. The
    // five parts are therefore a pure gain once the computer is apart.
    const int before = User->Inventory->ComputerItems.Count();
    Open(Add("CS-01", Room::Attic));
    Press("TakeApart");
    Wait(0.5);
    Save("computer-take-apart");
    // Declining leaves the computer where it is, so the same key can be pressed again and
    // confirmed.
    Tap(Find("Decline"));
    Wait(0.5);
    EXPECT_EQ(Computers().Computers().size(), 1u);
    Press("TakeApart");
    Wait(0.5);
    Tap(Find("Confirm"));
    Wait(1);
    EXPECT_TRUE(Computers().Computers().empty());
    EXPECT_EQ(User->Inventory->ComputerItems.Count(), before + 5);
    EXPECT_FALSE(Find("PowerOn"));
    EXPECT_THAT(Errors, ElementsAre());
}

TEST_F(MainPCControlPanelTest, SaysWhichSoftwareIsLostWithAComputer) {
    // The types are registered first because the database is loaded by means of them.
    Core::Databases::Software::RegisterTypes();
    Core::Databases::SoftwareDb::Instance = Core::Databases::SoftwareDb::Load(Home / "assets/data/SoftwareDb.json");
    const auto computer = Add("CS-01", Room::Attic);
    for (const auto& os : Core::Databases::SoftwareDb::Instance->OSs) {
        if (os->Model == "Koi") computer->SoftwareInfo.SetPurchasedOS(os->ID);
    }
    Open(computer);
    Press("TakeApart");
    Wait(0.5);
    Save("computer-take-apart-software");
    EXPECT_TRUE(Driver::Find("\"All of this goes back in the drawer. The software you bought for it is lost: Koi\""));
    // The database is shared with other tests, so it is put back to none.
    Core::Databases::SoftwareDb::Instance = nullptr;
}

TEST_F(MainPCControlPanelTest, CarriesAComputerIntoTheOtherRoom) {
    const auto computer = Add("CS-01", Room::Attic);
    Add("CS-02", Room::Office);
    Open(computer);
    Press("Move");
    Wait(0.5);
    Save("computer-move");
    EXPECT_TRUE(Driver::Find("\"1/4\""));
    // The panel has a key called Move too, so the search starts from the mover's own window.
    Tap(Find("PCMover(Clone)")->Find("Move"));
    Wait(1);
    // The office already holds one computer, so the newcomer stands behind it at index 1.
    EXPECT_EQ(Computers()[Room::Office][1], computer);
    EXPECT_THAT(Errors, ElementsAre());
}

}
