#pragma once

#include "Core/DarkMarket/DarkMarketInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/TimerUIController.h"
#include "screens/costs/CostElement.h"

namespace Wirecat {

// A stall under the bridge: closed, free, with a computer on it that waits for a buyer, or with the buyer beside it.
class SlotView : public CBehaviour {
public:
    void Redraw();

    static void Members(auto& type) {
        type.Field("slot", &SlotView::id)
            .Field("number", &SlotView::_number)
            .Field("stall", &SlotView::pointIcon)
            .Field("free", &SlotView::_free)
            .Field("case", &SlotView::caseSR)
            .Field("shadow", &SlotView::shadowSR)
            .Field("character", &SlotView::character)
            .Field("offer", &SlotView::npcOrderCanvas)
            .Field("offerValue", &SlotView::npcOrderPriceValue)
            .Field("wait", &SlotView::progressCanvas)
            .Field("timer", &SlotView::timer)
            .Field("price", &SlotView::canvas)
            .Field("priceValue", &SlotView::_price)
            .Field("tap", &SlotView::_tap);
    }

protected:
    void OnStart() override;

private:
    void Click();
    void ChooseComputer();
    void ShowBuyer(bool isThere);

    std::string id;
    // The number of its stall's picture.
    int _number = 1;
    Ref<Image> pointIcon, caseSR, shadowSR, character;
    Ref<GameObject> _free, npcOrderCanvas, progressCanvas, canvas;
    Ref<Label> npcOrderPriceValue;
    Ref<TimerUIController> timer;
    Ref<CostElement> _price;
    Ref<Button> _tap;
    std::shared_ptr<Core::DarkMarketSystem::SlotInfo> _info;
};

// The dark market, where computers are sold to those who ask no questions.
class DarkMarket : public CBehaviour {
public:
    static void Open();

    static void Members(auto& type) {
        type.Field("closeBtn", &DarkMarket::_closeBtn).Field("news", &DarkMarket::_news).Field("dusk", &DarkMarket::_dusk);
    }

protected:
    void OnStart() override;

private:
    void TellOfBuyers();

    Ref<Button> _closeBtn;
    Ref<Label> _news;
    Ref<CanvasGroup> _dusk;
};

// The key that leads there, with a sign while a buyer waits.
class DarkMarketBtn : public CBehaviour {
public:
    static void Members(auto& type) { type.Field("notification", &DarkMarketBtn::notification); }

protected:
    void OnStart() override;

private:
    Ref<GameObject> notification;
};

}
