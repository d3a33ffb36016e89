/*
 * Uses the programs on the desktop as a player would: buying, scanning, cleaning, testing parts,
 * playing, changing wallpapers and reading floppies. Begin() installs OS-002 with the given
 * programs and waits for the desktop; a test then taps program IDs and keys, and reads the result
 * from Software(). Prices are taken from the session's wallet and reach the player's when the
 * monitor closes. Many waits are tied to how long a job takes, so changing a duration in a program
 * may need a change here.
 */
#include "screens/desktop/DesktopTest.h"

#include "Core/Computer/StressTestUtility.h"
#include "Core/Software/SoftwareBuilder.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Story/EncryptedStoryManager.h"
#include "Core/Story/Floppies.h"
#include "engine/ui/ScrollView.h"
#include "screens/desktop/Antivirus.h"
#include "screens/desktop/AppManager.h"
#include "screens/desktop/OSDatabase.h"
#include "screens/desktop/StreamVideo.h"

using namespace Wirecat;
using namespace Wirecat::Core::ComputerSystem::Software;
using Core::Databases::ItemCategory;

namespace {

struct ProgramsTest : DesktopTest {
    void Begin(std::initializer_list<const char*> programs = {}) {
        Install("OS-002", programs);
        Open();
        Start();
        ASSERT_TRUE(OSWorkspace::Instance);
    }
};

}

TEST_F(ProgramsTest, AreBoughtAndInstalled) {
    Begin();
    Tap("PR-011");
    Wait(0.5);
    Save("desktop-store");
    // The store shows the price as a text, and the tap goes to it. The program that costs 500
    // turns out to be PR-004.
    TapText("\"500\"");
    Wait(0.5);
    Save("desktop-buy");
    Tap("Accept");
    Wait(1);
    Save("desktop-installing");
    Wait(3);
    EXPECT_TRUE(Software().GetApp("PR-004")->InstallInfo.IsInstalled);
    EXPECT_TRUE(Driver::Find("PR-004"));
    Save("desktop-installed");
    // Installed, yet still 2000: the player's own wallet pays when "Power" closes the monitor.
    EXPECT_EQ(Coins(), 2000);
    Tap("Power");
    Wait(0.5);
    EXPECT_EQ(Coins(), 1500);
}

TEST_F(ProgramsTest, CatchViruses) {
    int cleared = 0;
    // The event is static and the handler refers to a local counter, so it has to be cleared
    // before the test returns. Clear() takes away the handlers of others too.
    SoftwareBuilder::OnVirusesCleared.Add([&] { ++cleared; });
    Begin({"PR-004"});
    Tap("PR-004");
    // It came when the window was open already.
    Software().Viruses.Add(std::make_shared<Viruses::OSReaper>());
    Wait(1);
    Save("desktop-reaper");
    Tap("Act");
    Wait(3);
    Save("desktop-scan");
    Wait(2.5);
    Save("desktop-found");
    // The first "Act" scans, this one removes what was found. The virus is still there after one
    // second and gone after four.
    Tap("Act");
    Wait(1);
    EXPECT_TRUE(Software().HaveViruses());
    Wait(3);
    EXPECT_FALSE(Software().HaveViruses());
    EXPECT_EQ(cleared, 1);
    // About 10.5 seconds have passed since the reaper came, which is less than it needs to remove
    // the system.
    EXPECT_EQ(Software().SoftwareID, "OS-002");
    Save("desktop-caught");
    SoftwareBuilder::OnVirusesCleared.Clear();
}

TEST_F(ProgramsTest, AreWarnedOfAVirusThatIsThereAlready) {
    User->Statistics->OneTimeProperties.AddProperty("has_caught_viruses");
    // Put on PC before the monitor opens, so the session begins with it.
    PC->SoftwareInfo.Viruses.Add(std::make_shared<Viruses::OSReaper>());
    Install("OS-002", {"PR-004"});
    Open();
    // Not Start(), which waits ten seconds: the warning is looked for after nine.
    Tap("Start");
    Wait(9);
    Save("desktop-reaper-at-home");
    EXPECT_TRUE(Driver::Find("\"A reaper is here\""));
    EXPECT_TRUE(Driver::Find("Threat"));
}

