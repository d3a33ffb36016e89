#pragma once

#include "engine/objects/GameObject.h"

namespace Engine {

// How a key says no: it shakes its head. One that stands askew, or shakes already, doesn't.
void Shake(GameObject& key);

}
