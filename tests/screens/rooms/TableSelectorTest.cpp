/*
 * Taps a table in the attic and checks which cards its selector lists and what they start. Open
 * turns the cards into a short text, and the hooks for building and powering on write into Work
 * what was asked for.
 */
#include "screens/rooms/ComputersTest.h"

#include "screens/rooms/ComputerWork.h"
#include "screens/rooms/TableSelectorBtn.h"

using testing::ElementsAre;

namespace Wirecat {

namespace {

using Core::Orders::OrderType;

struct TableSelectorTest : ComputersTest {
    std::vector<std::string> Work;

    TableSelectorTest() {
        ComputerWork::Build = [this](const std::string& id) { Work.push_back("build " + id); };
        ComputerWork::PowerOn = [this](const auto& pc, auto) { Work.push_back("power on " + pc->ID); };
        // The scene is entered after the hooks are in place.
        Enter();
    }
    // The hooks capture this fixture and would otherwise point to it after its end.
    ~TableSelectorTest() override { ComputerWork::Build = {}, ComputerWork::PowerOn = {}; }

    // "_oP+": free places, computers for the other table, those for this one, and a new one.
    std::string Open(const char* table) {
        Tap(Find("AtticRoom")->Find(table)->Find("Model"));
        Wait(2);
        std::string cards;
        for (const GameObject* card : Find("Cards")->Children()) {
            const std::string_view kind = card->PlainName();
            // Any name not listed here counts as the card for a new computer.
            cards += kind == "FreePlaceCard" ? '_' : kind == "OtherTableCard" ? 'o' : kind == "ComputerCard" ? 'P' : '+';
        }
        return cards;
    }
};

}

TEST_F(TableSelectorTest, ListsWhatCanBeWorkedOnThere) {
    Add("CS-01", Room::Attic);
    AddCustomers("CS-02", Room::Attic, {OrderType::Optimize});
    // The computer to be optimized belongs to the other table, two of four places are free, and
    // the player's own one can be worked on. At the other table both can, and no new one is
    // offered.
    EXPECT_EQ(Open("Workbench"), "o__P+");
    Save("table-workbench");
    WindowTest::Press("Escape");
    Wait(1);
    EXPECT_EQ(Open("OSTable"), "__PP");
    Save("table-screen");
    EXPECT_THAT(Errors, ElementsAre());
}

TEST_F(TableSelectorTest, BeginsTheWorkThatIsChosen) {
    Add("CS-01", Room::Attic);
    Open("Workbench");
    Tap(Driver::Find("ComputerCard")), Tap(Driver::Find("NewComputerCard"));
    // An empty id asks for a new computer.
    EXPECT_THAT(Work, ElementsAre("build CS-010", "build "));
}

TEST_F(TableSelectorTest, TellsWhenThereIsNoPlaceForANewComputer) {
    for (const Room room : {Room::Attic, Room::Office}) {
        // Both rooms have to be full, since a free place in either would do for a new one.
        for (int i = 0; i < 4; ++i) Add("CS-04", room);
    }
    EXPECT_EQ(Open("Workbench"), "PPPP+");
    Tap(Driver::Find("NewComputerCard"));
    Wait(0.5);
    EXPECT_THAT(Work, ElementsAre());
    EXPECT_TRUE(Driver::Find("ExceptionPanel"));
}

}
