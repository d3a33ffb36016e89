/*
 * Taps through the BIOS pages and compares what they show with the settings the session's computer
 * really has. Enter() installs a system, opens the monitor and goes to the BIOS; Step() presses an
 * arrow in one line, and Saved() reads the computer behind the page. Steps stay on the page until
 * "Save" is tapped.
 */
#include "screens/desktop/DesktopTest.h"

using namespace Wirecat;

namespace {

struct BiosTest : DesktopTest {
    void Enter() {
        Install("OS-002");
        Open();
        Tap("Bios");
        Wait(4);
    }
    // The arrow of a line, by its place on the page.
    void Step(std::size_t line, const char* arrow) {
        UiTest::Tap(World::SceneRoot()->Find("Lines")->Children()[line]->Find(arrow));
        Frames(2);
    }
    static const Core::ComputerSystem::Bios::BiosInfo& Saved() { return MonitorController::Instance->Session()->Computer()->BiosInfo; }
};

}

TEST_F(BiosTest, KeepsOnlyWhatIsSaved) {
    Enter();
    Save("bios-system");
    Tap("ProcessorTab");
    // This is a copy. Saved() refers to the live settings, which change below.
    const auto stock = Saved().CpuOverclock.Frequency;
    Step(0, "Right");
    Step(1, "Right");
    Save("bios-processor");
    EXPECT_EQ(Saved().CpuOverclock.Frequency, stock);
    // Drops the first two steps. If they remained, the save below would give 200 MHz and 0.03
    // instead of 100 MHz and 0.02.
    Tap("Undo");
    Step(0, "Right");
    Step(1, "Right");
    Step(1, "Right");
    Tap("Save");
    EXPECT_EQ(Saved().CpuOverclock.Frequency.Hertz, stock.Hertz + 100'000'000);
    EXPECT_EQ(Saved().CpuOverclock.Volatage(), 0.02f);
    // Unlike the arrows, this takes effect without "Save".
    Tap("Reset");
    EXPECT_EQ(Saved().CpuOverclock.Frequency, stock);
    Press("Escape");
    Wait(0.2);
    EXPECT_TRUE(Driver::Find("Start"));
}

TEST_F(BiosTest, GivesAllModulesTheSame) {
    Enter();
    Tap("MemoryTab");
    Step(0, "Right");
    Step(2, "Right");
    Step(3, "Right");
    Save("bios-memory");
    Tap("Save");
    const auto& modules = Saved().RamsOverclock;
    // The loop below would pass on an empty map, so the count comes first.
    ASSERT_EQ(modules.Count(), 2);
    for (const auto& [id, info] : modules) {
        EXPECT_EQ(info.Frequency, modules.begin()->second.Frequency);
        EXPECT_EQ(info.Volatage(), 0.01f);
    }
    Tap("CardsTab");
    Save("bios-cards");
}

TEST_F(BiosTest, EndsWhatRunsOnTheComputer) {
    Install("OS-002");
    Open();
    Start();
    ASSERT_TRUE(OSWorkspace::Instance);
    Tap("Bios");
    Wait(4);
    EXPECT_FALSE(OSWorkspace::Instance);
    // In the BIOS this key starts the installed system again, with no tap on "Start".
    Tap("Power");
    Wait(9);
    EXPECT_TRUE(OSWorkspace::Instance);
}

// It only shows: what is tried out there changes nothing.
TEST_F(BiosTest, LiesOnAnOlderOne) {
    Enter();
    const auto stock = Saved().CpuOverclock.Frequency;
    Tap("Cat");
    Wait(0.2);
    Save("bios-old");
    Tap("More");
    EXPECT_EQ(Saved().CpuOverclock.Frequency, stock);
    Tap("OldMemory");
    Save("bios-old-memory");
    // Two modules, a page for each.
    Tap("Next");
    Wait(0.1);
    Save("bios-old-next");
    EXPECT_TRUE(Driver::Find("Previous"));
    // One Escape leads back to the newer BIOS, not out of it.
    Press("Escape");
    Wait(0.2);
    EXPECT_TRUE(Driver::Find("ProcessorTab"));
}
