/*
 * Takes a step from waiting to shown to done. DoneWhen is watched until the step ends, also while
 * it is shown, whereas the conditions for showing are dropped once they hold.
 */
#include "Core/Tutorial/TutorialStep.h"

#include "Core/Tutorial/SaveModel.h"

namespace Wirecat::Core::Tutorial {

bool TutorialStep::IsCompleted() const { return _isCompleted || SaveModel::IsStepCompleted(*this); }

void TutorialStep::SubscribeTriggers(const TriggerContext& context) {
    if (!DoneWhen.Triggers.empty()) {
        DoneWhen.OnCompleted.Add(this, [this](bool isCompleted) {
            if (isCompleted) ForceComplete();
        });
        DoneWhen.Subscribe(context);
    }
    // DoneWhen may have held at once; subscribing now would let a finished step show itself later.
    if (_isCompleted) return;
    Triggers.OnCompleted.Add(this, [this](bool isCompleted) {
        if (isCompleted) Show();
    });
    Triggers.Subscribe(context);
}

void TutorialStep::UnsubscribeTriggers() {
    for (TriggersProcessor* conditions : {&Triggers, &DoneWhen}) {
        conditions->OnCompleted.RemoveAll(this);
        conditions->Unsubscribe();
    }
}

void TutorialStep::Show() {
    Triggers.OnCompleted.RemoveAll(this);
    Triggers.Unsubscribe();
    _isShown = true;
    Execute(OnShow);
    // A step completed by its own OnShow has left already, so nothing would take away what is
    // spawned now.
    if (!_isCompleted) Spawn();
}

void TutorialStep::ForceComplete() {
    if (std::exchange(_isCompleted, true)) return;
    Leave();
    Execute(OnComplete);
    OnStepCompleted(*this);
}

void TutorialStep::Leave() {
    UnsubscribeTriggers();
    if (std::exchange(_isShown, false)) Despawn();
}

}
