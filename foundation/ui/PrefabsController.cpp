#include "foundation/ui/PrefabsController.h"

#include "engine/app/Keyboard.h"
#include "engine/objects/World.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/values/Text.h"

namespace Wirecat {

namespace {

// The keys of a window that leave everything as it is, and the city's key back to the workshop.
constexpr std::array<std::string_view, 4> WaysOut{"Close", "Decline", "Ok", "Home"};
// A scene's key to the menu, for when there is nothing to leave.
constexpr std::array<std::string_view, 1> Menu{"Settings"};

constexpr double HastySeconds = 0.3;

// One that is covered lets the pointer through. One that is leaving doesn't, so that a second press spares what lies below.
bool IsShown(const GameObject& window) {
    const auto* group = window.GetComponent<CanvasGroup>();
    return window.IsActive() && window.GetComponent<CBehaviour>() && (!group || group->BlocksPointer);
}

// Presses the last key that has one of the names. Says whether there is one.
bool Press(const GameObject& window, std::span<const std::string_view> names) {
    const std::vector<Button*> buttons = window.GetComponentsInChildren<Button>();
    const auto found = std::ranges::find_if(buttons.rbegin(), buttons.rend(), [names](const Button* button) {
        return button->IsWorking() && std::ranges::find(names, button->Object()->Name) != names.end();
    });
    if (found == buttons.rend()) return false;
    (*found)->Press();
    return true;
}

}

void PrefabsController::OnCreate() {
    Instance = this;
    Keyboard::OnKey().Add(this, [this](const Key& key) {
        if (key.Name != "Escape") return;
        GameObject* window = TopWindow();
        // A second press that follows at once is meant for the same window, even if that has left, and not for what lay below it.
        const double now = Clock::Now();
        if (now - _escape.Time < HastySeconds && (!window || _escape.Window.Get() != window)) return;
        _escape = {now, window};
        if (window)
            Press(*window, WaysOut);
        else if (!Press(*World::SceneRoot(), WaysOut))
            Press(*World::SceneRoot(), Menu);
    });
}

GameObject* PrefabsController::TopWindow() const {
    const auto windows = Object()->Children();
    const auto top = std::ranges::find_if(windows.rbegin(), windows.rend(), [](const GameObject* window) { return IsShown(*window); });
    return top == windows.rend() ? nullptr : *top;
}

bool PrefabsController::IsCovered(const GameObject& object) {
    const GameObject* window = Instance ? Instance->TopWindow() : nullptr;
    return window && !object.IsWithin(*window);
}

bool PrefabsController::IsFree() const { return _takesQueued && Object()->Children().empty(); }

void PrefabsController::AddToPool(CBehaviour* panel) {
    // Those further down are hidden already, and would be seen to leave a second time.
    if (!_panels.empty() && _panels.back()->Object()->IsSelfActive()) _panels.back()->Hide();
    _panels.push_back(panel);
}

void PrefabsController::RmFromPool(CBehaviour* panel) {
    const auto found = std::ranges::find(_panels, panel);
    if (found == _panels.end()) return;
    const bool wasOnTop = found + 1 == _panels.end();
    _panels.erase(found);
    if (wasOnTop && !_panels.empty()) _panels.back()->Show();
}

CBehaviour* PrefabsController::FoundPanel(std::string_view alias) const {
    for (CBehaviour* panel : _panels) {
        if (panel->Object()->PlainName() == alias) return panel;
    }
    return nullptr;
}

}
