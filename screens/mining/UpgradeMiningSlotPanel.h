#pragma once

#include "screens/mining/UpgradePanel.h"

namespace Wirecat {

// Puts a better rig under the computer of a mining place.
class UpgradeMiningSlotPanel : public UpgradePanel {
public:
    void Init(Core::MiningSystem::MiningManager::Place place) { _place = std::move(place); }

protected:
    void Refresh() override;
    bool Upgrade() override;

private:
    Core::MiningSystem::MiningManager::Place _place;
};

}
