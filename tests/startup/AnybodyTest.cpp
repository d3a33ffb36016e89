#include "Play.h"

#include "engine/ui/Control.h"
#include "engine/values/Random.h"
#include "screens/tutorial/TutorialOverlay.h"

using namespace Wirecat;

namespace {

std::vector<Control*> KeysWithinReach() {
    std::vector<Control*> keys;
    for (Control* key : World::SceneRoot()->GetComponentsInChildren<Control>()) {
        if (key->IsActive() && key->IsInteractable() && TutorialOverlay::IsWithinReach(*key->Object())) keys.push_back(key);
    }
    return keys;
}

}

// Somebody presses whatever they see, with money and without, with the tutorial and without, now and then a day later.
TEST(Anybody, MayPressWhateverTheySee) {
    // How many presses may go by at most on a screen that has nothing but one key.
    constexpr int MostAlone = 80;
    for (const int seed : {1, 2, 3, 4}) {
        SCOPED_TRACE(seed);
        const Device device;
        Play play({}, seed % 2 == 0);
        TutorialService::IsOn = seed % 2 == 0;
        play("wait for Play");
        play("wait 1");
        play("tap Play");
        play("wait 5");
        if (seed > 2) play.Earn(20'000);
        Random random(static_cast<std::uint32_t>(seed));
        PointerInput& pointer = *PointerInput::Instance;
        for (int step = 0, alone = 0; step < 400; ++step) {
            const std::vector<Control*> keys = KeysWithinReach();
            alone = keys.size() > 1 ? 0 : alone + 1;
            ASSERT_LT(alone, MostAlone) << "Nothing leads on from here";
            const int mood = random.Int(0, 100);
            if (mood < 6) {
                play("key Escape");
            } else if (mood < 8) {
                play("key Return");
            } else if (mood < 9) {
                Clock::Advance(random.Int(1, 30) * 3600.0);
            } else if (!keys.empty()) {
                const GameObject& key = *random.Pick(keys)->Object();
                if (key.Name == "Quit") continue;
                pointer.Move(key.Transform.RootRect().Center());
                pointer.Press();
                play("wait 0.02");
                pointer.Release();
            }
            play("wait " + std::to_string(random.Int(1, 8) * 0.15));
        }
        for (const std::string& error : play.Errors) EXPECT_EQ(error.find("There is no "), std::string::npos) << error;
    }
}
