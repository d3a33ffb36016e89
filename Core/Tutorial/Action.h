#pragma once

#include "foundation/Names.h"

namespace Wirecat::Core::Tutorial {

// Something that the tutorial does by itself. It is written in the content; each run is a fresh one. A new kind lists its
// parameters as members and is registered under its name.
class Action {
public:
    virtual ~Action() = default;

    virtual void Execute() const = 0;

    static void Members(auto&) {}
};

using Actions = std::vector<std::shared_ptr<Action>>;

inline void Execute(const Actions& actions) {
    for (const auto& action : actions) action->Execute();
}

// What happens when the player presses the thing that they are shown: instead of its own answer, or besides it.
struct UIClickAction {
    Tutorial::Actions Actions;
    bool OverrideActions = false;

    static void Members(auto& type) {
        type.Field("_actions", &UIClickAction::Actions).Field("_overrideActions", &UIClickAction::OverrideActions);
    }
};

}
