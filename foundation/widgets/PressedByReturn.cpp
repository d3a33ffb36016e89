#include "foundation/widgets/PressedByReturn.h"

#include "engine/app/Keyboard.h"
#include "engine/app/PointerInput.h"
#include "engine/ui/Button.h"
#include "foundation/ui/PrefabsController.h"

namespace Wirecat {

namespace {

constexpr const char* Name = "Return";

}

void PressedByReturn::OnStart() {
    Keyboard::OnKey().Add(this, [this](const Key& key) {
        if (key.Name != Name || !_isReady || !IsMeant()) return;
        _isReady = false;
        GetComponent<Button>()->Press();
    });
}

void PressedByReturn::OnUpdate() {
    // By the time of play, as the pointer does: in a frame that took long nobody has seen anything new.
    const double now = Clock::Now();
    if (PrefabsController::IsCovered(*Object())) _seenSince = now;
    if (!IsMeant())
        _isReady = false;
    else if (!Keyboard::IsDown(Name) && now - _seenSince >= PointerInput::HastySeconds)
        _isReady = true;
}

bool PressedByReturn::IsMeant() const {
    return IsActive() && GetComponent<Button>()->IsWorking() && !PrefabsController::IsCovered(*Object());
}

}
