/*
 * A save with unknown things in it has to stay playable. The first game takes over a rich player's
 * data, adds strange parts to both stocks and into a computer, and ends. Three more games on the
 * same Device then open the room and the bench and leave the rest to PressAnything, with another
 * seed each.
 */
#include "Anybody.h"

#include "Core/Inventory/Inventory.h"
#include "Core/User/RichPlayer.h"
#include "screens/building/BuildingUIController.h"

using namespace Wirecat;
using Core::UserSystem::User;

namespace {

void Enter(Play& play) {
    play("wait for Play");
    play("wait 1");
    play("tap Play");
    play("wait 3");
}

// What the player owns comes from a version of the game that had other parts, programs, furniture, orders and quests, and other kinds
// of parts.
void TakeOverFromElsewhere() {
    const std::string text = RichPlayer();
    User::Instance->Change([&](User& user) {
        const std::string id = user.ID;
        FromJson(text, user, ThrowJsonError);
        // Reading the text may replace the ID too, so the one of this device's player is put back.
        user.ID = id;
        auto& inventory = *user.Inventory;
        for (const char* part : {"XX-01-1", "GP-999-1"}) {
            for (auto* stock : {&inventory.ComputerItems, &inventory.UsedComputerItems}) {
                const auto loose = std::make_shared<Core::ComputerItemReference>();
                // The last digit tells the stocks apart: XX-01-1 becomes XX-01-11 in ComputerItems
                // and XX-01-10 in UsedComputerItems.
                loose->ID = part + std::to_string(stock == &inventory.ComputerItems);
                stock->ForceAdd(loose);
            }
        }
        const auto& computer = inventory.Computers[0];
        const auto inside = std::make_shared<Core::ComputerItemReference>();
        inside->ID = "XX-02-1";
        inside->SetParent(computer->ID, 0);
        computer->Items.Add(inside);
    });
}

}

TEST(OutdatedSave, IsPlayedWithWhateverIsInIt) {
    const Device device;
    {
        Play play;
        Enter(play);
        TakeOverFromElsewhere();
    }
    // The folder isn't emptied between seeds, so each game goes on from what the one before has
    // left.
    for (const int seed : {1, 2, 3}) {
        SCOPED_TRACE(seed);
        Play play;
        Enter(play);
        play("wait 8");
        play.Picture("outdated-room");
        BuildingUIController::GoToBench(User::Instance->Inventory->Computers[0]->ID);
        play("wait for Finish");
        play("wait 3");
        play.Picture("outdated-bench");
        PressAnything(play, seed, 400);
        // Just these two kinds of message fail the test; other errors are let pass.
        for (const std::string& error : play.Errors) {
            EXPECT_EQ(error.find("There is no "), std::string::npos) << error;
            EXPECT_EQ(error.find("\" failed to "), std::string::npos) << error;
        }
    }
}
