#pragma once

#include "Core/Orders/Order.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"
#include "screens/orders/RequirementsPlace.h"

namespace Wirecat {

// Keeps an order in view while the player works for it: in one line, from which all of its wishes drop out when it is pressed. When
// the customer has paid, it is gone.
class PinController : public Component {
public:
    using Pointer = std::shared_ptr<Core::Orders::Order>;

    const Pointer& Order() const { return _order; }
    // The computer may be null.
    void Init(const Pointer& order, std::shared_ptr<const Core::ComputerSystem::Computer> pc);
    // How many wishes are met, with a tick when nothing else is left to do; or, when only a part is missing without which nobody takes the
    // computer, the first such part. To be called when the computer has changed.
    void ShowCount() const;
    // Back to the line, if all is shown.
    void HideBigPanel();

    static void Members(auto& type) {
        type.Field("requirementsPlace", &PinController::requirementsPlace)
            .Field("_face", &PinController::_face)
            .Field("_customer", &PinController::_customer)
            .Field("_count", &PinController::_count)
            .Field("_tick", &PinController::_tick)
            .Field("actionBtn", &PinController::actionBtn)
            .Field("btnIcon", &PinController::btnIcon)
            .Field("_fold", &PinController::_fold)
            .Field("animationDuration", &PinController::animationDuration)
            .Field("_givesWay", &PinController::_givesWay);
    }

protected:
    void OnCreate() override;

private:
    void OnActionBtnClick();

    Ref<RequirementsPlace> requirementsPlace;
    Ref<Image> _face;
    // Missing where there is little room.
    Ref<Label> _customer;
    Ref<Label> _count, btnIcon;
    // Seen when nothing is left to do.
    Ref<GameObject> _tick;
    Ref<Button> actionBtn;
    // Lies among the wishes, where Escape finds it first.
    Ref<Button> _fold;
    float animationDuration = 0.3f;
    // Whether the next press elsewhere puts the wishes away, because they lie over what the player works with.
    bool _givesWay = false;
    Pointer _order;
    std::shared_ptr<const Core::ComputerSystem::Computer> _pc;
    // Whether there is only the line.
    bool isToggled = true;
};

}
