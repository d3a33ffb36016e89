#pragma once

namespace Wirecat::Core::Tasks::NPC {

// Makes all kinds of tasks known that the people of the city have. To be called at the start.
void RegisterTypes();

}
