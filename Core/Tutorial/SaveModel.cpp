/*
 * Looks up and records which stages and steps the signed-in user has done. Queries search by id
 * and change nothing, while saves run inside User::Change and add the stage's entry if it is
 * missing. A step counts as done by being listed under its stage, whereas a stage has a flag of
 * its own.
 */
#include "Core/Tutorial/SaveModel.h"

#include "Core/Tutorial/TutorialData.h"
#include "Core/Tutorial/TutorialStage.h"
#include "Core/User/User.h"

namespace Wirecat::Core::Tutorial {

using UserSystem::StageSaveModel;
using UserSystem::StepSaveModel;
using UserSystem::User;

namespace {

// The result points into the vector of stages, so it must be used before another stage is added.
const StageSaveModel* Find(std::string_view stageId) {
    const auto& stages = User::Instance->TutorialData->Stages;
    const auto found = std::ranges::find(stages, stageId, &StageSaveModel::Id);
    return found == stages.end() ? nullptr : &*found;
}

StageSaveModel& FindOrAdd(std::vector<StageSaveModel>& stages, const std::string& id) {
    const auto found = std::ranges::find(stages, id, &StageSaveModel::Id);
    return found == stages.end() ? stages.emplace_back(StageSaveModel{.Id = id}) : *found;
}

}

bool SaveModel::IsStageCompleted(std::string_view stageId) {
    const auto* stage = Find(stageId);
    return stage && stage->IsCompleted;
}

// The stage's own flag plays no part: in a completed stage, a step that was never saved still
// counts as not done.
bool SaveModel::IsStepCompleted(std::string_view stageId, std::string_view stepId) {
    const auto* stage = Find(stageId);
    return stage && std::ranges::count(stage->Steps, stepId, &StepSaveModel::Id) > 0;
}

bool SaveModel::IsStageCompleted(const TutorialStage& stage) { return IsStageCompleted(stage.Id); }
bool SaveModel::IsStepCompleted(const TutorialStep& step) { return IsStepCompleted(step.StageId, step.Id); }

void SaveModel::SaveStep(const TutorialStep& step, bool force) {
    if (!step.CanBeSaved && !force) return;
    User::Instance->Change([&](auto& user) {
        auto& steps = FindOrAdd(user.TutorialData->Stages, step.StageId).Steps;
        // Saving a step again keeps its first entry, with the name it had then.
        if (std::ranges::count(steps, step.Id, &StepSaveModel::Id) == 0) steps.push_back({step.Id, step.Name});
    });
}

void SaveModel::SaveStageCompleted(const TutorialStage& stage) {
    User::Instance->Change([&](auto& user) {
        // The entry may be new here, as a stage can be completed without any of its steps having
        // been saved.
        auto& saved = FindOrAdd(user.TutorialData->Stages, stage.Id);
        saved.Name = stage.Name;
        saved.IsCompleted = true;
    });
}

}
