#include "screens/hud/OrderStarsView.h"

#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

using namespace Core::UserSystem;

void OrderStarsView::OnStart() {
    const SValue<float>& stars = (*User::Instance()->Wallet)[CurrencyType::STAR];
    Show(stars.Value());
    stars.OnValueChanged.Add(this, [this](float before, float now) {
        if (now > before && RewardsController::instance)
            RewardsController::instance->SpawnReputationReward(_icon->Object(), static_cast<int>(now - before), [this, now] { Show(now); });
        else
            Show(now);
    });
}

void OrderStarsView::Show(float stars) { _value->SetText(Format("{0:N0}", std::trunc(stars))); }

}
