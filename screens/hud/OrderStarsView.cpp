/*
 * Shows the balance of stars, at the start and after each change. Change sends a gain through
 * RewardsController if this is the newest view; a loss, an older view or a missing controller
 * leads straight to Show.
 */
#include "screens/hud/OrderStarsView.h"

#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

using namespace Core::UserSystem;

void OrderStarsView::OnStart() {
    const SValue<float>& stars = (*User::Instance->Wallet)[CurrencyType::STAR];
    Show(stars.Value());
    stars.OnValueChanged.Add(this, &OrderStarsView::Change);
    QuelvoLocalization::OnLocalizationChanged().Add(this, [this] { Show((*User::Instance->Wallet)[CurrencyType::STAR].Value()); });
}

void OrderStarsView::Change(float before, float now) {
    RewardsController* rewards = RewardsController::Instance.Get();
    if (now <= before || !rewards || _views.back() != this) return Show(now);
    // The view may be gone when the stars land, hence the Ref. Each flight brings its own amount:
    // after 10, 12 and 15 the first landing shows 12, the second 15.
    rewards->SpawnReputationReward(_icon->Object(), static_cast<int>(now - before), [self = Ref<OrderStarsView>(this), now] {
        if (self) self->Show(now);
    });
}

void OrderStarsView::Show(float stars) { _value->SetText(Format("{0:N0}", std::trunc(stars))); }

}