TEST_F(ProgramsTest, AreSoldWhereAWarningLeads) {
    Begin();
    // The name may also stand on the warning card or elsewhere, so it counts only inside an
    // AppOverview.
    const auto isInStore = [](const char* program) {
        const GameObject* name = Driver::Find('"' + std::string(program) + '"');
        return name && name->GetComponentInParents<AppOverview>();
    };
    // The program to be sold is handed to the warning here; below, a virus causes a warning by
    // itself and the open store has to move on to another program.
    OSWorkspace::Instance->ShowOsWarning("OS_MENU/low_disk_space_header", "OS_MENU/low_disk_space_description", "PR-009", false, 3);
    Wait(1);
    Tap("WarningCard");
    Wait(1);
    Save("desktop-warned");
    EXPECT_TRUE(isInStore("Wobble Test"));
    // The store is open already.
    Software().Viruses.Add(std::make_shared<Viruses::DriversRemover>());
    Wait(1);
    Tap("WarningCard");
    Wait(1);
    EXPECT_TRUE(isInStore("Mousetrap"));
}

TEST_F(ProgramsTest, LoseTheirHomeWithTheSystem) {
    Begin({"PR-004"});
    Tap("PR-004");
    Software().Viruses.Add(std::make_shared<Viruses::OSReaper>());
    // The reaper needs more than 14 seconds. After 13 + 0.6 + 0.5 the question is still open, and
    // within the 3 that follow the system goes and has to take the question along.
    Wait(13);
    Tap("Menu");
    Wait(0.6);
    Tap("RemoveSystem");
    Wait(0.5);
    EXPECT_TRUE(Driver::Find("Accept"));
    Wait(3);
    Save("desktop-reaped");
    EXPECT_FALSE(OSWorkspace::Instance);
    EXPECT_FALSE(Driver::Find("Accept")) << "there is nothing left to be asked about";
    EXPECT_TRUE(Driver::Find("\"Pigeon\""));
    Press("Escape");
    Wait(0.5);
    EXPECT_TRUE(IsClosed);
    EXPECT_EQ(Computers().GetComputerById(PC->ID)->SoftwareInfo.SoftwareID, "");
}

TEST_F(ProgramsTest, LookAfterTheComputer) {
    Begin({"PR-003", "PR-005", "PR-006"});
    // The shift gives bytes, 300 and 500 GiB. Without ULL the number would overflow an int.
    Software().Cache.AddCache("GM-001", MemorySize{300ULL << 30});
    Software().Cache.AddCache("virus", MemorySize{500ULL << 30});
    Tap("DriveText");
    Save("desktop-drives");
    Wait(0.6);
    // The second tap puts the list of drives away again, before the programs are tapped.
    Tap("DriveText");
    Tap("PR-006");
    Wait(0.3);
    Tap("Act");
    Wait(4.5);
    Save("desktop-diagnostic");
    Press("Escape");
    Wait(0.3);
    Tap("PR-005");
    Wait(0.3);
    // The first "Act" of the cleaner looks for waste and the second clears it, so the cache is
    // checked only after both.
    Tap("Act");
    Wait(9.5);
    Save("desktop-cleaner");
    Tap("Act");
    Wait(8.5);
    EXPECT_FALSE(Software().Cache.HaveCache());
    Press("Escape");
    Wait(0.3);
    Tap("PR-003");
    Wait(0.3);
    Tap("Act");
    Wait(1);
    Save("desktop-drivers");
    // Together with the second before it, 18 seconds for the drivers.
    Wait(17);
    EXPECT_TRUE(Software().HaveDrivers());
}

TEST_F(ProgramsTest, PlayGames) {
    Begin();
    Tap("PR-007");
    Wait(1);
    Save("desktop-games");
    Tap("GM-002");
    Wait(0.3);
    Save("desktop-hub");
    Tap("Buy");
    Wait(0.5);
    Tap("Accept");
    Wait(0.5);
    Tap("Install");
    Wait(1);
    Save("desktop-hub-installing");
    // Whoever leaves the page calls it off.
    Press("Escape");
    // As long as the complete installation below takes, so a game not installed by now was really
    // called off.
    Wait(4);
    EXPECT_FALSE(Software().GetApp("GM-002")->InstallInfo.IsInstalled);
    Tap("GM-002");
    Wait(0.3);
    // No purchase this time: calling off the installation doesn't lose what was bought.
    Tap("Install");
    Wait(4);
    Save("desktop-hub-installed");
    EXPECT_TRUE(Software().GetApp("GM-002")->InstallInfo.IsInstalled);
    // One for the page of the game and one for the window around it.
    Press("Escape");
    Press("Escape");
    Wait(0.3);
    Tap("GM-002");
    Wait(0.3);
    Save("desktop-game");
    Tap("Play");
    Wait(6);
    Save("desktop-playing");
    EXPECT_TRUE(Driver::Find("Frames"));
    // A round ends by itself: 6 + 92 = 98 seconds after "Play" the key is back.
    Wait(92);
    EXPECT_TRUE(Driver::Find("Play"));
}

