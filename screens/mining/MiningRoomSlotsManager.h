#pragma once

#include "screens/mining/ManagerSlotView.h"

namespace Wirecat {

// All mining places in one list, from which each can be collected from and upgraded without a walk, and the power that they draw.
class MiningRoomSlotsManager : public CBehaviour {
public:
    // The place that the player wants to go to. The list closes.
    Event<const ManagerSlotView::Place&> OnVisit;

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) {
        type.Field("_closeBtn", &MiningRoomSlotsManager::_closeBtn)
            .Field("_rows", &MiningRoomSlotsManager::_rows)
            .Field("wattageFill", &MiningRoomSlotsManager::wattageFill)
            .Field("wattageValue", &MiningRoomSlotsManager::wattageValue);
    }

protected:
    void OnStart() override;

private:
    void UpdateRoomInfo();
    void Close();

    Ref<Button> _closeBtn;
    Ref<GameObject> _rows;
    Ref<Image> wattageFill;
    Ref<Label> wattageValue;
    std::vector<Ref<ManagerSlotView>> _slots;
    bool _isClosing = false;
};

}
