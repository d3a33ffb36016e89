#pragma once

#include "Core/Season/Pass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat::TechPass {

// A reward of a step. It says whether the player has it, can take it, or has to go further. All of it is a key.
class ElementView : public Component {
public:
    // The call comes when the player presses something that only first class gets. There is none when that isn't for sale.
    void Init(const StepElement& element, bool isAdvanced, std::function<void()> onLockedClick);
    void UpdateUI();

    static void Members(auto& type) {
        type.Field("_icon", &ElementView::_icon)
            .Field("_value", &ElementView::_value)
            .Field("_plate", &ElementView::_plate)
            .Field("_collectedState", &ElementView::_collectedState)
            .Field("_lockedPassState", &ElementView::_lockedPassState);
    }

private:
    bool IsReady() const;
    bool NeedsFirstClass() const;
    void Click();

    Ref<Image> _icon, _plate;
    Ref<Label> _value;
    Ref<GameObject> _collectedState, _lockedPassState;
    StepElement _stepElement;
    bool _isAdvanced = false;
    std::function<void()> _onLockedClick;
};

// A stop of the line: the reward for everybody above it, that of first class below.
class StepView : public Component {
public:
    void Init(int stepNumber, const PassStep& step, const std::function<void()>& onLockedClick);
    void UpdateStep();

    static void Members(auto& type) {
        type.Field("_freePassElement", &StepView::_freePassElement)
            .Field("_advancedPassElement", &StepView::_advancedPassElement)
            .Field("_stop", &StepView::_stop)
            .Field("_stepNumber", &StepView::_stepNumber);
    }

private:
    Ref<ElementView> _freePassElement, _advancedPassElement;
    Ref<Image> _stop;
    Ref<Label> _stepNumber;
    int _currentNumber = 0;
};

}
