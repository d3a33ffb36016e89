#pragma once

#include "Core/Computer/InstalledComponents.h"
#include "engine/ui/Label.h"
#include "screens/desktop/BaseApp.h"

namespace Wirecat {

// Compares the parts of the computer by some number, with the sum of all below.
class PartsTable : public BaseApp {
public:
    static void Members(auto& type) {
        type.Field("place", &PartsTable::place).Field("_left", &PartsTable::_left).Field("_right", &PartsTable::_right);
    }

protected:
    using Part = Core::Databases::ComputerItems::ComputerItem;

    // A line for each part that has any.
    void ShowParts(const std::function<int(const Part&)>& count, const char* format) const;

    Ref<GameObject> place;
    Ref<Label> _left, _right;
};

// How good each part is.
class PowerChecker : public PartsTable {
public:
    static void Members(auto& type) { PartsTable::Members(type); }

protected:
    void OnOpen() override;
};

// What power each part takes, and how much there is.
class WattCounter : public PartsTable {
public:
    static void Members(auto& type) { PartsTable::Members(type); }

protected:
    void OnOpen() override;
};

}
