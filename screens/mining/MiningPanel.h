#pragma once

#include "engine/world/DimHole.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/mining/MiningSlot.h"

namespace Wirecat {

// One computer that mines, from near: what it has earned and when its purse is full. Here it is collected from, taken back into the
// workshop, and gets a better rig.
class MiningPanel : public CBehaviour {
public:
    // A computer that stands still is started.
    void Init(const MiningSlot& slot);

    AnimationClips Clips() const override { return {"ShowPcControlPanel", "HidePcControlPanel"}; }

    static void Members(auto& type) {
        type.Field("_hole", &MiningPanel::_hole)
            .Field("_background", &MiningPanel::_background)
            .Field("_closeBtn", &MiningPanel::_closeBtn)
            .Field("_collectBtn", &MiningPanel::_collectBtn)
            .Field("_backBtn", &MiningPanel::_backBtn)
            .Field("_upgradeBtn", &MiningPanel::_upgradeBtn)
            .Field("_profit", &MiningPanel::_profit)
            .Field("_max", &MiningPanel::_max)
            .Field("_time", &MiningPanel::_time)
            .Field("_fill", &MiningPanel::_fill)
            .Field("_name", &MiningPanel::_name)
            .Field("_rig", &MiningPanel::_rig)
            .Field("_bonus", &MiningPanel::_bonus)
            .Field("_score", &MiningPanel::_score)
            .Field("_watts", &MiningPanel::_watts)
            .Field("_capacity", &MiningPanel::_capacity);
    }

protected:
    void OnStart() override;

private:
    void Refresh();
    void Collect();
    void GetBackPc();
    void Upgrade();
    void Close();

    Ref<DimHole> _hole;
    Ref<GameObject> _rig;
    Ref<Button> _background, _closeBtn, _collectBtn, _backBtn, _upgradeBtn;
    Ref<Label> _profit, _max, _time, _name, _bonus, _score, _watts, _capacity;
    Ref<Image> _fill;
    MiningSlot::Place _place;
    bool _isClosing = false;
};

}
