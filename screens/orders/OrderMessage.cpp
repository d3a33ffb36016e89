/*
 * Shows one order as a card and keeps its marks and its pin current. OnCreate subscribes once,
 * while Init may be called again with another order, so the handlers look at the order held at
 * that moment. Init draws what stays fixed and then runs the same ShowMarks and ShowPin that the
 * events call later.
 */
#include "screens/orders/OrderMessage.h"

#include "Core/Orders/OrderExtensions.h"
#include "Core/Orders/OrdersManager.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Rewards/Reward.h"
#include "engine/motion/Tween.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using Core::Orders::OrderType;

namespace {

// The pin drops onto the card.
constexpr float PinnedFrom = 2;
constexpr float PinSeconds = 0.2f;

}

void OrderMessage::OnCreate() {
    GetComponent<Button>()->OnClick.Add(this, [this] {
        // A card that hasn't been given an order yet ignores taps.
        if (_order && _onSelected) _onSelected(_order);
    });
    auto& service = *Core::OrdersService::Instance;
    service.OnPinedOrderChanged.Add(this, &OrderMessage::ShowPin);
    if (auto* manager = service.OrdersManager()) {
        manager->OnOrderAccepted.Add(this, &OrderMessage::ShowMarks);
        manager->OnOrderViewed.Add(this, &OrderMessage::ShowMarks);
    }
}

void OrderMessage::Init(int index, const Pointer& order, bool isComplete, std::function<void(const Pointer&)> onSelected) {
    _order = order;
    _onSelected = std::move(onSelected);
    // Slots count from 0, but the player sees the first one as 1.
    slotNumber->SetText(Readable(index + 1));
    const std::string name = order->ClientInfo ? order->ClientInfo->Name : "";
    face->SetSprite(AssetsService::GetCustomer(name));
    characterName->SetText(name.empty() ? "" : QuelvoLocalization::Translate(name));
    description->SetText(Core::Orders::OrderExtensions::GetTranslatedShortDescription(*order));
    // The card has room for the first reward only, and stays blank without one.
    reputationCount->SetText(order->Rewards.empty() ? "" : order->Rewards.front()->GetQuantity());
    notification->SetActive(isComplete);
    const std::pair<OrderType, GameObject*> kinds[]{{OrderType::Create, createIcon.Get()},
                                                    {OrderType::Optimize, osIcon.Get()},
                                                    {OrderType::Upgrade, upgradeIcon.Get()},
                                                    {OrderType::Delivery, deliveryIcon.Get()}};
    // An order may have several types, and each lights its own icon: Create with Delivery shows
    // two.
    for (const auto& [kind, icon] : kinds) icon->SetActive(std::ranges::count(order->Types, kind) > 0);
    ShowMarks();
    ShowPin(Core::OrdersService::Instance->PinedOrder);
}

void OrderMessage::SetChosen(bool isChosen) {
    mainFade->SetActive(!isChosen);
    chosen->SetActive(isChosen);
}

// SetChosen(false) wouldn't do here, since it darkens the card.
void OrderMessage::SetReadyState() {
    mainFade->SetActive(false);
    chosen->SetActive(false);
}

// The events can arrive before Init, when there is no order to read.
void OrderMessage::ShowMarks() {
    if (!_order) return;
    newOrder->SetActive(_order->IsNew);
    acceptedImage->SetActive(_order->IsAccepted);
}

void OrderMessage::ShowPin(const Pointer& pinned) {
    // The old state must be read before SetActive changes it. The pin drops only when it goes from
    // hidden to shown, from double size to its own; a card that was pinned already is left in
    // peace.
    const bool wasPinned = pin->IsSelfActive();
    pin->SetActive(IsMine(pinned));
    if (wasPinned || !pin->IsSelfActive()) return;
    pin->Transform.SetScale({PinnedFrom, PinnedFrom});
    Tween::Scale(pin.Get(), 1, PinSeconds).Ease(Easing::InCubic);
}

}
