#pragma once

#include "engine/objects/GameObject.h"
#include "foundation/Names.h"

#include <algorithm>

namespace Wirecat {

// A tray as wide as the row of things in the scroll view on it, until it reaches from one end of the screen to the other.
//
//     <Image component="SnugTray" sprite="ui-tray" _things="List" least="940" width="940" bottom="36" height="476">
class SnugTray : public Component {
public:
    static void Members(auto& type) { type.Field("_things", &SnugTray::_things).Field("least", &SnugTray::_least); }

protected:
    void OnLateUpdate() override {
        constexpr float Margins = 72;
        Transform& tray = Object()->Transform;
        const float rims = tray.Size().X - _things->Parent()->Transform.Size().X;
        tray.SetWidth(std::clamp(_things->Transform.Size().X + rims, _least, Object()->Parent()->Transform.Size().X - Margins));
    }

private:
    Ref<GameObject> _things;
    // What its title and its keys need.
    float _least = 0;
};

}
