/*
 * Checks how computers are shared out between two rooms, and what becomes of those that find no
 * place. The fixture gives the manager a callback that tells how many places a room has, so a test
 * resizes a room by changing a number inside ChangeRooms. Afterwards Places() shows the rooms as
 * text and Boxes() shows what is packed away. Computers are matched by ID, which is why many calls
 * pass a fresh object or a copy instead of the stored one. Refused calls leave their reasons in
 * Refusals.
 */
#include "Core/Rooms/ComputerManager.h"
#include "Core/Computer/Parts.h"
#include "Core/Inventory/Inventory.h"
#include "Core/PlayerTest.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using Databases::Interior::Room;
using Managers::ComputerManager;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A player with three places in the Attic and two in the Office.
struct ComputerManagerTest : PlayerTest {
    using Pointer = ComputerManager::Pointer;

    // Declared ahead of Manager because members are built in this order: a call to the callback
    // during its construction already finds both numbers set.
    int Attic = 3, Office = 2;
    ComputerManager Manager{Session, [this](Room room) { return room == Room::Attic ? Attic : Office; }};

    static Pointer Named(const char* id, const char* source = "building") {
        const Pointer computer = std::make_shared<ComputerSystem::Computer>();
        computer->ID = id;
        computer->Source = source;
        return computer;
    }
    // Computers "A", "B" and so on, in the first free places.
    std::vector<Pointer> Fill(std::string_view names) {
        std::vector<Pointer> computers;
        for (const char name : names) Manager.AddPC(computers.emplace_back(Named(std::string(1, name).c_str())));
        return computers;
    }
    // "AB_ C_": who stands where.
    std::string Places() {
        std::string text;
        for (const Room room : {Room::Attic, Room::Office}) {
            if (!text.empty()) text += " ";
            // A null pointer stands for a free place, so the length of each word is also the
            // number of places in that room.
            for (const Pointer& computer : Manager[room]) text += computer ? computer->ID : "_";
        }
        return text;
    }
    std::string Boxes() {
        std::string text;
        for (const Pointer& computer : User->Inventory->ComputerBoxes) text += computer->ID;
        return text;
    }
};

}

TEST_F(ComputerManagerTest, PutsComputersWhereThereIsRoom) {
    Manager.AddPC(Named("A"));
    Manager.AddPC(Named("B"), Room::Office);
    Manager.AddPC(Named("C"), Room::Office);
    Manager.AddPC(Named("D"), Room::Office);
    // D asked for the office, but B and C fill its two places, so it goes to the attic behind A.
    EXPECT_EQ(Places(), "AD_ BC");
    EXPECT_TRUE(Manager.HasFreePlaces());
    Fill("EF");
    EXPECT_FALSE(Manager.HasFreePlaces());
    EXPECT_EQ(Places(), "ADE BC");
    // E took the last place in the attic and the office was full, so F was boxed. The lookup by ID
    // below doesn't search the boxes.
    EXPECT_EQ(Boxes(), "F");
    EXPECT_EQ(Manager.GetComputerById("F"), nullptr);

    // Unpacking it is the same.
    Manager.Remove(Named("A"));
    // A fresh object with the ID of the boxed F. Removing A has made room, so F now gets a place
    // and its box disappears.
    Manager.AddPC(Named("F"));
    EXPECT_EQ(Places(), "DEF BC");
    EXPECT_EQ(Boxes(), "");
}

TEST_F(ComputerManagerTest, SaysWhereAComputerIsThatFoundNoPlaceInItsRoom) {
    std::vector<std::string> told;
    Manager.OnElsewhere.Add([&] { told.push_back(Manager.TakeWhereabouts()); });
    Fill("ABC");
    EXPECT_THAT(told, IsEmpty());
    Fill("DEF");
    Manager.Remove(Named("A"));
    Manager.AddPC(Named("G"), Room::Office);
    Manager.ChangeRooms([this] { Attic = 4, Office = 1; });
    // D and E overflow into the office and F into a box. G asks for the full office and gets A's
    // old place in the attic. When the office shrinks to one place, E has to move to the attic,
    // which has grown to four.
    EXPECT_THAT(told, ElementsAre("ROOMS/stands_in_office", "ROOMS/stands_in_office", "INVENTORY_MENU/waits_in_box",
                                  "ROOMS/stands_in_attic", "ROOMS/stands_in_attic"));
}

TEST_F(ComputerManagerTest, MovesUpWhatStoodBehind) {
    const auto computers = Fill("ABCDE");
    EXPECT_TRUE(Manager.Remove(computers[0]));
    // The gap closes within the attic alone: D stays in the office although the attic has a place
    // again.
    EXPECT_EQ(Places(), "BC_ DE");
    EXPECT_FALSE(Manager.Remove(computers[0]));
    EXPECT_TRUE(Manager.Remove(computers[3]));
    EXPECT_EQ(Places(), "BC_ E_");
    EXPECT_FALSE(Manager.Remove(nullptr));
}

