#pragma once

#include "Play.h"

#include "engine/app/PointerInput.h"
#include "engine/ui/Control.h"
#include "engine/values/Random.h"
#include "screens/tutorial/TutorialOverlay.h"

// Presses whatever can be seen, so many times; now and then a day goes by.
inline void PressAnything(Play& play, int seed, int presses) {
    using namespace Wirecat;
    // How many presses may go by at most on a screen that has nothing but one key.
    constexpr int MostAlone = 80;
    Random random(static_cast<std::uint32_t>(seed));
    PointerInput& pointer = *PointerInput::Instance;
    for (int step = 0, alone = 0; step < presses; ++step) {
        std::vector<Control*> keys;
        for (Control* key : World::SceneRoot()->GetComponentsInChildren<Control>()) {
            if (key->IsActive() && key->IsInteractable() && TutorialOverlay::IsWithinReach(*key->Object())) keys.push_back(key);
        }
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
}
