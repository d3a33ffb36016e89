#pragma once

#include "foundation/Names.h"

namespace Wirecat::Core::Tutorial {

class TutorialStage;
class TutorialStep;

// What the record of the player who is signed in knows of the tutorial: the only truth about what they have done.
class SaveModel {
public:
    static bool IsStageCompleted(std::string_view stageId);
    static bool IsStepCompleted(std::string_view stageId, std::string_view stepId);
    static bool IsStageCompleted(const TutorialStage& stage);
    static bool IsStepCompleted(const TutorialStep& step);

    // One that can't be saved is passed over, unless it is forced.
    static void SaveStep(const TutorialStep& step, bool force);
    static void SaveStageCompleted(const TutorialStage& stage);
};

}
