/*
 * Checks how the places in the attic and the office follow the list of computers. Computers are
 * added, moved and removed through the manager, and Seen turns what the scene shows into a short
 * text to compare at every step. Save pictures both rooms one after the other and leaves the view
 * on the office.
 */
#include "screens/rooms/ComputersTest.h"

#include "Core/Orders/RegisterTypes.h"
#include "Core/Orders/Requirements/Requirement.h"
#include "Core/Rooms/CustomizationManager.h"
#include "engine/ui/Label.h"

using testing::ElementsAre;

namespace Wirecat {

namespace {

struct PlacesTest : ComputersTest {
    PlacesTest() { Core::Orders::RegisterTypes(); }
    // "PP__": which of a room's places hold a computer, and which are free.
    static std::string Seen(Room room) {
        std::string text;
        for (const char* name : {"Place1", "Place2", "Place3", "Place4", "Place5", "Place6"}) {
            GameObject* place = Of(room).Object()->Find(name);
            // Inactive places add no letter, so the length tells how many places there are:
            // "PPPP__" is six with two free. A question mark stands for an active place that shows
            // neither a computer nor its free sign.
            if (place->IsActive()) text += place->Find("PC")->IsActive() ? "P" : place->Find("Free")->IsActive() ? "_" : "?";
        }
        return text;
    }
    void Save(const std::string& name) {
        for (const Room room : {Room::Attic, Room::Office}) {
            Focus().Focus(Of(room).FocusData(), false, 0);
            Wait(1.1);
            WindowTest::Save("places-" + name + (room == Room::Attic ? "-attic" : "-office"));
        }
    }
};

}

// They stand close together, and each picture is much wider than what is seen of it.
TEST_F(PlacesTest, OpenTheComputerThatIsSeenUnderTheFinger) {
    std::vector<std::shared_ptr<Computer>> computers;
    for (const char* id : {"CS-01", "CS-02", "CS-04", "CS-05"}) computers.push_back(Add(id, Room::Attic));
    Wait(0.5);
    for (std::size_t i = 0; i < computers.size(); i++) {
        // Measured once per computer; Escape and the wait after each tap bring the view back, so
        // the rectangle still holds for the next point.
        const Rect picture = PlaceOf(computers[i]).CaseSr().Object()->Transform.RootRect();
        // Fractions of the picture's width and height, all within the part of the case that can be
        // seen.
        for (const Vec2 part : {Vec2{0.3f, 0.5f}, {0.55f, 0.4f}, {0.78f, 0.3f}}) {
            UiTest::Tap(picture.Position() + picture.Size() * part);
            Wait(1);
            ASSERT_TRUE(Driver::Find("Number")) << i << " at " << part.X;
            // The number shown counts from one: the computer at index 2 must read 3 of 4.
            EXPECT_EQ(Driver::Find("Number")->GetComponent<Label>()->Text(), Format("<color=#FFC400>{0}</color>/4", i + 1)) << part.X;
            WindowTest::Press("Escape");
            Wait(1.5);
        }
    }
}

TEST_F(PlacesTest, ShowThePlayersComputersAtOnce) {
    EXPECT_EQ(Seen(Room::Attic), "____");
    Save("0");
    const auto first = Add("CS-01", Room::Attic);
    const auto other = Add("CS-02", Room::Office);
    EXPECT_EQ(Seen(Room::Attic), "P___");
    EXPECT_EQ(Seen(Room::Office), "P___");
    Save("1");
    // Leaves the attic empty and fills the second place in the office.
    Computers().MovePC(first, Room::Office);
    EXPECT_EQ(Seen(Room::Attic), "____");
    EXPECT_EQ(Seen(Room::Office), "PP__");
    Computers().Remove(other);
    // The manager has dropped it already, but the place shows it for a moment longer.
    EXPECT_EQ(Seen(Room::Office), "PP__") << "It is still seen to go";
    Wait(0.5);
    EXPECT_EQ(Seen(Room::Office), "P___");
    // The office goes from one computer to four and the attic from none to three, so the
    // customer's computer takes Place4.
    for (const char* id : {"CS-04", "CS-05", "CS-02"}) Add(id, Room::Office), Add(id, Room::Attic);
    const auto customers = AddCustomers("CS-02", Room::Attic, {Core::Orders::OrderType::Upgrade});
    const auto order = User->OrdersData2->GetOrderByComputerId(customers->ID);
    const auto sign = [&](int wantedPoints) {
        order->Requirements = {std::make_shared<Core::Orders::Requirements::PCScoreRequirement>(wantedPoints)};
        // The place is set again by hand so that its badge is worked out from the requirement just
        // replaced: one point is met, a million are not.
        PlaceOf(customers).SetPC(customers, order);
        return Of(Room::Attic).Object()->Find("Place4")->Find("OrderIcon")->GetComponent<Sprite>()->Name();
    };
    EXPECT_EQ(sign(1), "pc-badge-ready");
    EXPECT_EQ(sign(1000000), "pc-badge-upgrade");
    EXPECT_EQ(Seen(Room::Attic), "PPPP");
    EXPECT_EQ(Seen(Room::Office), "PPPP");
    Save("4");

    (*User->RoomsData)[Room::Attic].AddBoughtItem("OR-401");
    // The new shelf adds two places to the attic at once, without the room being entered anew; the
    // office keeps its four.
    Core::UserService::Managers().CustomizationManager->SetNewItems(Room::Attic, {{"CSL-010", "OR-401"}});
    EXPECT_EQ(Seen(Room::Attic), "PPPP__");
    Add("CS-13", Room::Attic);
    Save("5");
    Add("CS-15", Room::Attic);
    EXPECT_EQ(Seen(Room::Attic), "PPPPPP");
    EXPECT_EQ(Seen(Room::Office), "PPPP");
    Save("6");
    EXPECT_THAT(Errors, ElementsAre());
}

}
