#pragma once

#include "Core/Costs/Cost.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Wirecat {

// What something costs: an icon and an amount. A single piece of something needs no number. Real money is drawn as a toy note,
// for that is all that the store takes.
class CostElement : public Component {
public:
    void SetCost(const Core::CostSystem::Cost& cost);

    static void Members(auto& type) { type.Field("_icon", &CostElement::_icon).Field("_countTxt", &CostElement::_countTxt); }

private:
    Ref<Image> _icon;
    Ref<Label> _countTxt;
};

}