TEST_F(ComputerManagerTest, MovesComputersToRoomsWithAFreePlace) {
    const auto computers = Fill("ABCD");
    EXPECT_TRUE(Manager.MovePC(computers[0], Room::Office));
    EXPECT_EQ(Places(), "BC_ DA");
    EXPECT_FALSE(Manager.MovePC(computers[1], Room::Office));
    // A move to the room where it already stands succeeds too and puts B behind C. It adds no
    // refusal, so the list below holds just the one from the full office.
    EXPECT_TRUE(Manager.MovePC(computers[1], Room::Attic));
    EXPECT_EQ(Places(), "CB_ DA");
    EXPECT_THAT(Refusals->Reasons, ElementsAre("room_has_no_space"));
    EXPECT_THROW(Manager.MovePC(Named("X"), Room::Attic), Exception);
}

// They all stand in one list, cut by the rooms' shelves.
TEST_F(ComputerManagerTest, KeepsComputersInTheirRoomsWhenAShelfChanges) {
    Fill("ABCDE");
    Manager.ChangeRooms([this] { Attic = 5; });
    EXPECT_EQ(Places(), "ABC__ DE");
    Manager.ChangeRooms([this] { Attic = 2, Office = 3; });
    // C is the last in the attic and loses its place there, so it goes behind D and E. With one
    // place left in the office, E and C are then boxed in that order.
    EXPECT_EQ(Places(), "AB DEC");
    Manager.ChangeRooms([this] { Office = 1; });
    EXPECT_EQ(Places(), "AB D");
    EXPECT_EQ(Boxes(), "EC");
}

TEST_F(ComputerManagerTest, TakesInWhatWaitsInAnOldSave) {
    const auto computers = Fill("ABCDE");
    const Pointer waiting = Named("F");
    // Put into the list directly, past AddPC, so F and G lie behind the five places. They are
    // found by ID, and F moves in as soon as B leaves.
    User->Inventory->Computers.AddRange({waiting, Named("G")});
    EXPECT_EQ(Manager.GetComputerById("F"), waiting);
    Manager.Remove(computers[1]);
    EXPECT_EQ(Places(), "ACF DE");
    EXPECT_TRUE(Manager.Remove(Named("G")));
    EXPECT_EQ(User->Inventory->Computers.Count(), 5);
}

TEST_F(ComputerManagerTest, TakesAComputerApartOnce) {
    const Pointer computer = Parts::NewComputer();
    User->Inventory->ComputerItems.Clear();
    Fill("ABCDE");
    // Beyond the rooms' places.
    User->Inventory->Computers.Add(computer);
    // A copy may have been changed since.
    const Pointer copy = std::make_shared<ComputerSystem::Computer>(*computer);
    copy->Items.Add(Parts::New("GP-1"));

    // Taking it apart yields ten parts. With nine places the call is refused before anything
    // changes, so the computer is still in the list; ten places are just enough.
    User->Inventory->ComputerItems.SetCapacity(9);
    EXPECT_FALSE(Manager.Disassemble(copy));
    EXPECT_EQ(User->Inventory->Computers.Count(), 6);
    User->Inventory->ComputerItems.SetCapacity(10);
    EXPECT_TRUE(Manager.Disassemble(copy));
    EXPECT_FALSE(Manager.Disassemble(copy));
    EXPECT_FALSE(Manager.Disassemble(computer));
    EXPECT_EQ(Parts::Describe(User->Inventory->ComputerItems),
              "CS-1:-1 MB-1:-1 CP-1:-1 RM-1:-1 RM-2:-1 GP-1:-1 ST-1:-1 M2-1:-1 CL-1:-1 PS-1:-1");
    EXPECT_EQ(User->Inventory->Computers.Count(), 5);
    EXPECT_THAT(Refusals->Reasons, ElementsAre("not_enough_space_inventory", "not_found", "not_found"));
}

TEST_F(ComputerManagerTest, LeavesCustomersTheirComputers) {
    const Pointer computer = Named("A", "order");
    Manager.AddPC(computer);
    EXPECT_FALSE(Manager.Disassemble(computer));
    EXPECT_THAT(Refusals->Reasons, ElementsAre("not_your_pc"));
    EXPECT_EQ(Places(), "A__ __");
    Orders::Order order;
    EXPECT_EQ(Manager.GetComputerByOrder(order), nullptr);
    // The order holds a copy, so comparing pointers would find nothing. What comes back is the
    // computer that stands in the room.
    order.Computer = std::make_shared<ComputerSystem::Computer>(*computer);
    EXPECT_EQ(Manager.GetComputerByOrder(order), computer);
}

TEST_F(ComputerManagerTest, PutsAChangedCopyInThePlaceOfTheOriginal) {
    const auto computers = Fill("AB");
    const Pointer copy = std::make_shared<ComputerSystem::Computer>(*computers[1]);
    EXPECT_TRUE(Manager.Change(copy));
    EXPECT_EQ(Manager.GetComputerById("B"), copy);
    EXPECT_FALSE(Manager.Change(Named("C")));
    // Nobody is there twice.
    Manager.AddPC(computers[0]);
    EXPECT_EQ(Places(), "AB_ __");
}
