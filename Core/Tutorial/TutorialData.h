#pragma once

#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// A step of the tutorial that was done.
struct StepSaveModel {
    std::string Id;
    std::string Name;

    static void Members(auto& type) { type.Field("id", &StepSaveModel::Id).Field("name", &StepSaveModel::Name); }
};

// A stage of the tutorial, as soon as any of its steps was done. It has its name only once it is completed.
struct StageSaveModel {
    std::string Id;
    std::string Name;
    bool IsCompleted = false;
    std::vector<StepSaveModel> Steps;

    static void Members(auto& type) {
        type.Field("id", &StageSaveModel::Id)
            .Field("name", &StageSaveModel::Name)
            .Field("isCompleted", &StageSaveModel::IsCompleted)
            .Field("steps", &StageSaveModel::Steps);
    }
};

// How far the player is in the tutorial. Each stage and each of its steps is there once.
struct TutorialData {
    std::vector<StageSaveModel> Stages;

    static void Members(auto& type) { type.Field("stages", &TutorialData::Stages); }
};

}
