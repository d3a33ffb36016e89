#pragma once

#include "economy/costs/CostElement.h"
#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Builds more drawers for parts: the player chooses up to which level, sees how many places that brings, and pays for all levels at
// once.
class UpgradePanel : public CBehaviour {
public:
    // The callback is called when it closes.
    static void Open(std::function<void()> onClose = {});

    static void Members(auto& type) {
        type.Field("closeBtn", &UpgradePanel::closeBtn)
            .Field("storageBtn", &UpgradePanel::storageBtn)
            .Field("gained", &UpgradePanel::_gained)
            .Field("all", &UpgradePanel::_all)
            .Field("level", &UpgradePanel::_levelText)
            .Field("first", &UpgradePanel::_first)
            .Field("fewer", &UpgradePanel::_fewer)
            .Field("more", &UpgradePanel::_more)
            .Field("last", &UpgradePanel::_last)
            .Field("upgradeBtn", &UpgradePanel::_upgradeBtn)
            .Field("price", &UpgradePanel::_price)
            .Field("steps", &UpgradePanel::_steps);
    }

protected:
    void OnStart() override;

private:
    // The nearest that there is.
    void Choose(int level);
    void Upgrade();

    Ref<Button> closeBtn, storageBtn, _first, _fewer, _more, _last, _upgradeBtn;
    Ref<Label> _gained, _all, _levelText;
    Ref<CostElement> _price;
    // All that is left out when there is nothing more to build.
    Ref<GameObject> _steps;
    int _level = 0;
};

}
