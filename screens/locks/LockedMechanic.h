#pragma once

#include "engine/motion/Animation.h"
#include "engine/ui/Button.h"
#include "screens/catalogue/CurrencyTransactionView.h"

namespace Wirecat {

// A padlock over something that the player has to buy, with its price. It rattles now and then, and jumps off when it is bought.
class LockedMechanic : public Component {
public:
    static void Members(auto& type) {
        type.Field("_mechanicId", &LockedMechanic::_mechanicId)
            .Field("_unlockPrice", &LockedMechanic::_unlockPrice)
            .Field("_unlockBtn", &LockedMechanic::_unlockBtn)
            .Field("_unlockAnimation", &LockedMechanic::_unlockAnimation)
            .Field("_lockShakeAnimation", &LockedMechanic::_lockShakeAnimation)
            .Field("_shortestRest", &LockedMechanic::_shortestRest)
            .Field("_longestRest", &LockedMechanic::_longestRest);
    }

protected:
    void OnStart() override;
    void OnEnable() override;

private:
    void OnClicked();
    Routine JumpOff();
    Routine Rattle();

    std::string _mechanicId;
    Ref<CurrencyTransactionView> _unlockPrice;
    Ref<Button> _unlockBtn;
    Ref<Animation> _unlockAnimation, _lockShakeAnimation;
    // Seconds between two rattles.
    float _shortestRest = 3, _longestRest = 6;
};

}
