#pragma once

#include "Core/Tutorial/Trigger.h"

// Conditions about the tutorial itself.
namespace Wirecat::Core::Tutorial {

class StageCompletedTrigger : public FollowingTrigger {
public:
    std::string StageId;

    static void Members(auto& type) { type.Field("_stageId", &StageCompletedTrigger::StageId); }

private:
    void Follow() override;
};

// A step that somebody else has declared done is noticed only when this is subscribed anew.
class StepCompletedTrigger : public FollowingTrigger {
public:
    std::string StageId;
    std::string StepId;

    static void Members(auto& type) {
        type.Field("_stageId", &StepCompletedTrigger::StageId).Field("_stepId", &StepCompletedTrigger::StepId);
    }

private:
    void Follow() override;
};

}
