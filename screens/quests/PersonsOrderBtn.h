#pragma once

#include "Core/Orders/Order.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The main screen's key to the order that somebody of the city has for the player: who it is, and how many of their wishes are met.
class PersonsOrderBtn : public Component {
public:
    using Pointer = std::shared_ptr<Core::Orders::Order>;

    void Init(const Pointer& order);
    const Pointer& Order() const { return _order; }

    static void Members(auto& type) {
        type.Field("bg", &PersonsOrderBtn::bg)
            .Field("character", &PersonsOrderBtn::character)
            .Field("count", &PersonsOrderBtn::count)
            .Field("progress", &PersonsOrderBtn::progress)
            .Field("newQuest", &PersonsOrderBtn::newOrder)
            .Field("ready", &PersonsOrderBtn::ready);
    }

protected:
    void OnCreate() override;

private:
    void UpdateView();

    Ref<Image> bg, character;
    Ref<Label> count;
    // One of these is seen at a time.
    Ref<GameObject> progress, newOrder, ready;
    Pointer _order;
};

}
