#include "Core/Tutorial/RegisterTypes.h"

#include "Core/Tutorial/Trigger.h"
#include "engine/data/Types.h"

namespace Wirecat::Core::Tutorial {

void RegisterTypes() { Types::RegisterByName<Trigger, AndTrigger, OrTrigger>(); }

}
