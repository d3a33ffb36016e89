#pragma once

#include "engine/objects/Event.h"
#include "engine/values/DateTime.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// The energy that the flow game takes.
class EnergyData {
public:
    // The old value and the new.
    Event<int, int> OnEnergyChanged;

    // When the unit that grows back now began to.
    DateTime RenewStartTime;

    int Value() const { return _value; }
    void SetValue(int value) {
        const int old = std::exchange(_value, value);
        if (value != old) OnEnergyChanged(old, value);
    }

    static void Members(auto& type) { type.Field("value", &EnergyData::_value).Field("enrgySpent", &EnergyData::RenewStartTime); }

private:
    int _value = 0;
};

}
