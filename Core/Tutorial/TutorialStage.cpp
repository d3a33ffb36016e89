/*
 * Leads a stage from waiting to its end: its conditions call Start, which runs OnStart and lets
 * the open steps wait, and each completed step leads through StepCompletedExternally to the check
 * whether all are done. The end is recorded by whoever listens to OnStageCompleted, while
 * IsCompleted reads that record. Stages and steps are found by ID, the first match counting.
 */
#include "Core/Tutorial/TutorialStage.h"

#include "Core/Tutorial/SaveModel.h"
#include "engine/data/DeepCopy.h"

namespace Wirecat::Core::Tutorial {

namespace {

template <class T> std::shared_ptr<T> FindById(const std::vector<std::shared_ptr<T>>& list, std::string_view id) {
    const auto found = std::ranges::find(list, id, [](const auto& entry) { return std::string_view(entry->Id); });
    return found == list.end() ? nullptr : *found;
}

}

std::shared_ptr<TutorialStep> TutorialStage::GetStep(std::string_view stepId) const { return FindById(Steps, stepId); }
bool TutorialStage::IsCompleted() const { return SaveModel::IsStageCompleted(*this); }

void TutorialStage::SubscribeTriggers(const TriggerContext& context) {
    _context = context;
    Triggers.OnCompleted.Add(this, [this](bool isCompleted) {
        if (isCompleted) Start();
    });
    Triggers.Subscribe(context);
}

void TutorialStage::UnsubscribeTriggers() {
    Triggers.OnCompleted.RemoveAll(this);
    Triggers.Unsubscribe();
}

void TutorialStage::Start() {
    // Without this, conditions that hold a second time would run OnStart again and attach to the
    // open steps twice.
    UnsubscribeTriggers();
    Execute(OnStart);
    for (const auto& step : Steps) {
        if (step->IsCompleted()) continue;
        // Each open step gets its handler before the first one subscribes, since a step may be
        // completed at once and complete a later one with it.
        step->OnStepCompleted.Add(this, [this](TutorialStep& completed) {
            OnStepCompleted(completed);
            StepCompletedExternally(completed);
        });
    }
    // One step can complete others.
    for (const auto& step : Steps) {
        if (!step->IsCompleted()) step->SubscribeTriggers(_context);
    }
    // All may have been done before, without the stage being recorded.
    CompleteIfAllStepsAre();
    if (!_isEnded) OnStageStarted(*this);
}

void TutorialStage::StepCompletedExternally(TutorialStep& step) {
    step.OnStepCompleted.RemoveAll(this);
    step.Leave();
    CompleteIfAllStepsAre();
}

// A stage without steps passes the check as soon as it starts.
void TutorialStage::CompleteIfAllStepsAre() {
    // A stage that was completed before this start has run its last actions already.
    if (_isEnded || IsCompleted() || !std::ranges::all_of(Steps, [](const auto& step) { return step->IsCompleted(); })) return;
    // Set before the actions, because one that completes a step leads back here while the record
    // isn't written yet.
    _isEnded = true;
    Execute(OnComplete);
    OnStageCompleted(*this);
}

void TutorialStage::Leave() {
    UnsubscribeTriggers();
    for (const auto& step : Steps) {
        step->OnStepCompleted.RemoveAll(this);
        step->Leave();
    }
}

std::shared_ptr<TutorialStage> TutorialStagesDb::operator[](std::string_view stageId) const { return FindById(Stages, stageId); }

TutorialStagesDb TutorialStagesDb::Copy() const {
    TutorialStagesDb copy = DeepCopy(*this);
    for (const auto& stage : copy.Stages) {
        for (const auto& step : stage->Steps) {
            // TutorialStep::Members doesn't list the stage's ID and name, so they are filled in
            // here; StepCompletedTrigger compares the ID.
            step->StageId = stage->Id;
            step->StageName = stage->Name;
            step->Triggers.SetOwner(step->Id, step->Name);
        }
    }
    return copy;
}

}
