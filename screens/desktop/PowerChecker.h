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
    // A line each, beside the largest.
    void ShowLines(std::span<const std::pair<std::string, int>> lines, const char* format) const;

    Ref<GameObject> place;
    Ref<Label> _left, _right;
};

// How good each part is, by its name.
class PowerChecker : public PartsTable {
public:
    static void Members(auto& type) { PartsTable::Members(type); }

protected:
    void OnOpen() override;
};

// What power each kind of part takes, and how much there is.
class WattCounter : public PartsTable {
public:
    static void Members(auto& type) { PartsTable::Members(type); }

protected:
    void OnOpen() override;
};

}
