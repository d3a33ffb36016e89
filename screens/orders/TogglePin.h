#pragma once

#include "Core/Orders/Order.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// The key that keeps an order in view while the player works for it. There is one pinned order at a time.
class TogglePin : public Component {
public:
    // What the window shows at the moment: an order, which may be null, and the computer chosen for it.
    using Shown = std::pair<std::shared_ptr<Core::Orders::Order>, std::shared_ptr<Core::ComputerSystem::Computer>>;

    Event<> OnPinToggle;

    // This is called before all others.
    void Init(std::function<Shown()> getShown) { _getShown = std::move(getShown); }
    // Says whether a press pins the order that is shown, or takes off the pin.
    void UpdatePin();
    void ShowPin();
    void HidePin();

    static void Members(auto& type) { type.Field("pinImage", &TogglePin::pinImage).Field("pinText", &TogglePin::pinText); }

protected:
    void OnCreate() override;
    void OnDisable() override { _tween.Kill(); }

private:
    bool IsPinned() const;
    void Press();
    void Fade(float alpha, std::function<void()> onEnd);

    std::function<Shown()> _getShown;
    Ref<Label> pinImage, pinText;
    Tween _tween;
};

}
