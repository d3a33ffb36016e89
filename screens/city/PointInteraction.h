#pragma once

#include "engine/ui/Button.h"
#include "engine/world/Collider.h"
#include "foundation/Names.h"

namespace Wirecat {

// A key over a house that opens a window, as the house does. It isn't there as long as the game has no such window.
class PointInteraction : public Component {
public:
    // Neither the key nor the house answers then.
    void SetLocked(bool isLocked);

    static void Members(auto& type) {
        type.Field("openPrefabName", &PointInteraction::openPrefabName)
            .Field("global", &PointInteraction::_isGlobal)
            .Field("_button", &PointInteraction::_button)
            .Field("_house", &PointInteraction::_house);
    }

protected:
    void OnStart() override;

private:
    void Open() const;

    // The window's key, and whether every scene can open it.
    std::string openPrefabName;
    bool _isGlobal = false;
    Ref<Button> _button;
    Ref<Collider> _house;
    bool _isLocked = false;
};

}
