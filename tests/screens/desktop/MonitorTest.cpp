/*
 * Follows a computer from choosing a system through installing and booting to the desktop, and
 * back to the room. The session keeps purchases and changes to itself; they reach the wallet and
 * the stored computer when the monitor closes or the game quits. So the tests read Software()
 * while the monitor is open, and Coins() and GetComputerById() afterwards. The waits are measured
 * against the length of the animations.
 */
#include "screens/desktop/DesktopTest.h"

#include "screens/rooms/ActiveRoomHandler.h"

using namespace Wirecat;
using Core::Databases::ItemCategory;

namespace {

using MonitorTest = DesktopTest;

}

TEST_F(MonitorTest, HasASystemChosenInstalledAndStarted) {
    Open();
    Save("monitor-choose");
    TapText("\"Pigeon\"");
    Wait(0.5);
    Save("monitor-buy");
    // Tapping a system only asks; nothing is chosen before "Accept".
    EXPECT_EQ(Software().SoftwareID, "");
    Tap("Accept");
    Wait(4);
    Save("monitor-launch");
    EXPECT_EQ(Coins(), 2000);
    Tap("Install");
    Wait(5);
    Save("monitor-install");
    Wait(8);
    Save("monitor-finish");
    Tap("Finish");
    Wait(2);
    Save("monitor-boot");
    Wait(5);
    Save("monitor-desktop");
    ASSERT_TRUE(OSWorkspace::Instance);
    EXPECT_TRUE(Software().InstallInfo.IsInstalled);
    EXPECT_FALSE(World::SceneRoot()->GetComponentInChildren<Camera>()->IsEnabled()) << "nobody sees it";
    // The session has the system and PC doesn't, as it works on its own state.
    EXPECT_FALSE(PC->SoftwareInfo.InstallInfo.IsInstalled);

    Press("Escape");
    Wait(0.5);
    EXPECT_TRUE(IsClosed);
    EXPECT_FALSE(MonitorController::Instance);
    EXPECT_TRUE(World::SceneRoot()->GetComponentInChildren<Camera>()->IsEnabled()) << "one sees the room again";
    // The 450 for the system are paid only now: 2000 - 450 = 1550.
    EXPECT_EQ(Coins(), 1550);
    EXPECT_EQ(Computers().GetComputerById(PC->ID)->SoftwareInfo.SoftwareID, "OS-002");
}

TEST_F(MonitorTest, SaysWhatIsMissing) {
    PC->Items.Remove(PC->GetItemReference(ItemCategory::Drive)->ID);
    Open();
    Save("monitor-test");
    EXPECT_TRUE(Driver::Find("\"No drive. A system needs somewhere to live.\""));
    EXPECT_FALSE(Driver::Find("Start"));
    EXPECT_FALSE(Driver::Find("\"Pigeon\""));
    // Trying to start it all the same must neither bring up a desktop nor close the monitor.
    Tap("Power");
    Wait(5);
    EXPECT_FALSE(OSWorkspace::Instance);
    EXPECT_TRUE(MonitorController::Instance);
}

TEST_F(MonitorTest, KeepsWhatWasDoneWhenTheGameIsClosed) {
    Open();
    TapText("\"Koi\"");
    Wait(0.5);
    Tap("Accept");
    // Quits with the monitor still open and the system bought but not installed. Both the price,
    // 2000 - 1200 = 800, and the choice must be kept.
    Program->OnQuit();
    EXPECT_EQ(Coins(), 800);
    EXPECT_EQ(Computers().GetComputerById(PC->ID)->SoftwareInfo.SoftwareID, "OS-001");
}

TEST_F(MonitorTest, LetsEachSystemMoveInInItsOwnWay) {
    for (const char* name : {"Moth", "Koi"}) {
        Open();
        TapText('"' + std::string(name) + '"');
        Wait(0.5);
        // Not every system asks: Moth can be taken without a purchase.
        if (Driver::Find("Accept")) Tap("Accept");
        Wait(5);
        Tap("Install");
        Wait(2);
        Save("monitor-" + std::string(name));
        // No "Finish" is tapped here, unlike with Pigeon; these two go on to the desktop by
        // themselves.
        Wait(11.5);
        EXPECT_TRUE(OSWorkspace::Instance) << name;
        // Without this the next round would find a system and have none to choose.
        OSController::Instance->RemoveOS();
        Tap("Close");
        Wait(0.5);
    }
}

TEST_F(MonitorTest, StartsAnew) {
    Install("OS-001");
    Open();
    Save("monitor-ready");
    Start();
    Save("monitor-koi");
    Tap("Menu");
    Wait(0.6);
    Save("monitor-menu");
    // Closes the menu only; the desktop stays and the menu can be opened again.
    Press("Escape");
    Wait(0.6);
    EXPECT_FALSE(Driver::Find("RebootSystem"));
    Tap("Menu");
    Wait(0.6);
    Tap("RebootSystem");
    EXPECT_FALSE(OSWorkspace::Instance);
    // The desktop is gone at once and takes up to ten seconds to return, 3 for the logo and 7
    // more.
    Wait(3);
    Save("monitor-logo");
    Wait(7);
    EXPECT_TRUE(OSWorkspace::Instance);
}

