#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// How much energy the player has and when more has grown back, with a key to get some.
class EnergyButton : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("value", &EnergyButton::value).Field("_timerTxt", &EnergyButton::_timerTxt).Field("addBtn", &EnergyButton::addBtn);
    }

protected:
    void OnStart() override;
    // Its clock stops whenever it is hidden, as it is while one plays.
    void OnEnable() override;

private:
    void Refresh();

    Ref<Label> value, _timerTxt;
    Ref<Button> addBtn;
};

}
