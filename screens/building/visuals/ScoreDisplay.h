#pragma once

#include "Core/Computer/ComputerExtensions.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// The points of an open computer. As long as it has no parts there is nothing to count.
class ScoreDisplay : public Component {
public:
    void SetScore(const Core::ComputerSystem::Computer& computer) const {
        Object()->SetActive(computer.Items.Count() > 0);
        _score->SetText(Core::ComputerSystem::ComputerExtensions::GetTotalScore(computer).Text);
    }

    static void Members(auto& type) { type.Field("_score", &ScoreDisplay::_score); }

private:
    Ref<Label> _score;
};

}
