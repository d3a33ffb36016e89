#pragma once

namespace Wirecat::Core::Databases {

// Makes the classes of the catalogue known, so that they can be read and filtered. To be called at the start.
void RegisterTypes();

}
