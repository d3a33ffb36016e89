#pragma once

#include "screens/mining/UpgradePanel.h"

namespace Wirecat {

// Brings more power into the mining rooms.
class UpgradeMiningRoomPanel : public UpgradePanel {
public:
    static void Members(auto& type) {
        UpgradePanel::Members(type);
        type.Field("_usage", &UpgradeMiningRoomPanel::_usage).Field("_usageFill", &UpgradeMiningRoomPanel::_usageFill);
    }

protected:
    void Refresh() override;
    bool Upgrade() override;

private:
    // How much of the power is in use.
    Ref<Label> _usage;
    Ref<Image> _usageFill;
};

}
