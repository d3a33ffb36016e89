#pragma once

namespace Wirecat::Core::Tutorial {

// Lets files name what the tutorial waits for and does.
void RegisterTypes();

}
