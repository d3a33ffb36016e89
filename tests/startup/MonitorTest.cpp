/*
 * Puts a computer together, adds it to the player's rooms and walks from the shelf to its running
 * system. This happens twice on one Device, in a wide and a narrower window: the first game
 * installs the system, the second has to find it there.
 */
#include "Play.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/ComputerBuilder.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using testing::ElementsAre;

namespace {

// Builds from one part of each kind and returns the ID of the computer. It needs a running game,
// which supplies both the catalogue and the ComputerManager that takes the result.
std::string Build() {
    const auto& db = Databases::ComputerItemsDb::Instance;
    ComputerSystem::ComputerBuilder builder(db);
    for (const char* id : {"CS-01", "MB-01", "CP-01", "RM-01", "GP-01", "ST-01", "CL-01", "PS-01"})
        builder.TryAutoAddItem((*db)[id]->CreateReference("shop"));
    EXPECT_TRUE(builder.Assemble());
    UserService::Managers().ComputerManager->AddPC(builder.Computer());
    return builder.Computer()->ID;
}

}

// A computer on the shelf is switched on, gets a system, and still has it the next evening, although the game was closed in the middle.
TEST(Monitor, IsReachedFromTheShelf) {
    const Device device;
    std::string id;
    for (const auto& [width, height] : {std::pair(2560, 1080), std::pair(1440, 1080)}) {
        Play play({.Width = width, .Height = height});
        const std::string name = "monitor-" + std::to_string(width);
        play("wait for Play");
        play("wait 1");
        play("tap Play");
        play("wait for City");
        play("wait 2");
        // An empty id marks the first evening. On the second nothing is built, so the Case that is
        // tapped comes from what was stored.
        const bool isFirst = id.empty();
        if (isFirst) id = Build();
        play("wait 1");
        play("tap Case");
        play("wait 1.5");
        play("tap PowerOn");
        play("wait 1");
        if (isFirst) {
            play("tap \"Moth\"");
            play("wait for Install");
            play("wait 0.5");
            play("tap Install");
        } else {
            // Start in place of Install shows that the system was kept; both ways have to arrive
            // at the same PR-011.
            play("tap Start");
        }
        play("wait for PR-011");
        play("wait 1.5");
        play.Picture(name);
        EXPECT_THAT(play.Errors, ElementsAre());
    }
}
