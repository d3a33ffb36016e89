#pragma once

#include "engine/objects/GameObject.h"
#include "foundation/Names.h"

namespace Wirecat {

// Sits on the main screen's key to the flow game: what the player gets for it flies there.
class FlowGameBtn : public Component {
public:
    static void Members(auto&) {}

protected:
    void OnStart() override;
};

}