TEST_F(ProgramsTest, ShowEachGameMoving) {
    Begin();
    for (const auto& game : Core::Databases::SoftwareDb::Instance->Games) {
        Software().InstallApp(game->ID);
        ASSERT_TRUE(OSWorkspace::Instance->TryOpenProgram(game->ID)) << game->ID;
        Wait(0.3);
        Tap("Play");
        Wait(5.4);
        Save("game-" + OSDatabase::GetClip(game->ID));
        // A clip that stands still has a pace of 0. The game has to be closed afterwards, as a
        // system has room for only one.
        EXPECT_GT(Driver::Find("Video")->GetComponent<StreamVideo>()->Pace(), 0) << game->ID;
        Press("Escape");
        Wait(0.3);
    }
}

TEST_F(ProgramsTest, PutUpWithAComputerWithoutACard) {
    PC->Items.Remove(PC->GetItemReference(ItemCategory::GPU)->ID);
    // The fixture set the BIOS up while the card was still in, so it is derived again from the
    // remaining parts.
    PC->BiosInfo.Reset(*PC, *Core::Databases::ComputerItemsDb::Instance);
    Begin({"PR-008", "PR-009"});
    Tap("PR-009");
    Wait(0.3);
    Save("weak-wobble");
    // Testing the card is out of the question, but the benchmark and a game below must still run
    // without one.
    EXPECT_FALSE(OSWorkspace::Instance->Object()->Find("TestCard")->GetComponent<Button>()->IsInteractable());
    Press("Escape");
    Wait(0.3);
    Tap("PR-008");
    Wait(0.3);
    Tap("High");
    Wait(16);
    Save("weak-tea");
    Press("Escape");
    Wait(0.3);
    Tap("GM-010");
    Wait(0.3);
    Tap("Play");
    Wait(6);
    Save("weak-game");
    EXPECT_TRUE(Driver::Find("Frames"));
}

TEST_F(ProgramsTest, EndAGameThatIsTooHot) {
    auto& clock = PC->BiosInfo.CpuOverclock;
    // Set on PC before Begin(), because the session takes its settings when the monitor opens: 900
    // MHz more and a voltage of 0.05.
    clock.Frequency = {clock.Frequency.Hertz + 900'000'000};
    clock.SetVoltage(0.05f);
    Begin();
    Software().InstallApp("GM-011");
    OSWorkspace::Instance->TryOpenProgram("GM-011");
    Wait(0.3);
    Tap("Play");
    Wait(8);
    Save("hot-soon");
    // After 18 seconds at the latest the game must have been ended by the heat, long before the 98
    // that PlayGames allows for a round.
    Wait(10);
    Save("hot");
    Tap("GoOn");
    Wait(0.3);
    EXPECT_TRUE(Driver::Find("Play"));
}

TEST_F(ProgramsTest, AllOpenAndDoSomething) {
    // These have to be installed first. Others, such as PR-007 and PR-011, come with the system,
    // as tests with a plain Begin() tap them too.
    Begin({"PR-001", "PR-002", "PR-003", "PR-004", "PR-005", "PR-006", "PR-008", "PR-009"});
    for (const OSDatabase::App& app : OSDatabase::Apps) {
        const std::string id(app.ID);
        Tap(id.c_str());
        Wait(0.4);
        Save("program-" + id);
        EXPECT_TRUE(Driver::Find("TitleText")) << id;
        Press("Escape");
        Wait(0.3);
        // No window may stay behind, or the next check for a title would pass because of it.
        EXPECT_FALSE(Driver::Find("TitleText")) << id;
    }
}

TEST_F(ProgramsTest, TakeWhatIsInThemAlong) {
    Begin({"PR-001"});
    // Any key will do; it stands for something the program keeps for itself.
    Software().GetApp("PR-001")->AdditionalData["letters"] = true;
    OSWorkspace::Instance->RemoveAppFromOS("PR-001");
    // The entry outlives the removal and is only marked, so GetApp() still gives something to look
    // at.
    EXPECT_FALSE(Software().GetApp("PR-001")->InstallInfo.IsInstalled);
    EXPECT_FALSE(Software().GetApp("PR-001")->AdditionalData.Contains("letters"));
}

