#include "foundation/ui/PrefabsController.h"

#include "engine/objects/GameObject.h"
#include "engine/values/Text.h"

namespace Wirecat {

namespace {

Ref<PrefabsController> Shown;

}

PrefabsController* PrefabsController::Active() { return Shown.Get(); }

void PrefabsController::OnCreate() { Shown = this; }

void PrefabsController::AddToPool(CBehaviour* panel) {
    for (CBehaviour* below : std::vector(_panels)) {
        if (below->Object()->IsSelfActive()) below->Hide();
    }
    _panels.push_back(panel);
}

void PrefabsController::RmFromPool(CBehaviour* panel) {
    const auto found = std::ranges::find(_panels, panel);
    if (found == _panels.end()) return;
    _panels.erase(found);
    if (!_panels.empty()) _panels.back()->Show();
}

CBehaviour* PrefabsController::FoundPanel(std::string_view alias) const {
    for (CBehaviour* panel : _panels) {
        if (Text::Replace(panel->Object()->Name, "(Clone)", "") == alias) return panel;
    }
    return nullptr;
}

}
