/*
 * Holds a number between two limits. The four keys and Init all go through SetCount, which brings
 * the value into range, sets the keys and tells the listeners.
 */
#include "screens/inventory/MinMaxValueSelector.h"

namespace Wirecat {

void MinMaxValueSelector::OnCreate() {
    _plusBtn->OnClick.Add(this, [this] { SetCount(_selectedValue + 1); });
    _minusBtn->OnClick.Add(this, [this] { SetCount(_selectedValue - 1); });
    _minBtn->OnClick.Add(this, [this] { SetCount(_minValue); });
    _maxBtn->OnClick.Add(this, [this] { SetCount(_maxValue); });
}

void MinMaxValueSelector::Init(int min, int max) {
    _minValue = min;
    // std::clamp needs limits in the right order: Init(5, 3) gives 5 to 5, and all four keys are
    // off.
    _maxValue = std::max(min, max);
    SetCount(min);
}

void MinMaxValueSelector::SetCount(int value) {
    _selectedValue = std::clamp(value, _minValue, _maxValue);
    for (const Ref<Button>& less : {_minusBtn, _minBtn}) less->SetInteractable(_selectedValue > _minValue);
    for (const Ref<Button>& more : {_plusBtn, _maxBtn}) more->SetInteractable(_selectedValue < _maxValue);
    // Init comes here too, so a listener added before it also gets the first value.
    OnValueChanged(_selectedValue);
}

}