TEST_F(ProgramsTest, TestTheParts) {
    using enum StressTestUtility::Result;
    Begin({"PR-008", "PR-009"});
    Tap("PR-009");
    Wait(0.3);
    Tap("TestCard");
    Wait(0.2);
    Save("program-wobble");
    Tap("Act");
    Wait(3);
    Save("program-wobbling");
    // Going back gives it up.
    Press("Escape");
    // With the three seconds before, this makes 11, the time a whole test is given below. A test
    // that went on unseen would have left its result by now.
    Wait(8);
    EXPECT_FALSE(StressTestUtility::GetTestResult(Software(), gpu_test_result));
    Tap("TestCard");
    Tap("Act");
    Wait(11);
    Save("program-wobbled");
    EXPECT_TRUE(StressTestUtility::GetTestResult(Software(), gpu_test_result));
    // Each part has its own result; testing the card must not vouch for the processor.
    EXPECT_FALSE(StressTestUtility::GetTestResult(Software(), cpu_test_result));
    Tap("Done");
    Wait(0.3);
    Tap("PR-008");
    Wait(0.3);
    Tap("Medium");
    Wait(4);
    Save("program-teapot");
    Wait(12);
    Save("program-tea");
    EXPECT_TRUE(Driver::Find("Score"));
}

TEST_F(ProgramsTest, HangUpWallpapers) {
    Begin({"PR-002"});
    // The wallet of the session, where prices are taken at once. Coins() would still show the old
    // sum.
    auto& wallet = MonitorController::Instance->Session()->Wallet();
    wallet.HARD.SetValue(10);
    Tap("PR-002");
    Wait(0.4);
    Tap("arcade-hall");
    Wait(0.4);
    Save("desktop-wallpaper-near");
    Tap("Buy");
    Wait(0.5);
    Tap("Accept");
    Wait(0.3);
    EXPECT_EQ(wallet.SOFT.Value(), 1750);
    // Buying for 250 doesn't hang it up yet; that takes "Select".
    EXPECT_EQ(Software().Desktop.Wallpaper(), "");
    Tap("Select");
    EXPECT_EQ(Software().Desktop.Wallpaper(), "arcade-hall");
    Press("Escape");
    Tap("MovingTab");
    Wait(1);
    Save("desktop-wallpapers-moving");
    Tap("pond");
    Tap("Buy");
    Wait(0.5);
    Tap("Accept");
    Wait(0.3);
    Tap("Select");
    // The moving ones cost hard currency: 10 - 4 = 6.
    EXPECT_EQ(wallet.HARD.Value(), 6);
    Press("Escape");
    Press("Escape");
    Wait(0.5);
    Save("desktop-wallpaper");
}

TEST_F(ProgramsTest, HangUpForNothingWhatCameWithTheSystem) {
    Install("OS-000", {"PR-002"});
    // Another wallpaper hangs there first, so that choosing the one from the system makes a
    // visible difference.
    PC->SoftwareInfo.Desktop.BuyWallpaper("arcade-hall");
    PC->SoftwareInfo.Desktop.SetWallpaper("arcade-hall");
    Open();
    Start();
    Tap("PR-002");
    Wait(0.4);
    Tap("os-lamp");
    Wait(0.4);
    EXPECT_FALSE(Driver::Find("Buy"));
    Tap("Select");
    EXPECT_EQ(Software().Desktop.Wallpaper(), "os-lamp");
}

TEST_F(ProgramsTest, AreNotSoldWhereThereIsNoRoom) {
    Begin();
    // The waste of a virus, 2 TiB, leaves no room on the drive.
    Software().Cache.AddCache("virus", MemorySize{2ULL << 40});
    for (const auto& [shop, title] : {std::pair("PR-011", "600"), std::pair("PR-007", "GM-002")}) {
        Tap(shop);
        Wait(0.5);
        // A game is an object named by its ID, with a page where "Buy" is tapped. In the store
        // "600" is only a text, so no object is found and the price itself is tapped.
        if (Driver::Find(title))
            Tap(title), Wait(0.3), Tap("Buy");
        else
            TapText('"' + std::string(title) + '"');
        Wait(0.5);
        EXPECT_FALSE(Driver::Find("Accept")) << shop;
        EXPECT_TRUE(Driver::Find("\"The drive is full\"")) << shop;
        Press("Escape");
        Press("Escape");
        // Gives the message time to go, or the second shop would pass with the message of the
        // first.
        Wait(3);
    }
}

TEST_F(ProgramsTest, ComeWhetherOrNotSomebodyElseLeaves) {
    Begin();
    Tap("PR-011");
    Wait(0.5);
    TapText("\"500\"");
    Wait(0.5);
    Tap("Accept");
    Wait(0.3);
    // It has the same program, and leaves while that is on its way.
    OSWorkspace::Instance->TryOpenProgram("PR-012");
    Wait(0.3);
    Press("Escape");
    Wait(0.3);
    // About 0.9 seconds after "Accept" the installation must still be running, although the window
    // opened last has closed.
    EXPECT_TRUE(OSWorkspace::Instance->IsInstalling("PR-004"));
    Wait(3);
    EXPECT_TRUE(Software().GetApp("PR-004")->InstallInfo.IsInstalled);
}