TEST_F(MonitorTest, LetsNobodyWaitWhoPressesTheScreen) {
    constexpr const char* hint = "\"Press the screen to hurry it along.\"";
    Install("OS-001");
    Open();
    // A double press is meant for the key.
    for (const Vec2 start = Driver::Find("Start")->Transform.RootRect().Center(); const double pause : {0.1, 0.0})
        PressAt(start), Release(), Wait(pause);
    // Each press on the screen skips one stage, so the desktop is there after about 1.5 seconds
    // instead of the ten that Start() allows. The first check in each round shows that the double
    // press skipped nothing.
    for (const char* step : {"logo", "loading"}) {
        Wait(0.5);
        EXPECT_FALSE(OSWorkspace::Instance) << step;
        // The hint belongs to the logo only. One side is a std::string so that the text is
        // compared and not the pointers.
        EXPECT_EQ(Driver::Find(hint) != nullptr, step == std::string("logo"));
        UiTest::Tap(Driver::Find("Screen"));
        Wait(0.2);
    }
    EXPECT_TRUE(OSWorkspace::Instance);
    Tap("Reboot");
    Wait(2.2);
    EXPECT_TRUE(Driver::Find("Maker"));
    // The logo is back, but the player has hurried it before.
    EXPECT_FALSE(Driver::Find(hint)) << "they know it now";
}

// Power, Leave and a system that is paid: whatever the player does in between, they can choose.
TEST_F(MonitorTest, HasASystemChosenAfterTheBios) {
    Open();
    TapText("\"Koi\"");
    Wait(0.5);
    Tap("Accept");
    Wait(4);
    // "Leave" is no key here but stands for Escape. Both ways have to lead back to the choice,
    // since there is no installed system to start.
    for (const char* way : {"Power", "Leave"}) {
        Tap("Bios");
        Wait(4);
        Save("monitor-bios-without-system");
        way == std::string("Power") ? Tap(way) : Press("Escape");
        Wait(0.3);
        EXPECT_FALSE(Driver::Find("ProcessorTab")) << way;
        TapText("\"Moth\"");
        Wait(5);
        EXPECT_TRUE(Driver::Find("Install")) << way;
        EXPECT_TRUE(Driver::Find("\"Paid\"")) << way;
    }
}

TEST_F(MonitorTest, MayHaveItsKeysInAHeap) {
    Install("OS-000", {"PR-008", "PR-009", "PR-002", "GM-001", "GM-003"});
    Open();
    Start();
    Save("monitor-moth");
    EXPECT_FALSE(Driver::Find("RebootSystem"));
    const auto placeOf = [](const char* key) { return World::SceneRoot()->Find(key)->Transform.Position().X; };
    Tap("More");
    // They are on their way.
    Tap("More");
    Wait(0.6);
    Save("monitor-moth-keys");
    EXPECT_EQ(placeOf("RebootSystem"), 100);
    EXPECT_EQ(placeOf("RemoveSystem"), 200);
    EXPECT_EQ(placeOf("More"), 270);
    Tap("More");
    Wait(0.6);
    EXPECT_FALSE(Driver::Find("RebootSystem"));
    EXPECT_EQ(placeOf("More"), 100);
}

TEST_F(MonitorTest, StandsInTheRoomOfThePlayer) {
    // Set before Open(), as the casing is chosen by the room the player is in. It is static and
    // would carry over to other tests, so it is put back at the end.
    ActiveRoomHandler::Room = Room::Office;
    Install("OS-000");
    Open();
    Save("monitor-office");
    EXPECT_EQ(Driver::Find("Casing")->GetComponent<Image>()->Sprite(), "monitor-office");
    ActiveRoomHandler::Room = Room::Attic;
}

TEST_F(MonitorTest, HasRoomForSomeWindowsOnly) {
    for (const auto& [system, most] : {std::pair("OS-002", 3), std::pair("OS-001", 4)}) {
        Install(system);
        Open();
        Start();
        const char* programs[] = {"PR-007", "PR-011", "PR-012", "PR-013", "PR-014"};
        // With OS-002 the first three open and the last two are refused; with OS-001 only the
        // fifth is. None is closed in between.
        for (int i = 0; i < 5; ++i) EXPECT_EQ(OSWorkspace::Instance->TryOpenProgram(programs[i]) != nullptr, i < most) << system << i;
        // There is always room for a game, but only for one.
        EXPECT_TRUE(OSWorkspace::Instance->TryOpenProgram("GM-010"));
        EXPECT_FALSE(OSWorkspace::Instance->TryOpenProgram("GM-001"));
        Wait(1);
        Save("monitor-windows-" + std::string(system));
        // Closes the computer, so the next system can be installed and opened.
        Tap("Power");
        Wait(0.5);
    }
}
