#pragma once

#include "engine/objects/GameObject.h"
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
    void OnStart() override { _size = Object()->Transform.Scale(); }
    void OnUpdate() override;

private:
    float _period = 3;
    // What it has between two breaths.
    Vec2 _size;
    std::int64_t _step = -1;
};

}
