/*
 * Plays the workbench through the game's own keys and checks where one gets to and what is kept.
 * The fixture's device outlives each game that a test starts, so a second game finds what the
 * first one saved. A test starts a game, walks in from the title with Enter and then goes to the
 * bench; parts are handed out directly, without buying. Owned gives one list of all parts, which
 * is compared before and after building and restarting.
 */
#include "startup/Play.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Locks/Locks.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "screens/building/BuildingUIController.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/rooms/ComputerWork.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using testing::IsEmpty;

namespace {

struct BenchTest : testing::Test {
    Device Mine;

    static void Enter(Play& play) {
        play("wait for \"Play\"");
        play("tap Play");
        play("wait for Settings");
        play("wait 1");
    }
    static void GoToBench(Play& play, const std::string& computer = {}) {
        ComputerWork::Build(computer);
        play("wait for Finish");
        play("wait 2");
    }
    // All parts that the player has anywhere, by their IDs.
    static std::vector<std::string> Owned() {
        // Building moves parts from the inventory into a computer, so both places are read and the
        // list is sorted: the order of storage then doesn't matter. Doubles are kept, so a part
        // that is lost or counted twice makes two lists differ.
        std::vector<std::string> ids;
        for (const auto& part : UserSystem::User::Instance->Inventory->ComputerItems) ids.push_back(part->ID);
        for (const auto& computer : UserService::Managers().ComputerManager->Computers()) {
            for (const auto& part : computer->Items) ids.push_back(part->ID);
        }
        std::ranges::sort(ids);
        return ids;
    }
    static void Give(std::initializer_list<const char*> ids) {
        std::vector<std::shared_ptr<ComputerItemReference>> parts;
        for (const char* id : ids) parts.push_back((*Databases::ComputerItemsDb::Instance)[id]->CreateReference("test"));
        ASSERT_TRUE(UserService::Managers().ComputerItemsManager->AddItems(parts));
    }
};

}

TEST_F(BenchTest, LeadsBackToTheRoomThatOneCameFrom) {
    Play play;
    play("wait for \"Play\"");
    // The user is there as soon as the title shows its key, so the office is unlocked before going
    // in. Enter then waits for the same key once more, which is still on the screen.
    UserSystem::User::Instance->Change([](auto& user) { user.UnlockedSystemsData->Unlock("office"); });
    Enter(play);
    for (const char* command : {"tap City", "wait for OfficeSign", "wait 1", "tap OfficeSign", "wait 2"}) play(command);
    ASSERT_EQ(ActiveRoomHandler::Room, Room::Office);
    GoToBench(play);
    play("tap Close");
    play("wait for Settings");
    play("wait 1");
    play.Picture("bench-4-office");
    EXPECT_EQ(ActiveRoomHandler::Room, Room::Office);
    EXPECT_EQ(ActiveRoomHandler::Instance->ActiveRoom()->GetRoom(), Room::Office);
}

TEST_F(BenchTest, KeepsWhatIsFinishedAndForgetsWhatIsLeft) {
    std::vector<std::string> owned;
    {
        Play play;
        Enter(play);
        // Nine parts are given and eight of them are built in. GP-12 stays in the inventory, so
        // the later comparison covers both places.
        Give({"CS-01", "MB-01", "CP-01", "RM-01", "GP-05", "ST-01", "CL-01", "PS-01", "GP-12"});
        owned = Owned();
        GoToBench(play);
        play.Picture("bench-0-empty");
        play("tap Case");
        for (const char* part : {"CS-01", "MB-01", "CP-01", "RM-01", "GP-05", "ST-01", "CL-01", "PS-01"}) {
            play("wait 1");
            const auto item = (*Databases::ComputerItemsDb::Instance)[part];
            // The key is found by its text, in which two spaces stand between manufacturer and
            // model.
            play("tap \"" + item->Manufacturer + "  " + item->Model + "\"");
            play("wait 1");
            play.Picture(std::string("bench-1-") + part);
            play("tap Next");
        }
        play("wait for Finish");
        play("wait 1");
        play.Picture("bench-2-ready");
        play("tap Finish");
        play("wait for Settings");
        play("wait 1");
        play.Picture("bench-3-home");
        EXPECT_EQ(Owned(), owned);
        EXPECT_THAT(play.Errors, IsEmpty());
    }
    // The second round proves the first: the card is taken out and the game ends without Finish,
    // and the next game must again find one computer with eight parts and the same parts owned.
    for (int time = 0; time < 2; time++) {
        Play play;
        Enter(play);
        const auto computers = UserService::Managers().ComputerManager->Computers();
        ASSERT_EQ(computers.size(), 1u);
        EXPECT_EQ(computers.front()->Items.Count(), 8);
        EXPECT_EQ(Owned(), owned);
        // The game ends while the card lies beside the bench.
        GoToBench(play, computers.front()->ID);
        auto& bench = BuildingUIController::Instance->GetCurrentPC();
        // Eight parts less the card leave seven on the bench. The ID is that of the player's own
        // part, not of its catalogue entry.
        bench.RemoveItemByID(bench.Computer()->GetItemReference(Databases::ItemCategory::GPU)->ID);
        play("wait 1");
        EXPECT_EQ(bench.Computer()->Items.Count(), 7);
        EXPECT_THAT(play.Errors, IsEmpty());
    }
}
