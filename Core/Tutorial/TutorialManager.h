#pragma once

#include "Core/Tutorial/TutorialStage.h"

namespace Wirecat::Core::Tutorial {

// Plays the tutorial for the player who is signed in: lets the stages wait that they haven't done, and records what they do.
class TutorialManager : public Listener {
public:
    // Looks at what the context says, and at itself.
    TutorialManager(const TutorialStagesDb& stages, TriggerContext context);
    ~TutorialManager();

    Event<TutorialStep&> OnStepCompleted;
    Event<TutorialStage&> OnStageCompleted;
    // The first stage has begun, or the last one that ran has ended.
    Event<bool> OnRunningChanged;

    bool IsAnyStageRunning() const { return !_runningStages.empty(); }
    bool IsStageCompleted(std::string_view stageId) const;
    bool IsStepCompleted(std::string_view stageId, std::string_view stepId) const;

    void ListenForTriggers();
    // Takes the step as done, whatever it shows. Neither its own actions run, nor is anybody told of it.
    void SetStepCompleted(const std::string& stageId, const std::string& stepId);
    // This is for players who know it all: the stages' last actions run, those of their steps don't.
    void CompleteAllStagesWithActions();

private:
    void Stage_OnStarted(const TutorialStage& stage);
    void Stage_OnCompleted(TutorialStage& stage);

    TutorialStagesDb _stages;
    TriggerContext _context;
    std::vector<std::string> _runningStages;
};

}
