/*
 * Switches scenes: the new one begins first, then its layout is built under the scene's root.
 */
#include "engine/scene/Scenes.h"

#include "engine/objects/World.h"
#include "engine/scene/Layout.h"

namespace Engine {

void Scenes::Load(const std::string& name) {
    World::BeginScene(name);
    Layout::Create("scenes/" + name, World::SceneRoot(), false);
}

}
