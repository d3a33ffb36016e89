#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/AudioService.h"

namespace Wirecat {

// What a key of the simulated computer does: each is heard first. It ends with the owner.
inline void OnPress(const Ref<Button>& button, const Listener* owner, std::function<void()> act) {
    button->OnClick.Add(owner, [act = std::move(act)] {
        AudioService::PlaySound("Select");
        act();
    });
}

}
