/*
 * Drives a running game through an emptied parts drawer and follows the four ways out of it. Each
 * key has to close the drawer, open its own window and refuse a second press. Closing that window
 * has to lead back to the main screen with no error recorded.
 */
#include "Play.h"

#include "Core/Inventory/Inventory.h"
#include "screens/inventory/InventoryController.h"
#include "screens/store/IAPStoreController.h"

using testing::ElementsAre;
using testing::HasSubstr;

using namespace Wirecat;
using Core::UserSystem::User;

TEST(Drawer, AnEmptyPageLeadsToWherePartsComeFrom) {
    const Device device;
    Play play;
    play("wait for Play");
    play("tap Play");
    play("wait for Coins");
    play("wait 1");
    // Without computer items the drawer has nothing to list, so NoParts and the four keys appear
    // in their place.
    User::Instance->Change([](User& user) { user.Inventory->ComputerItems.Clear(); });
    const std::pair<const char*, const char*> ways[] = {
        {"Orders", "OrdersPanel"}, {"Pipes", "FlowGamePanel"}, {"Chests", "BoxesPage"}, {"Store", "CoinsPage"}};
    for (const auto& [key, window] : ways) {
        play("tap Parts");
        play("wait for NoParts");
        play("wait 0.6");
        // Looked up before the tap, because the page may take its button along when it closes; an
        // empty Ref then counts as not working.
        const Engine::Ref<Engine::Button> pressed = Engine::Driver::Find(key)->GetComponent<Engine::Button>();
        play("tap " + std::string(key));
        EXPECT_FALSE(pressed && pressed->IsWorking()) << "a second press opens nothing more";
        play("wait for " + std::string(window));
        play("wait 1.5");
        play.Picture("drawer-to-" + std::string(key));
        EXPECT_FALSE(InventoryController::Instance) << key;
        play("tap Close");
        play("wait 1.5");
        EXPECT_FALSE(IAPStoreController::Instance) << key;
    }
    EXPECT_THAT(play("tree"), HasSubstr("Coins"));
    EXPECT_THAT(play.Errors, ElementsAre());
}
