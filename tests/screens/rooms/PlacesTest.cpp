#include "screens/city/WorkshopTest.h"

#include "Core/Computer/Computer.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Rooms/ComputerManager.h"

using testing::ElementsAre;

namespace Wirecat {

namespace {

struct PlacesTest : WorkshopTest {
    using Computer = Core::ComputerSystem::Computer;

    static Core::Managers::ComputerManager& Computers() { return *Core::UserService::Managers().ComputerManager; }
    static std::shared_ptr<Computer> Add(const char* caseId, Room room, const char* source = Computer::BuildingSource) {
        const auto computer = std::make_shared<Computer>();
        computer->ID = caseId + std::to_string(Computers().Computers().size());
        computer->Source = source;
        computer->Items.Add((*Core::Databases::ComputerItemsDb::Instance)[caseId]->CreateReference("shop"));
        Computers().AddPC(computer, room);
        return computer;
    }
    // "PP__": which of a room's places hold a computer, and which are free.
    static std::string Seen(Room room) {
        std::string text;
        for (const char* name : {"Place1", "Place2", "Place3", "Place4", "Place5"}) {
            GameObject* place = Of(room).Object()->Find(name);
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

TEST_F(PlacesTest, ShowThePlayersComputersAtOnce) {
    EXPECT_EQ(Seen(Room::Attic), "____");
    Save("0");
    const auto first = Add("CS-01", Room::Attic);
    const auto other = Add("CS-02", Room::Office);
    EXPECT_EQ(Seen(Room::Attic), "P___");
    EXPECT_EQ(Seen(Room::Office), "P___");
    Save("1");
    Computers().MovePC(first, Room::Office);
    EXPECT_EQ(Seen(Room::Attic), "____");
    EXPECT_EQ(Seen(Room::Office), "PP__");
    Computers().Remove(other);
    EXPECT_EQ(Seen(Room::Office), "P___");
    for (const char* id : {"CS-04", "CS-05", "CS-02"}) Add(id, Room::Office), Add(id, Room::Attic);
    const auto order = std::make_shared<Core::Orders::Order>();
    order->Types = {Core::Orders::OrderType::Upgrade};
    order->Computer = Add("CS-02", Room::Attic, Computer::OrderSource);
    User->OrdersData2->Orders.Add(order);
    EXPECT_EQ(Of(Room::Attic).Object()->Find("Place4")->Find("OrderIcon")->GetComponent<Sprite>()->Name(), "pc-badge-upgrade");
    EXPECT_EQ(Seen(Room::Attic), "PPPP");
    EXPECT_EQ(Seen(Room::Office), "PPPP");
    Save("4");
    EXPECT_THAT(Errors, ElementsAre());
}

TEST_F(PlacesTest, SendTheCameraToTheComputerThatIsTapped) {
    Add("CS-01", Room::Attic);
    Tap(Find("Case"));
    Wait(1);
    EXPECT_EQ(Eye().Size(), 6);
    WindowTest::Save("places-near");
}

}
