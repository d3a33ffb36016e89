#pragma once

#include "Core/Orders/Order.h"
#include "engine/world/Collider.h"
#include "engine/world/Sprite.h"
#include "screens/city/FocusData.h"

namespace Wirecat {

// A place on a shelf: it shows the computer that stands there, or that one could stand there. A customer's computer stands in a
// light, with a sign that tells what he wants done. When a computer is tapped, the camera comes close to it.
class CasePlaceInteraction : public Component {
public:
    using Computer = Core::ComputerSystem::Computer;

    // Null for none. The order is the one that the computer belongs to, if any.
    void SetPC(const Computer* pc, const Core::Orders::Order* order);

    static void Members(auto& type) {
        type.Field("pcObj", &CasePlaceInteraction::pcObj)
            .Field("_free", &CasePlaceInteraction::_free)
            .Field("caseSR", &CasePlaceInteraction::caseSR)
            .Field("shadowSR", &CasePlaceInteraction::shadowSR)
            .Field("_orderGlowSR", &CasePlaceInteraction::_orderGlowSR)
            .Field("orderIcon", &CasePlaceInteraction::orderIcon)
            .Field("_caseCollider", &CasePlaceInteraction::_caseCollider)
            .Field("_focusData", &CasePlaceInteraction::_focusData);
    }

protected:
    void OnCreate() override;

private:
    // What is seen with a computer, and without one.
    Ref<GameObject> pcObj, _free;
    Ref<Sprite> caseSR, shadowSR, _orderGlowSR, orderIcon;
    Ref<Collider> _caseCollider;
    Ref<FocusHandler> _focusData;
};

}
