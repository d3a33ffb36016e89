#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

// Makes the button beside it open a window, without a line of code: <Key alias="Shop" icon="cart"/>. It is one of this scene's,
// unless global="true" says that all scenes have it.
class ButtonAction : public Component {
public:
    static void Members(auto& type) { type.Field("alias", &ButtonAction::alias).Field("global", &ButtonAction::_isGlobal); }

protected:
    void OnStart() override {
        GetComponent<Button>()->OnClick.Add(this,
                                            [this] { PrefabsService::OpenUI(alias, _isGlobal ? PrefabType::Global : PrefabType::Local); });
    }

private:
    // The window's key.
    std::string alias;
    bool _isGlobal = false;
};

}
