#pragma once

#include "Core/Orders/OrdersData.h"
#include "screens/orders/OrderMessage.h"

namespace Wirecat {

// A place on the orders board. It follows the player's record by itself: it shows the card of the order that is in the slot, else
// how long the slot rests, which gems can shorten, or that somebody is on their way.
class OrderSlot : public Component {
public:
    using Pointer = OrderMessage::Pointer;

    // Shows the slot that stands there in the player's record.
    void Init(int place, std::function<void(const Pointer&)> onSelect);
    // Null while it is empty.
    const Pointer& CurrentOrder() const { return _currentOrder; }
    OrderMessage& Message() const { return *_orderMessage; }

    static void Members(auto& type) {
        type.Field("_orderMessage", &OrderSlot::_orderMessage)
            .Field("_emptySlotContainer", &OrderSlot::_emptySlotContainer)
            .Field("_timerContainer", &OrderSlot::_timerContainer)
            .Field("_waitingContainer", &OrderSlot::_waitingContainer)
            .Field("_cat", &OrderSlot::_cat)
            .Field("_number", &OrderSlot::_number)
            .Field("_time", &OrderSlot::_time)
            .Field("_skipBtn", &OrderSlot::_skipBtn)
            .Field("_skipValue", &OrderSlot::_skipValue);
    }

protected:
    void OnCreate() override;

private:
    Core::Orders::Slot& Slot() const;
    void UpdateUI();
    void ShowMessage();
    void HideMessage();
    void ShowCooldown();
    Routine FollowCooldown();

    int _place = 0;
    Pointer _currentOrder;
    std::function<void(const Pointer&)> _onSelect;
    Ref<OrderMessage> _orderMessage;
    Ref<GameObject> _emptySlotContainer, _timerContainer, _waitingContainer, _cat;
    Ref<Label> _number, _time, _skipValue;
    Ref<Button> _skipBtn;
};

}
