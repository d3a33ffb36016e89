#pragma once

#include "engine/objects/GameObject.h"
#include "foundation/Names.h"

namespace Wirecat {

// Hides its object for as long as a part of the game is closed to the player.
class LockObject : public Component {
public:
    static void Members(auto& type) { type.Field("_systemId", &LockObject::_systemId); }

protected:
    void OnStart() override;

private:
    void Refresh();

    // The name by which the player's record knows that part.
    std::string _systemId;
};

}
