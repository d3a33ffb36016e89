#pragma once

#include "engine/motion/Animation.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/TextAppearing.h"

namespace Wirecat {

// A few words in a comic, which write themselves.
class StepDescription : public Component {
public:
    void Show(const std::string& translationKey);
    void ShowAllText() { description->ShowAllText(); }
    void SetInactiveColor();

    static void Members(auto& type) { type.Field("description", &StepDescription::description); }

private:
    Ref<TextAppearing> description;
};

// A picture of a comic, with its words. It comes from one side, and steps back when the next one is there.
class ComicsStep : public Component {
public:
    enum class Directions { Up, Down, Left, Right };

    // When this comes, all before it go, or only their words.
    bool IsExclusive = false;
    bool HidePreviousDescriptions = false;

    void Show(const std::string& translationKey);
    bool HasMoreDescriptions() const { return _shownTexts < stepDescriptions.size(); }
    void ShowNextText();
    void RevealLastDescriptionInstant();
    void SetInactiveColor();
    void HideDescriptions();
    void Hide();

    static void Members(auto& type) {
        type.Field("stepDescriptions", &ComicsStep::stepDescriptions)
            .Field("direction", &ComicsStep::_direction)
            .Field("isExclusive", &ComicsStep::IsExclusive)
            .Field("hidePreviousDescriptions", &ComicsStep::HidePreviousDescriptions);
    }

private:
    Routine Appear();

    std::vector<Ref<StepDescription>> stepDescriptions;
    Directions _direction = Directions::Up;
    std::size_t _shownTexts = 0;
    std::string _translationKey;
    bool _isInactive = false;
};

// A comic over the whole screen. Each press shows the next words or the next picture, and one after the last closes it.
class ComicsBase : public CBehaviour {
public:
    void NextStep();

    static void Members(auto& type) {
        type.Field("steps", &ComicsBase::steps)
            .Field("actionBtn", &ComicsBase::actionBtn)
            .Field("nextBtn", &ComicsBase::nextBtn)
            .Field("tapToSkipBtn", &ComicsBase::tapToSkipBtn)
            .Field("tapToSkipGroup", &ComicsBase::tapToSkipGroup)
            .Field("baseTranslationKey", &ComicsBase::BaseTranslationKey);
    }

protected:
    void OnStart() override;

private:
    void ClosePanel();

    std::vector<Ref<ComicsStep>> steps;
    Ref<Button> actionBtn, nextBtn, tapToSkipBtn;
    Ref<CanvasGroup> tapToSkipGroup;
    std::string BaseTranslationKey;
    int _currentStepIndex = -1;
    bool _canClick = true;
    // The next press has come before its time.
    bool _isPressedEarly = false;
    bool _isComplete = false;
};

}
