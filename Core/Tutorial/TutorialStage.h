#pragma once

#include "Core/Tutorial/TutorialStep.h"

namespace Wirecat::Core::Tutorial {

// A part of the tutorial. Each that isn't done waits for its conditions, all at the same time; once they hold, all its steps wait
// for theirs. It is completed with the last of them.
class TutorialStage : public Listener {
public:
    std::string Id;
    // Only people who read the content need it.
    int Index = 0;
    std::string Name;
    TriggersProcessor Triggers;
    std::vector<std::shared_ptr<TutorialStep>> Steps;
    // Run again when it begins anew after a restart.
    Actions OnStart;
    Actions OnComplete;

    Event<TutorialStage&> OnStageStarted;
    Event<TutorialStage&> OnStageCompleted;
    // A step was completed by itself. Whoever records it hears of it before the stage asks whether all are.
    Event<TutorialStep&> OnStepCompleted;

    // Null when there is none.
    std::shared_ptr<TutorialStep> GetStep(std::string_view stepId) const;
    bool IsCompleted() const;

    void SubscribeTriggers(const TriggerContext& context);
    void UnsubscribeTriggers();
    // The step is recorded as done without its own completion.
    void StepCompletedExternally(TutorialStep& step);
    // Once. Also where each step was recorded before, but not the stage.
    void CompleteIfAllStepsAre();
    // Ends it in the middle: nothing more is shown.
    void Leave();

    static void Members(auto& type) {
        type.Field("id", &TutorialStage::Id)
            .Field("index", &TutorialStage::Index)
            .Field("name", &TutorialStage::Name)
            .Field("triggers", &TutorialStage::Triggers)
            .Field("steps", &TutorialStage::Steps)
            .Field("startActions", &TutorialStage::OnStart)
            .Field("completeActions", &TutorialStage::OnComplete);
    }

private:
    void Start();

    TriggerContext _context;
    bool _isEnded = false;
};

// All stages, as they are written. The tutorial plays with a copy.
struct TutorialStagesDb {
    std::vector<std::shared_ptr<TutorialStage>> Stages;

    // Null when there is none.
    std::shared_ptr<TutorialStage> operator[](std::string_view stageId) const;
    // The copy is there to play with: its steps know the stages that they belong to.
    TutorialStagesDb Copy() const;

    static void Members(auto& type) { type.Field("stages", &TutorialStagesDb::Stages); }
};

}
