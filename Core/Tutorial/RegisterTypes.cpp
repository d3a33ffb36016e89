#include "Core/Tutorial/RegisterTypes.h"

#include "Core/Tutorial/Trigger.h"
#include "Core/Tutorial/WalletActions.h"
#include "engine/data/Types.h"

namespace Wirecat::Core::Tutorial {

void RegisterTypes() {
    Types::RegisterByName<Trigger, AndTrigger, OrTrigger>();
    Types::RegisterByName<Action, SetCurrency, ResetUser>();
}

}
