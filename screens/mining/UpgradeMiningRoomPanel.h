#pragma once

#include "screens/mining/UpgradePanel.h"

namespace Wirecat {

// Brings more power into the mining rooms.
class UpgradeMiningRoomPanel : public UpgradePanel {
protected:
    void Refresh() override;
    bool Upgrade() override;
};

}
