/*
 * Presses random keys on a monitor in six rounds of up to 250 steps, and fails if an error is
 * logged or the monitor goes away by itself. Each round installs a system with all known programs,
 * starts it, and then at each step presses Escape, adds a virus or taps one of the keys within
 * reach. The seed decides the choices, so a failing round can be repeated. Errors are gathered by
 * a log sink and reported at the end.
 */
#include "screens/desktop/DesktopTest.h"

#include "engine/ui/Control.h"
#include "engine/values/Log.h"
#include "engine/values/Random.h"
#include "screens/desktop/OSDatabase.h"
#include "screens/tutorial/TutorialOverlay.h"

using namespace Wirecat;

// Somebody presses whatever they see on a computer that has everything, with a virus now and then.
TEST_F(DesktopTest, AnybodyMayPressWhateverTheySee) {
    std::vector<std::string> errors;
    // The sink writes into a local vector, so it has to be removed before the test returns.
    const int sink = Log::AddSink([&](LogKind kind, std::string_view text) {
        // There is no backend to save to.
        if (kind == LogKind::Error && text.find("quelvo-api") == std::string_view::npos) errors.emplace_back(text);
    });
    User->Wallet->SOFT.SetValue(50'000);
    for (int seed = 1; seed <= 6; ++seed) {
        SCOPED_TRACE(seed);
        Random random(static_cast<std::uint32_t>(seed));
        // The seeds 1, 2 and 3 give OS-002, OS-000 and OS-001, then it begins again, so each
        // system has two rounds.
        Install(seed % 3 == 0 ? "OS-001" : seed % 3 == 1 ? "OS-002" : "OS-000");
        for (const auto& app : OSDatabase::Apps) PC->SoftwareInfo.InstallApp(std::string(app.ID));
        Open();
        Start();
        for (int step = 0; step < 250 && MonitorController::Instance; ++step) {
            // Gathered anew at each step, because the last press may have removed or covered keys.
            std::vector<Control*> keys;
            for (Control* key : World::SceneRoot()->GetComponentsInChildren<Control>()) {
                const GameObject& object = *key->Object();
                // Leaving is too easy, and the BIOS has few other keys.
                const bool leaves = object.Name == "SwitchOff" || (object.Parent()->Parent()->Name == "Desk" && object.Name != "Reboot");
                if (!leaves && key->IsWorking() && TutorialOverlay::IsWithinReach(object)) keys.push_back(key);
            }
            const int mood = random.Int(0, 100);
            // Escape is pressed only while a window with a title is open, since on the bare
            // desktop it would leave the computer. Without such a window a mood below 4 falls
            // through to the virus.
            if (mood < 4 && Driver::Find("TitleText"))
                Press("Escape");
            else if (mood < 6)
                Core::ComputerSystem::Software::VirusesGenerationFactory::TryAddVirus(Software(), 1);
            else if (!keys.empty())
                UiTest::Tap(random.Pick(keys)->Object());
            Wait(random.Int(1, 10) * 0.2);
        }
        EXPECT_TRUE(MonitorController::Instance);
        if (MonitorController* monitor = MonitorController::Instance.Get()) monitor->Close();
        Wait(0.5);
        EXPECT_FALSE(MonitorController::Instance);
        // The session doesn't work on PC itself, so the computer as it was saved is fetched by its
        // ID before the next round installs on it.
        PC = Computers().GetComputerById(PC->ID);
    }
    Log::RemoveSink(sink);
    for (const std::string& error : errors) ADD_FAILURE() << error;
}
