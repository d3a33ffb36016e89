#pragma once

#include "Core/Mining/MiningManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A mining place as a line of the list: what works there and what it has earned, or that it is empty, for sale or locked.
class ManagerSlotView : public CBehaviour {
public:
    using Place = Core::MiningSystem::MiningManager::Place;

    // Something has changed, for this place or for all.
    Event<> OnChanged;
    // The player wants to go there.
    Event<> OnVisit;

    void Init(Place place, int number);
    void UpdateView();
    bool IsLocked() const { return lockedGrp->IsSelfActive(); }
    // Among many that are locked, one says what that means.
    void ExplainLock(bool explains) { _lockedWords->SetActive(explains); }

    static void Members(auto& type) {
        type.Field("_number", &ManagerSlotView::_number)
            .Field("mainGrp", &ManagerSlotView::mainGrp)
            .Field("emptyGrp", &ManagerSlotView::emptyGrp)
            .Field("saleGrp", &ManagerSlotView::saleGrp)
            .Field("lockedGrp", &ManagerSlotView::lockedGrp)
            .Field("_lockedWords", &ManagerSlotView::_lockedWords)
            .Field("overviewBtn", &ManagerSlotView::overviewBtn)
            .Field("icon", &ManagerSlotView::icon)
            .Field("upgradeSlotBtn", &ManagerSlotView::upgradeSlotBtn)
            .Field("currentLvl", &ManagerSlotView::currentLvl)
            .Field("_arrow", &ManagerSlotView::_arrow)
            .Field("collectBtn", &ManagerSlotView::collectBtn)
            .Field("collectValue", &ManagerSlotView::collectValue)
            .Field("_max", &ManagerSlotView::_max)
            .Field("timer", &ManagerSlotView::timer)
            .Field("_fill", &ManagerSlotView::_fill)
            .Field("profit1Minute", &ManagerSlotView::profit1Minute)
            .Field("wattageValue", &ManagerSlotView::wattageValue)
            .Field("_addBtn", &ManagerSlotView::_addBtn)
            .Field("_buyBtn", &ManagerSlotView::_buyBtn)
            .Field("_price", &ManagerSlotView::_price);
    }

protected:
    void OnCreate() override;

private:
    void Collect();
    void Upgrade();

    Ref<GameObject> mainGrp, emptyGrp, saleGrp, lockedGrp, _lockedWords, _arrow;
    Ref<Button> overviewBtn, upgradeSlotBtn, collectBtn, _addBtn, _buyBtn;
    Ref<Image> icon, _fill;
    Ref<Label> _number, currentLvl, collectValue, _max, timer, profit1Minute, wattageValue, _price;
    Place _placeInfo;
};

}