TEST_F(ProgramsTest, SwapGamesForNothing) {
    Begin();
    Tap("PR-012");
    Wait(0.4);
    UiTest::Tap(OSWorkspace::Instance->Object()->Find("List")->Children().front()->Find("Install"));
    Wait(6);
    // Read from the session, as a price would not yet show in Coins().
    EXPECT_EQ(MonitorController::Instance->Session()->Wallet().SOFT.Value(), 2000);
    const auto& apps = Software().Apps;
    // What was swapped is installed without being purchased, and that is how it is told apart.
    EXPECT_TRUE(std::ranges::any_of(apps, [](const AppInfo& app) { return app.InstallInfo.IsInstalled && !app.InstallInfo.IsPurchased; }));
}

TEST_F(ProgramsTest, ReadFloppies) {
    auto& story = *Core::UserService::Managers().EncryptedStoryManager;
    // Added before the monitor opens. The irregular ending belongs to the Id and must be written
    // just so.
    story.AddFloppy("floppy-6rd");
    story.AddFloppy("floppy-1st");
    Begin();
    Tap("PR-01A");
    Wait(0.4);
    Save("desktop-decoder-empty");
    Tap("floppy-6rd");
    Save("desktop-decoder");
    // It has too much to say for this computer.
    Tap("Act");
    // As long as the first floppy gets below, 1 + 5 seconds, so too little time can't be the
    // reason.
    Wait(6);
    EXPECT_FALSE(story.IsFloppyDecoded("floppy-6rd"));
    Tap("floppy-1st");
    Tap("Act");
    Wait(1);
    // The other one can't take its place now.
    Tap("floppy-6rd");
    Wait(5);
    EXPECT_TRUE(story.IsFloppyDecoded("floppy-1st"));
    EXPECT_FALSE(story.IsFloppyDecoded("floppy-6rd"));
    Save("desktop-floppy");
    // Two steps back to the desktop, where the archive can be tapped.
    Press("Escape");
    Press("Escape");
    Wait(0.3);
    Tap("PR-01B");
    Wait(0.4);
    Save("desktop-archive");
    TapText("\"Six rows of keys\"");
    Wait(0.2);
    EXPECT_TRUE(Driver::Find("PaperText"));
}

// Also the longest ones, on both sides, in each language.
TEST_F(ProgramsTest, ShowFloppiesToTheirLastLine) {
    auto& story = *Core::UserService::Managers().EncryptedStoryManager;
    for (const auto& floppy : Core::Story::Floppy::All()) {
        story.AddFloppy(std::string(floppy.Id));
        // Decoded directly, as the computer of this test could not manage all of them.
        story.SetFloppyDecrypted(std::string(floppy.Id));
    }
    Begin();
    for (const char* language : {"en", "de"}) {
        // Before the archive opens, so its texts are made in this language.
        Speak(language);
        Tap("PR-01B");
        Wait(0.4);
        for (std::size_t i = 0; i < Core::Story::Floppy::All().size(); ++i) {
            // Presses the button itself, so the row needn't be scrolled into view.
            OSWorkspace::Instance->Object()->Find("List")->Children()[i]->GetComponent<Button>()->Press();
            Frames(2);
            const std::string name = "floppy-" + std::string(language) + "-" + std::to_string(i + 1);
            auto* reading = Driver::Find("Reading")->GetComponent<ScrollView>();
            for (const bool isBack : {false, true}) {
                GameObject* turn = Driver::Find("Turn");
                // No key to turn the paper means it has one side only.
                if (isBack && !turn) break;
                if (isBack) Tap("Turn");
                // Each side has to begin at the top, also after the front was scrolled to its end.
                EXPECT_EQ(reading->Offset().Y, 0) << name;
                // Scrolls as far as it goes. The end of the text must then lie within the view, or
                // its last line could never be read.
                reading->SetOffset(reading->Range());
                Frames(2);
                Save(name + (isBack ? "-back" : ""));
                const Rect text = Driver::Find("PaperText")->Transform.RootRect(), seen = reading->Object()->Transform.RootRect();
                EXPECT_LE(text.Bottom(), seen.Bottom()) << name;
                // Y grows downwards: the view has to end above the key, which would cover the last
                // lines otherwise.
                if (turn) EXPECT_LE(seen.Bottom(), turn->Transform.RootRect().Y) << name;
            }
            Press("Escape");
        }
        Press("Escape");
        Wait(0.3);
    }
}
