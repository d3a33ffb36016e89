/*
 * Registers the tutorial's concrete triggers and actions, each group under its base type.
 */
#include "Core/Tutorial/RegisterTypes.h"

#include "Core/Tutorial/ActionKinds.h"
#include "Core/Tutorial/TutorialTriggers.h"
#include "Core/Tutorial/WalletActions.h"
#include "engine/data/Types.h"

namespace Wirecat::Core::Tutorial {

void RegisterTypes() {
    Types::RegisterByName<Trigger, AndTrigger, OrTrigger, StageCompletedTrigger, StepCompletedTrigger>();
    // Content refers to these kinds by name, so renaming or dropping one breaks the files that use
    // it.
    Types::RegisterByName<Action, ApplyRewards, MainTutorialCompleted, TutorialStart, TutorialFinish, StepAnalyticLog, SystemsLockState,
                          InstallGame, RemovePc, MiningSpeedUpAction, SetCurrency, ResetUser>();
}

}
