/*
 * Opens the store on a press and shows on the button how many loot boxes the player holds. The
 * badge is drawn once at the start and again at each change of the collection. It reads the
 * inventory afresh each time, so it keeps no count of its own.
 */
#include "screens/store/IAPOpenButton.h"

#include "Core/User/User.h"
#include "screens/hud/RewardsController.h"
#include "screens/store/IAPStoreController.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

constexpr int MostCounted = 9;

}

void IAPOpenButton::OnStart() {
    _IAPBtn->OnClick.Add(this, &IAPStoreController::Open);
    User::Instance->Inventory->LootBoxes.CollectionChanged.Add(this, [this](const auto& change) {
        for (const auto& box : change.NewItems) {
            // Whoever is in the store sees them there.
            if (RewardsController::Instance && !IAPStoreController::Instance)
                RewardsController::Instance->SpawnOtherReward(_IAPBtn->Object(), "chest-" + NameOf(box->LootBoxType), "+1");
        }
        UpdateNotification();
    });
    UpdateNotification();
}

// Nine boxes show as 9 and ten as 9+, so the text stays short. With none the badge is hidden.
void IAPOpenButton::UpdateNotification() {
    const int count = User::Instance->Inventory->LootBoxes.Count();
    notificationText->SetText(count > MostCounted ? "9+" : Readable(count));
    notification->SetActive(count > 0);
}

}
