#pragma once

#include "screens/quests/Dialogs.h"

namespace Wirecat {

// What somebody says about something on the screen, and where they would like to stand while they say it.
struct StepExplanation {
    // Shown when there is no translation.
    std::string Text;
    std::string TranslationKey;
    // Nobody: only the words are seen.
    Core::Quests::Characters Character = Core::Quests::Characters::None;
    Emotion Emotion = Emotion::Neutral;
    // The side of the words on which they stand.
    bool IsRight = false;
    // The part of the screen in which all of it is seen.
    bool IsDialogRightSide = false;
    bool IsDialogUpSide = false;

    std::string ShownText() const;

    static void Members(auto& type) {
        type.Field("_text", &StepExplanation::Text)
            .Field("_translationKey", &StepExplanation::TranslationKey)
            .Field("_character", &StepExplanation::Character)
            .Field("_emotion", &StepExplanation::Emotion)
            .Field("_isRight", &StepExplanation::IsRight)
            .Field("_isDialogRightSide", &StepExplanation::IsDialogRightSide)
            .Field("_isDialogUpSide", &StepExplanation::IsDialogUpSide);
    }
};

}
