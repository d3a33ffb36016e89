#pragma once

namespace Engine {

// Scenes are layouts in the folder `scenes`, named as the scene.
namespace Scenes {

// Destroys the old scene's objects, then builds the new one.
void Load(const std::string& name);

}

}
