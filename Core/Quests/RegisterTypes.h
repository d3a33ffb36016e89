#pragma once

namespace Wirecat::Core::Quests {

// Lets files name what quests ask for, and what stories wait for.
void RegisterTypes();

}
