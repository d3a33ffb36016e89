#pragma once

#include "foundation/widgets/TimerUIController.h"
#include "screens/shop/ResourceSlotView.h"
#include "screens/shop/ShopDialog.h"
#include "screens/shop/ShopSlotView.h"

namespace Wirecat {

// The parts shop: Juno behind her counter, and what she has today. It follows the shop's rules for as long as it is open.
class ShopController : public CBehaviour {
public:
    // The one that is open, or a new one. Everybody who asks is told when it closes. Null as long as the shop is locked; then it is
    // offered instead.
    static ShopController* Open(std::function<void()> onClose = {});

    static void Members(auto& type) {
        type.Field("shopDialog", &ShopController::_shopDialog)
            .Field("shelves", &ShopController::_shelves)
            .Field("resourcesSlots", &ShopController::_resourcesSlots)
            .Field("refreshBtn", &ShopController::_refreshBtn)
            .Field("refreshCost", &ShopController::_refreshCost)
            .Field("refreshCountValue", &ShopController::_refreshCountValue)
            .Field("pasteCount", &ShopController::_pasteCount)
            .Field("timer", &ShopController::_timerUIController)
            .Field("catalogueBtn", &ShopController::_catalogueBtn)
            .Field("closeBtn", &ShopController::_closeBtn);
    }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void RefreshAllViews();
    void RefreshAll();
    void UpdateRefreshBtnUI();
    void SetupOrRestartTimer();
    void RefreshManually();

    static inline Ref<ShopController> _instance;

    Ref<ShopDialog> _shopDialog;
    Ref<GameObject> _shelves;
    std::vector<Ref<ShopSlotView>> _partsSlots;
    std::vector<Ref<ResourceSlotView>> _resourcesSlots;
    Ref<Button> _refreshBtn, _catalogueBtn, _closeBtn;
    Ref<CostElement> _refreshCost;
    Ref<Label> _refreshCountValue, _pasteCount;
    Ref<TimerUIController> _timerUIController;
    Event<> _onClose;
};

// The key that leads into the parts shop.
class MainShopBtn : public Component {
public:
    static void Members(auto&) {}

protected:
    void OnStart() override {
        GetComponent<Button>()->OnClick.Add(this, [] { ShopController::Open(); });
    }
};

}
