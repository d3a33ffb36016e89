/*
 * Builds the orders board and keeps its cards and the paper beside them on the same order. OnStart
 * makes one OrderSlot for each slot in the record, and their presses lead to Select, which marks
 * the card and either fills the paper at once or has Turn fade to it. _selected is null while no
 * paper is open.
 */
#include "screens/orders/OrdersController.h"

#include "Core/Orders/OrdersService.h"
#include "Core/User/User.h"
#include "engine/scene/Layout.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

namespace {

// Each way: the old paper out, and the new one in.
constexpr float TurnSeconds = 0.12f;

}

void OrdersController::Open(const std::shared_ptr<Core::Orders::Order>& order) {
    // Set after the panel is made, so it counts on OnStart running later than this.
    PrefabsService::OpenUI<OrdersController>("OrdersPanel", PrefabType::Local)->_first = order;
}

void OrdersController::OnStart() {
    AddToPanelsPool();
    _closeBtn->OnClick.Add(this, &OrdersController::RmDropFromPool);
    orderOverview->OnClosed.Add(this, [this] {
        // Forgetting the order lets the same card be opened again, and without a fade.
        _selected = nullptr;
        for (const auto& slot : _spawnedSlots) slot->Message().SetReadyState();
    });
    const int slots = static_cast<int>(Core::UserSystem::User::Instance->OrdersData2->Slots.size());
    for (int i = 0; i < slots; i++) {
        _spawnedSlots.emplace_back(Layout::Create("parts/OrderSlot", messagesContent.Get())->GetComponent<OrderSlot>());
        _spawnedSlots.back()->Init(i, [this](const Pointer& order) { Select(order); });
    }
    if (_first) Select(_first);
}

void OrdersController::Select(const Pointer& order) {
    if (order->IsNew) Core::OrdersService::Instance->SetViewed(order);
    // Done before the early return, so the marks are right even when the same order is pressed
    // again.
    for (const auto& slot : _spawnedSlots) slot->Message().SetChosen(slot->CurrentOrder() == order);
    if (_selected == order) return;
    const bool isFirst = !std::exchange(_selected, order);
    if (isFirst)
        orderOverview->Init(_selected);
    else
        Turn();
}

void OrdersController::Turn() {
    const auto fade = [this](float alpha) {
        return Tween::To(orderOverviewGrp.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, TurnSeconds).Ease(Easing::Linear);
    };
    _turning.Kill();
    // What is pressed meanwhile would be meant for the order that is leaving.
    orderOverviewGrp->Interactable = false;
    _turning = fade(0).OnComplete([this, fade] {
        // Read at the end of the fade, not at its start: after two quick choices the last one is
        // shown. If the paper was closed meanwhile there is nothing to fill in, but the fade back
        // still restores the group.
        if (_selected) orderOverview->Init(_selected);
        orderOverviewGrp->Interactable = true;
        _turning = fade(1);
    });
}

}
