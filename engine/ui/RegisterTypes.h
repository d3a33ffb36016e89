#pragma once

namespace Engine {

// Makes the engine's components known to layouts and clips.
void RegisterUiTypes();

}
