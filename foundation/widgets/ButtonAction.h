#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

// Makes the button beside it open a window of this scene, without a line of code: <Key alias="Shop" icon="cart"/>.
class ButtonAction : public Component {
public:
    static void Members(auto& type) { type.Field("alias", &ButtonAction::alias); }

protected:
    void OnStart() override {
        GetComponent<Button>()->OnClick.Add(this, [this] { PrefabsService::OpenUI(alias, PrefabType::Local); });
    }

private:
    // The window's key.
    std::string alias;
};

}
