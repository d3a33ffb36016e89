#pragma once

#include "Core/Orders/Order.h"
#include "engine/motion/Animation.h"
#include "engine/world/Collider.h"
#include "engine/world/Sprite.h"
#include "screens/city/FocusData.h"

namespace Wirecat {

// A place on a shelf: it shows the computer that stands there, or that one could stand there. A customer's computer stands in a
// light, with a sign that tells what they want done. When a computer is tapped, the camera comes close to it and its panel opens; a free
// place says what it is for.
class CasePlaceInteraction : public Component, public IFocusable {
public:
    using ComputerPointer = std::shared_ptr<Core::ComputerSystem::Computer>;
    using OrderPointer = std::shared_ptr<Core::Orders::Order>;

    // Where a computer stands in the scene; null for one that stands nowhere.
    static CasePlaceInteraction* Of(const ComputerPointer& computer);
    // Goes close to its computer and shows what can be done with it.
    void Visit();
    // A computer that is still waiting to arrive is there at once.
    void Appear();

    // Null for none. The order is the one that the computer belongs to, if any.
    void SetPC(ComputerPointer pc, OrderPointer order);
    const ComputerPointer& PC() const { return _pc; }
    const OrderPointer& Order() const { return _order; }

    // The computer itself, without the place.
    Sprite& CaseSr() const { return *caseSR; }
    // Its middle, and where the camera looks to have keys above and below it.
    GameObject* Heart() const { return _heart.Get(); }
    Wirecat::FocusData FocusData() const override { return _focusData->FocusData(); }
    // What it looks like when its computer is taken away.
    void PlayHideCase() {
        if (!_isAwaited) _hiding->Play("HideCase");
    }
    bool IsHiding() const { return _hiding->IsPlaying(); }

    static void Members(auto& type) {
        type.Field("pcObj", &CasePlaceInteraction::pcObj)
            .Field("_free", &CasePlaceInteraction::_free)
            .Field("caseSR", &CasePlaceInteraction::caseSR)
            .Field("shadowSR", &CasePlaceInteraction::shadowSR)
            .Field("_orderGlowSR", &CasePlaceInteraction::_orderGlowSR)
            .Field("orderIcon", &CasePlaceInteraction::orderIcon)
            .Field("_caseCollider", &CasePlaceInteraction::_caseCollider)
            .Field("_hiding", &CasePlaceInteraction::_hiding)
            .Field("_heart", &CasePlaceInteraction::_heart)
            .Field("_focusData", &CasePlaceInteraction::_focusData);
    }

protected:
    void OnCreate() override;
    void OnDisable() override;

private:
    void Click();
    // A computer that has just been brought waits until the player sees the room, and is set down.
    Routine Arrive();
    // The picture that tells what a customer wants done, or that all is done.
    std::string Sign() const;

    // What is seen with a computer, and without one.
    Ref<GameObject> pcObj;
    Ref<Collider> _free;
    Ref<GameObject> _heart;
    Ref<Sprite> caseSR, shadowSR, _orderGlowSR, orderIcon;
    Ref<Collider> _caseCollider;
    Ref<Animation> _hiding;
    Ref<FocusHandler> _focusData;
    ComputerPointer _pc;
    OrderPointer _order;
    // Those who were there when the room was entered don't arrive.
    bool _wasSetBefore = false;
    bool _isAwaited = false;
};

}
