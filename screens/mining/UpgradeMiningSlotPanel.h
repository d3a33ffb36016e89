#pragma once

#include "foundation/widgets/SwipeArea.h"
#include "screens/mining/UpgradePanel.h"

namespace Wirecat {

// Puts a better rig under the computer of a mining place. Keys and swipes lead to the player's other places.
class UpgradeMiningSlotPanel : public UpgradePanel {
public:
    void Init(Core::MiningSystem::MiningManager::Place place) { _place = std::move(place); }

    static void Members(auto& type) {
        UpgradePanel::Members(type);
        type.Field("_swipeArea", &UpgradeMiningSlotPanel::_swipeArea)
            .Field("_number", &UpgradeMiningSlotPanel::_number)
            .Field("_nextBtn", &UpgradeMiningSlotPanel::_nextBtn)
            .Field("_previousBtn", &UpgradeMiningSlotPanel::_previousBtn);
    }

protected:
    void OnStart() override;
    void Refresh() override;
    bool Upgrade() override;

private:
    void SelectOffset(int delta);

    Ref<SwipeArea> _swipeArea;
    Ref<Label> _number;
    Ref<Button> _nextBtn, _previousBtn;
    Core::MiningSystem::MiningManager::Place _place;
};

}
