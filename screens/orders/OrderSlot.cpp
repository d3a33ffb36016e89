/*
 * Keeps one place of the orders board in step with the player's record. UpdateUI runs from Init
 * and on each change of the orders, finds the order that the slot names and compares it with the
 * one shown before, to tell whether a card comes, goes or only gets new contents. Without an
 * order, ShowCooldown switches between a countdown with its skip price and the waiting view, and
 * FollowCooldown refreshes that every second. Init sets _place first, because Slot() depends on
 * it.
 */
#include "screens/orders/OrderSlot.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/costs/PriceQuestion.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

// A card pops up on the board, the next one a moment later, and shrinks when it is taken off.
constexpr float CardFrom = 0.9f;
constexpr float CardSeconds = 0.18f;
// Multiplied by the place: the card at place 3 starts after 0.09 seconds and, with 0.18 seconds of
// its own, stands at 0.27.
constexpr float BetweenCards = 0.03f;
constexpr float LeaveSeconds = 0.16f;
// The cat that waits with the player breathes.
constexpr float BreathSeconds = 1.5f;
constexpr float BreathHeight = 1.04f;

}

void OrderSlot::OnCreate() {
    User::Instance->OrdersData2->Orders.CollectionChanged.Add(this, &OrderSlot::UpdateUI);
    _skipBtn->OnClick.Add(this, [this] {
        const std::string what = QuelvoLocalization::Translate("ORDERS_MENU/next_customer");
        // The price is fixed at the press and handed to TrySkipCooldown as well, so the amount
        // asked and the amount used for the skip agree even if the price changes while the
        // question is open.
        const int price = Core::OrdersService::GetSkipPrice(Slot());
        PriceQuestion::AskOrPay(this, price, what, [this, price] {
            if (Core::OrdersService::Instance->TrySkipCooldown(Slot(), price)) ShowCooldown();
        });
    });
    // Breathing is relative to the scale that the layout gave, and only the height changes: a
    // height of 2 swings between 2 and 2.08.
    const Vec2 cat = _cat->Transform.Scale();
    Tween::Scale(_cat.Get(), {cat.X, cat.Y * BreathHeight}, BreathSeconds).Ease(Easing::InOutSine).BackAndForth();
}

void OrderSlot::Init(int place, std::function<void(const Pointer&)> onSelect) {
    _place = place;
    _onSelect = std::move(onSelect);
    _number->SetText(Readable(Slot().Index + 1));
    UpdateUI();
    // On a board that is just opened, nobody has come in place of the cat.
    if (_currentOrder) _emptySlotContainer->SetActive(false);
    StartRoutine(FollowCooldown());
}

Core::Orders::Slot& OrderSlot::Slot() const { return User::Instance->OrdersData2->Slots.at(static_cast<std::size_t>(_place)); }

void OrderSlot::UpdateUI() {
    // Kept before _currentOrder is replaced, as the choice between popping up, leaving and a quiet
    // refresh needs both.
    const Pointer shown = _currentOrder;
    const auto orders = (*User::Instance->OrdersData2)[Core::Orders::Order::OrderSource];
    // A slot without an order searches for an empty identifier, which finds nothing as long as no
    // order carries one.
    const auto found = std::ranges::find(orders, Slot().OrderId.value_or(""), &Core::Orders::Order::Identifier);
    _currentOrder = found == orders.end() ? nullptr : *found;
    ShowCooldown();
    if (!_currentOrder) {
        if (shown) HideMessage();
        return;
    }
    const auto computer = Core::UserService::Managers().ComputerManager->GetComputerByOrder(*_currentOrder);
    const bool isComplete = computer && _currentOrder->IsCompleted(computer.get(), Core::Orders::Catalogues::Loaded());
    // Contents are refreshed on every update, but the card pops up only if the order differs by
    // value from the last one. A change in completion therefore doesn't replay the motion.
    _orderMessage->Init(Slot().Index, _currentOrder, isComplete, _onSelect);
    if (!shown || !(*shown == *_currentOrder)) ShowMessage();
}

void OrderSlot::ShowMessage() {
    GameObject* card = _orderMessage->Object();
    card->SetActive(true);
    _orderMessage->SetReadyState();
    auto* group = card->GetComponent<CanvasGroup>();
    // Tweens left from HideMessage have to go first; otherwise their end would switch off the card
    // that is just coming in.
    Tween::KillAll(card);
    Tween::KillAll(group);
    card->Transform.SetScale({CardFrom, CardFrom});
    group->SetAlpha(0);
    group->Interactable = true;
    const float delay = BetweenCards * static_cast<float>(_place);
    Tween::Scale(card, 1, CardSeconds).Ease(Easing::OutBack).Delay(delay);
    Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, CardSeconds).Delay(delay).OnComplete([this] {
        // The empty view stays behind the card until the fade is done, so that no gap shows
        // through.
        _emptySlotContainer->SetActive(false);
    });
}

void OrderSlot::HideMessage() {
    _emptySlotContainer->SetActive(true);
    GameObject* card = _orderMessage->Object();
    auto* group = card->GetComponent<CanvasGroup>();
    Tween::KillAll(card);
    Tween::KillAll(group);
    // A leaving card takes no more presses while it fades; ShowMessage turns this on again.
    group->Interactable = false;
    Tween::Scale(card, CardFrom, LeaveSeconds).Ease(Easing::InCubic);
    Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 0, LeaveSeconds).OnComplete([card] { card->SetActive(false); });
}

void OrderSlot::ShowCooldown() {
    const TimeSpan left = Core::OrdersService::GetCooldown(Slot());
    const bool isResting = left > TimeSpan();
    _timerContainer->SetActive(isResting);
    _waitingContainer->SetActive(!isResting);
    if (!isResting) return;
    _time->SetText(QuelvoLocalization::Translate("ORDERS_MENU/next_in", {TimeSpanConverters::TotalTime(left)}));
    _skipValue->SetText(Readable(Core::OrdersService::GetSkipPrice(Slot())));
}

Routine OrderSlot::FollowCooldown() {
    for (;;) {
        co_await Seconds(1);
        // With a card on show the tick does nothing, but the loop goes on, so the countdown
        // resumes by itself when the order leaves.
        if (!_currentOrder) ShowCooldown();
    }
}

}
