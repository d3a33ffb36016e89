#pragma once

#include "Core/Shop/ShopInfo.h"
#include "engine/ui/Button.h"
#include "foundation/Names.h"
#include "screens/costs/CostElement.h"

namespace Wirecat {

// A case on the shelves of the parts shop: with a part in it, sold, waiting to be opened, or locked.
class ShopSlotView : public Component {
public:
    // In the order in which they stand on the shelves.
    enum class SlotState { Item, Buyed, NeedBuy, Locked };

    std::string Id;
    SlotState State() const { return _currentState; }

    void RefreshView();

    static void Members(auto& type) {
        type.Field("slot", &ShopSlotView::Id)
            .Field("caseIcon", &ShopSlotView::caseIcon)
            .Field("itemIcon", &ShopSlotView::itemIcon)
            .Field("bRarity", &ShopSlotView::bRarity)
            .Field("model", &ShopSlotView::_model)
            .Field("plus", &ShopSlotView::_plus)
            .Field("front", &ShopSlotView::_front)
            .Field("cat", &ShopSlotView::_cat)
            .Field("buyItemBtn", &ShopSlotView::buyItemBtn)
            .Field("open", &ShopSlotView::_open)
            .Field("price", &ShopSlotView::_price)
            .Field("sold", &ShopSlotView::_sold)
            .Field("overviewBtn", &ShopSlotView::overviewBtn);
    }

protected:
    void OnStart() override;

private:
    SlotState FindState() const;
    void Buy();
    void BuyItem();
    void Unlock();
    void Overview();

    Ref<Image> caseIcon, itemIcon;
    Ref<Label> bRarity, _model;
    // An empty case has a plus in it, or a cat.
    Ref<GameObject> _plus, _cat, _front, _open, _sold;
    Ref<Button> buyItemBtn, overviewBtn;
    Ref<CostElement> _price;
    SlotState _currentState = SlotState::Locked;
    std::shared_ptr<Core::ShopSystem::SlotInfo> _info;
};

}
