#pragma once

#include "Core/Purchasing/PurchaseElementsDb.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/TimerUIController.h"
#include "screens/costs/CostButton.h"

namespace Wirecat {

// Something that stands in the store, with its price. What can be had only so often says how often it was, and when it can be had
// again.
class StoreSlotView : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("elementId", &StoreSlotView::_elementId)
            .Field("icon", &StoreSlotView::_icon)
            .Field("count", &StoreSlotView::_count)
            .Field("costBtn", &StoreSlotView::_costBtn)
            .Field("timer", &StoreSlotView::_timer)
            .Field("wait", &StoreSlotView::_wait)
            .Field("additionalData", &StoreSlotView::_additionalData)
            .Field("usage", &StoreSlotView::_usage);
    }

protected:
    void OnStart() override;
    // Null when nobody sells it.
    const Core::Purchasing::PurchaseElement* PurchaseElement() const { return _purchaseElement; }
    CostButton& Price() const { return *_costBtn; }
    // The player may have it for nothing, and needs no price.
    virtual bool IsFree() const { return false; }
    // Takes the price, and gives what was bought with it.
    virtual void Sell();
    void OnSlotLogicUpdate();

private:
    std::string _elementId;
    Ref<Image> _icon;
    Ref<Label> _count, _additionalData;
    Ref<CostButton> _costBtn;
    Ref<TimerUIController> _timer;
    // What stands in the place of the price until it can be had again, and on what the count of purchases is written.
    Ref<GameObject> _wait, _usage;
    const Core::Purchasing::PurchaseElement* _purchaseElement = nullptr;
};

// A kind of loot box. Those that the player has are opened here, and one that is bought opens at once.
class LootboxSlotView : public StoreSlotView {
public:
    static void Members(auto& type) {
        StoreSlotView::Members(type);
        type.Field("lootBoxType", &LootboxSlotView::_lootBoxType)
            .Field("infoBtn", &LootboxSlotView::_infoBtn)
            .Field("freeOpenBtn", &LootboxSlotView::_freeOpenBtn)
            .Field("have", &LootboxSlotView::_have)
            .Field("youHave", &LootboxSlotView::_youHave);
    }

protected:
    void OnStart() override;
    bool IsFree() const override;
    void Sell() override;

private:
    void RefreshUI();
    void SpawnLootBoxPanel();

    Core::UserSystem::LootBoxType _lootBoxType{};
    Ref<Button> _infoBtn, _freeOpenBtn;
    Ref<GameObject> _have;
    Ref<Label> _youHave;
};

}
