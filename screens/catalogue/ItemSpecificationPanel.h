#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "engine/ui/Label.h"
#include "foundation/widgets/UIRunningLineLegacy.h"

namespace Wirecat {

// A line of a table: what, and how much. A value that is too long runs through its place.
class ItemSpecificationLine : public Component {
public:
    // One that matters is written in another colour.
    void Set(const std::string& parameter, const std::string& info, bool isSpecial);

    static void Members(auto& type) {
        type.Field("Specification", &ItemSpecificationLine::Specification)
            .Field("Value", &ItemSpecificationLine::Value)
            .Field("SpecialColor", &ItemSpecificationLine::SpecialColor);
    }

private:
    Ref<Label> Specification;
    Ref<UIRunningLineLegacy> Value;
    Color SpecialColor;
};

// All that there is to know of a part, a line each. It belongs on the column that holds them.
class ItemSpecificationPanel : public Component {
public:
    void Set(const Core::Databases::ComputerItems::ComputerItem& item);

    static void Members(auto&) {}
};

}
