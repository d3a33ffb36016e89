#pragma once

#include "Core/Costs/Cost.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// One thing that a level costs. Of a material it says how much the player has, and offers what is missing.
class UpgradeItem : public Component {
public:
    void Init(std::shared_ptr<const Core::CostSystem::Cost> cost);
    void UpdateUI(bool isNext);

    static void Members(auto& type) {
        type.Field("icon", &UpgradeItem::icon).Field("count", &UpgradeItem::count).Field("buyMissing", &UpgradeItem::actionBtn);
    }

private:
    Ref<Image> icon;
    Ref<Label> count;
    Ref<Button> actionBtn;
    std::shared_ptr<const Core::CostSystem::Cost> _cost;
};

// A level of the drawers: how many parts they hold then, and what it costs.
class UpgradeLine : public Component {
public:
    enum class UpgradeState { Collected, ReadyToActivate, Locked };

    void Init(int level);
    void UpdateUI();

    static void Members(auto& type) {
        type.Field("places", &UpgradeLine::slotNumber)
            .Field("sign", &UpgradeLine::stateIcon)
            .Field("costs", &UpgradeLine::content)
            .Field("upgrade", &UpgradeLine::actionBtn)
            .Field("done", &UpgradeLine::_done);
    }

private:
    Ref<Label> slotNumber, stateIcon, _done;
    Ref<GameObject> content;
    Ref<Button> actionBtn;
    std::vector<Ref<UpgradeItem>> upgradeItems;
    int _level = 0;
};

// All levels of the drawers, one below the other. The next one can be built here.
class InventoryUpgradePanel : public CBehaviour {
public:
    // Called when it closes.
    Event<> OnClose;

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) {
        type.Field("lines", &InventoryUpgradePanel::content).Field("closeBtn", &InventoryUpgradePanel::closeBtn);
    }

protected:
    void OnStart() override;

private:
    // At most once a frame, however much has changed.
    void UpdateSoon();
    void UpdateUI();

    Ref<GameObject> content;
    Ref<Button> closeBtn;
    std::vector<Ref<UpgradeLine>> upgradeLines;
    bool _isStale = false;
};

}
