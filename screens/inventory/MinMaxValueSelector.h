#pragma once

#include "engine/ui/Button.h"
#include "foundation/Names.h"

namespace Wirecat {

// Four keys with which a number is chosen between two others: one less, one more, the lowest, the highest.
class MinMaxValueSelector : public Component {
public:
    // Raised after each press, whether it changes anything or not.
    Event<int> OnValueChanged;

    int SelectedValue() const { return _selectedValue; }

    // Begins with the lowest.
    void Init(int min, int max);
    // The nearest that is allowed.
    void SetCount(int value);

    static void Members(auto& type) {
        type.Field("_plusBtn", &MinMaxValueSelector::_plusBtn)
            .Field("_minusBtn", &MinMaxValueSelector::_minusBtn)
            .Field("_minBtn", &MinMaxValueSelector::_minBtn)
            .Field("_maxBtn", &MinMaxValueSelector::_maxBtn);
    }

protected:
    void OnCreate() override;

private:
    Ref<Button> _plusBtn, _minusBtn, _minBtn, _maxBtn;
    int _minValue = 1, _maxValue = 1, _selectedValue = 1;
};

}
