/*
 * Lets conditions wait for the progress of the tutorial: each listens to the manager's event and
 * then reports the present state, which covers what was completed before. Without a manager in the
 * context they report nothing.
 */
#include "Core/Tutorial/TutorialTriggers.h"

#include "Core/Tutorial/TutorialManager.h"

namespace Wirecat::Core::Tutorial {

void StageCompletedTrigger::Follow() {
    TutorialManager* tutorial = Context().Tutorial;
    if (!tutorial) return;
    tutorial->OnStageCompleted.Add(Attached(), [this](const TutorialStage& stage) {
        if (stage.Id == StageId) InvokeStateChanged(stage.IsCompleted());
    });
    InvokeStateChanged(tutorial->IsStageCompleted(StageId));
}

void StepCompletedTrigger::Follow() {
    TutorialManager* tutorial = Context().Tutorial;
    if (!tutorial) return;
    tutorial->OnStepCompleted.Add(Attached(), [this](const TutorialStep& step) {
        // Both IDs have to match, so steps of different stages may share one.
        if (step.Id == StepId && step.StageId == StageId) InvokeStateChanged(step.IsCompleted());
    });
    InvokeStateChanged(tutorial->IsStepCompleted(StageId, StepId));
}

}
