#pragma once

#include "Core/Orders/Order.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Wirecat {

// What a customer says when they have their computer back. It can be read until the player opens another order.
class OrderThanks : public Component {
public:
    // Nothing for an order that nobody has brought.
    void Say(const Core::Orders::Order& order);
    GameObject* Face() const { return _face->Object(); }

    static void Members(auto& type) {
        type.Field("face", &OrderThanks::_face).Field("customer", &OrderThanks::_customer).Field("words", &OrderThanks::_words);
    }

private:
    Ref<Image> _face;
    Ref<Label> _customer, _words;
};

}
