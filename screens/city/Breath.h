#pragma once

#include "engine/objects/Component.h"
#include "foundation/Names.h"

namespace Wirecat {

// Lets a sprite of the world breathe: a light grows dimmer and brighter again, a sleeping cat rises and falls. All breathe
// in the same few steps a second, each in a time of its own.
class Breath : public Component {
public:
    // How much of it goes, at most.
    float Dims = 0;
    float Swells = 0;

    static void Members(auto& type) {
        type.Field("dims", &Breath::Dims).Field("swells", &Breath::Swells).Field("period", &Breath::_period);
    }

protected:
    void OnUpdate() override;

private:
    float _period = 3;
    std::int64_t _step = -1;
};

}
