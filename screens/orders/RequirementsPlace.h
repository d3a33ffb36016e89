#pragma once

#include "Core/Orders/Order.h"
#include "engine/objects/GameObject.h"
#include "foundation/Names.h"

namespace Wirecat {

// The list of what a customer wishes for. Each line follows its wish by itself, whoever tests the computer next.
class RequirementsPlace : public Component {
public:
    // The computer may be null.
    void Init(const Core::Orders::Order& order, const Core::ComputerSystem::Computer* computer);

    static void Members(auto& type) { type.Field("content", &RequirementsPlace::content); }

private:
    Ref<GameObject> content;
};

}
