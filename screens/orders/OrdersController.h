#pragma once

#include "screens/orders/OrderOverview.h"
#include "screens/orders/OrderSlot.h"

namespace Wirecat {

// The orders board: on the left a card for each customer, on the right the paper of the one that was chosen. It changes nothing by
// itself; the orders service does, and the cards follow the player's record.
class OrdersController : public CBehaviour {
public:
    // With the paper of one customer before the player.
    static void Open(const std::shared_ptr<Core::Orders::Order>& order);

    static void Members(auto& type) {
        type.Field("orderOverview", &OrdersController::orderOverview)
            .Field("orderOverviewGrp", &OrdersController::orderOverviewGrp)
            .Field("messagesContent", &OrdersController::messagesContent)
            .Field("_closeBtn", &OrdersController::_closeBtn);
    }

protected:
    void OnStart() override;

private:
    using Pointer = OrderOverview::Pointer;

    void Select(const Pointer& order);
    // Changes the paper when the old one has faded out.
    void Turn();

    Ref<OrderOverview> orderOverview;
    Ref<CanvasGroup> orderOverviewGrp;
    Ref<GameObject> messagesContent;
    Ref<Button> _closeBtn;
    std::vector<Ref<OrderSlot>> _spawnedSlots;
    // `_first` is chosen as soon as there are cards.
    Pointer _first, _selected;
    Tween _turning;
};

}
