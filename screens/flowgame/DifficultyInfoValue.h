#pragma once

#include "Core/FlowGame/Difficulties.h"
#include "Core/LootBoxes/LootBoxInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace Wirecat {

// A kind of chest that a level may bring, and how likely it is. A press shows what may be in it.
class DifficultyInfoValue : public Component {
public:
    using Parameters = Core::FlowGame::LevelPlayParameters;

    // The chests of a level, one place for each kind. Where a level to compare with is given, they say what has changed.
    static void ShowAll(const std::vector<Ref<DifficultyInfoValue>>& places, const Parameters& now, const Parameters* before = nullptr);

    static void Members(auto& type) {
        type.Field("_type", &DifficultyInfoValue::_type)
            .Field("_percent", &DifficultyInfoValue::_percent)
            .Field("_arrow", &DifficultyInfoValue::_arrow)
            .Field("_difference", &DifficultyInfoValue::_difference);
    }

protected:
    void OnStart() override;

private:
    void Set(int percent, int difference);

    Core::UserSystem::LootBoxType _type{};
    Ref<Label> _percent, _arrow;
    // Only where there is room for it.
    Ref<Label> _difference;
};

}
