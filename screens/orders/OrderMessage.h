#pragma once

#include "Core/Orders/Order.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// The card that a customer leaves on the board: who they are, what they want in a line, and what they pay.
class OrderMessage : public Component {
public:
    using Pointer = std::shared_ptr<Core::Orders::Order>;

    // `index` is the slot's. Told anew, it forgets whoever was to hear of taps before.
    void Init(int index, const Pointer& order, bool isComplete, std::function<void(const Pointer&)> onSelected);
    const Pointer& Order() const { return _order; }

    // While one card is chosen, the others lie in the dark. With none chosen, none does.
    void SetChosen(bool isChosen);
    void SetReadyState();

    static void Members(auto& type) {
        type.Field("mainFade", &OrderMessage::mainFade)
            .Field("chosen", &OrderMessage::chosen)
            .Field("slotNumber", &OrderMessage::slotNumber)
            .Field("face", &OrderMessage::face)
            .Field("characterName", &OrderMessage::characterName)
            .Field("description", &OrderMessage::description)
            .Field("reputationCount", &OrderMessage::reputationCount)
            .Field("notification", &OrderMessage::notification)
            .Field("newOrder", &OrderMessage::newOrder)
            .Field("acceptedImage", &OrderMessage::acceptedImage)
            .Field("pin", &OrderMessage::pin)
            .Field("createIcon", &OrderMessage::createIcon)
            .Field("osIcon", &OrderMessage::osIcon)
            .Field("upgradeIcon", &OrderMessage::upgradeIcon)
            .Field("deliveryIcon", &OrderMessage::deliveryIcon);
    }

protected:
    void OnCreate() override;

private:
    bool IsMine(const Pointer& order) const { return _order && order && *_order == *order; }
    void ShowMarks();
    void ShowPin(const Pointer& pinned);

    Pointer _order;
    std::function<void(const Pointer&)> _onSelected;
    Ref<GameObject> mainFade, chosen;
    Ref<Label> slotNumber, characterName, description, reputationCount;
    Ref<Image> face;
    // That it can be collected, hasn't been looked at, or is being worked on.
    Ref<GameObject> notification, newOrder, acceptedImage;
    Ref<GameObject> pin;
    Ref<GameObject> createIcon, osIcon, upgradeIcon, deliveryIcon;
};

}
