#include "foundation/widgets/PressedByReturn.h"

#include "engine/app/Keyboard.h"
#include "engine/ui/Button.h"
#include "foundation/ui/PrefabsController.h"

namespace Wirecat {

namespace {

constexpr std::array<std::string_view, 2> Names{"Return", "Keypad Enter"};

}

void PressedByReturn::OnStart() {
    Keyboard::OnKey().Add(this, [this](const Key& key) {
        if (std::ranges::find(Names, key.Name) == Names.end() || !_isReady || !IsMeant()) return;
        _isReady = false;
        GetComponent<Button>()->Press();
    });
}

void PressedByReturn::OnUpdate() {
    if (!IsMeant())
        _isReady = false;
    else if (std::ranges::none_of(Names, Keyboard::IsDown))
        _isReady = true;
}

bool PressedByReturn::IsMeant() const {
    return IsActive() && GetComponent<Button>()->IsWorking() && !PrefabsController::IsCovered(*Object());
}

}
