#pragma once

#include "Core/Computer/FPSCalculator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// One of the qualities in which a game or a test can be drawn. They stand side by side, from the lowest to the highest.
class DifficultyButton : public Component {
public:
    using RunSettings = Core::ComputerSystem::Software::RunSettings;

    static void Listen(const GameObject& buttons, const Listener* owner, const std::function<void(RunSettings)>& onChoose);
    static void Choose(const GameObject& buttons, RunSettings difficulty);

    static void Members(auto& type) { type.Field("_label", &DifficultyButton::_label); }

private:
    RunSettings TestDifficulty() const { return static_cast<RunSettings>(Object()->Index()); }
    void ChangeButtonActive(bool isActive) const;

    Ref<Label> _label;
};

}
