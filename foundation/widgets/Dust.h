#pragma once

#include "engine/objects/GameObject.h"

namespace Wirecat::Dust {

using namespace Engine;

// Three clouds that rise from the foot of something in the world, which was just set down or taken away. Its place is in the space of
// the object on which the clouds hang.
void Puff(GameObject* parent, const Rect& thing);

}
