#pragma once

#include "Core/Tutorial/Action.h"
#include "Core/Tutorial/Trigger.h"

namespace Wirecat::Core::Tutorial {

// One thing that the player is shown or asked to do. It waits for its conditions, shows itself, and is completed by what it shows or
// from outside. Who does it unasked, before or while it is shown, has done it as well: `DoneWhen` says how that is seen.
//
// A new kind lists its parameters after those of TutorialStep::Members, is registered under its name, and says in Spawn what it
// shows. It keeps that and takes it away in Despawn, which comes whoever completed the step, and also when the tutorial ends in the
// middle of it.
class TutorialStep : public Listener {
public:
    virtual ~TutorialStep() = default;

    std::string Id;
    std::string Name;
    // Otherwise it comes again after the next start.
    bool CanBeSaved = true;
    TriggersProcessor Triggers;
    // None of it: it is done only when the player does what is shown.
    TriggersProcessor DoneWhen;
    Actions OnShow;
    Actions OnComplete;

    // The stage that it belongs to.
    std::string StageId;
    std::string StageName;

    Event<TutorialStep&> OnStepCompleted;

    // Whether it is recorded, or was done since the start.
    bool IsCompleted() const;
    void SubscribeTriggers(const TriggerContext& context);
    void UnsubscribeTriggers();
    // What it shows calls this when the player has done it. A second time changes nothing.
    void InvokeStepCompleted() { ForceComplete(); }
    void ForceComplete();
    // Ends it without a word.
    void Leave();

    static void Members(auto& type) {
        type.Field("_uniqueIndex", &TutorialStep::Id)
            .Field("_name", &TutorialStep::Name)
            .Field("_canBeSaved", &TutorialStep::CanBeSaved)
            .Field("_triggersProcessor", &TutorialStep::Triggers)
            .Field("_doneWhen", &TutorialStep::DoneWhen)
            .Field("_onShow", &TutorialStep::OnShow)
            .Field("_onComplete", &TutorialStep::OnComplete);
    }

protected:
    virtual void Spawn() = 0;
    virtual void Despawn() {}

private:
    void Show();

    bool _isShown = false;
    bool _isCompleted = false;
};

}
