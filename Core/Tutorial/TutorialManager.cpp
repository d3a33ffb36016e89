/*
 * Runs a private copy of the stages. ListenForTriggers lets the unfinished ones wait, and each
 * completion they report is written to SaveModel before listeners hear of it. Stage completions
 * are recorded only through the handlers added there, so it has to be called before steps are
 * completed from outside.
 */
#include "Core/Tutorial/TutorialManager.h"

#include "Core/Tutorial/SaveModel.h"
#include "engine/values/Log.h"

namespace Wirecat::Core::Tutorial {

TutorialManager::TutorialManager(const TutorialStagesDb& stages, TriggerContext context)
    : _stages(stages.Copy()), _context(std::move(context)) {
    _context.Tutorial = this;
}

TutorialManager::~TutorialManager() {
    for (const auto& stage : _stages.Stages) stage->Leave();
}

bool TutorialManager::IsStageCompleted(std::string_view stageId) const { return SaveModel::IsStageCompleted(stageId); }
bool TutorialManager::IsStepCompleted(std::string_view stageId, std::string_view stepId) const {
    // Steps that aren't saved count as completed until the next start.
    const auto stage = _stages[stageId];
    const auto step = stage ? stage->GetStep(stepId) : nullptr;
    return step ? step->IsCompleted() : SaveModel::IsStepCompleted(stageId, stepId);
}

void TutorialManager::ListenForTriggers() {
    for (const auto& stage : _stages.Stages) {
        if (stage->IsCompleted()) continue;
        // The handlers come before SubscribeTriggers, as the conditions may hold already and the
        // stage may then start, or even end, within that call.
        stage->OnStageCompleted.Add(this, &TutorialManager::Stage_OnCompleted);
        stage->OnStageStarted.Add(this, &TutorialManager::Stage_OnStarted);
        stage->OnStepCompleted.Add(this, [this](TutorialStep& step) {
            SaveModel::SaveStep(step, false);
            OnStepCompleted(step);
        });
        stage->SubscribeTriggers(_context);
    }
}

void TutorialManager::Stage_OnStarted(const TutorialStage& stage) {
    _runningStages.push_back(stage.Id);
    if (_runningStages.size() == 1) OnRunningChanged(true);
}

void TutorialManager::Stage_OnCompleted(TutorialStage& stage) {
    stage.Leave();
    const bool wasRunning = std::erase(_runningStages, stage.Id) > 0;
    // Saved before anybody hears of it: StageCompletedTrigger asks the stage, which looks into
    // SaveModel and would still answer no.
    SaveModel::SaveStageCompleted(stage);
    OnStageCompleted(stage);
    // OnStageCompleted may have started the next stage.
    if (wasRunning && _runningStages.empty()) OnRunningChanged(false);
}

void TutorialManager::SetStepCompleted(const std::string& stageId, const std::string& stepId) {
    const auto stage = _stages[stageId];
    if (!stage) return Log::Error("Stage [" + stageId + "] not found");
    const auto step = stage->GetStep(stepId);
    if (!step) return Log::Error("Step [" + stepId + "] in stage [" + stage->Name + "][" + stage->Id + "] not found");
    // The step's own flag stays unset, so this record must exist before the stage asks whether all
    // its steps are completed.
    SaveModel::SaveStep(*step, true);
    stage->StepCompletedExternally(*step);
}

void TutorialManager::CompleteAllStagesWithActions() {
    for (const auto& stage : _stages.Stages) {
        if (stage->IsCompleted()) continue;
        stage->UnsubscribeTriggers();
        for (const auto& step : stage->Steps) {
            if (step->IsCompleted()) continue;
            SaveModel::SaveStep(*step, true);
            stage->StepCompletedExternally(*step);
        }
        // Needed where every step was recorded before and the loop did nothing; otherwise the
        // stage has ended already and this returns at once.
        stage->CompleteIfAllStepsAre();
    }
}

}
