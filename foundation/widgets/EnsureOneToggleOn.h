#pragma once

#include "engine/ui/Toggle.h"
#include "foundation/Names.h"

namespace Wirecat {

// Sees to it that one toggle of the group beside it is always on: `_preferred`, or else the first, when it appears with none.
class EnsureOneToggleOn : public Component {
public:
    static void Members(auto& type) { type.Field("_preferred", &EnsureOneToggleOn::_preferred); }

protected:
    void OnEnable() override {
        auto* group = GetComponent<ToggleGroup>();
        group->AllowSwitchOff = false;
        const std::vector<Toggle*> toggles = group->Toggles();
        if (!toggles.empty() && !group->Selected()) (_preferred ? _preferred.Get() : toggles.front())->SetOn(true);
    }

private:
    Ref<Toggle> _preferred;
};

}
