/*
 * Offers the way to the page without ads, at most once for each user and calendar day of the
 * server's clock. Open looks at the purchase, the tutorial and the stored day before it shows
 * anything.
 */
#include "screens/store/NoADSPopUp.h"

#include "Core/Purchasing/PurchaseData.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "backend/core/Device.h"
#include "backend/json/JSON.h"
#include "engine/storage/KeyValueStore.h"
#include "foundation/time/ServerTime.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/store/IAPStoreController.h"

namespace Wirecat {

using Core::UserSystem::User;
using QUELVOAPI::Device;

namespace {

constexpr const char* NoAdsPage = "no_ads";

}

bool NoADSPopUp::Open() {
    const User& user = *User::Instance;
    if (user.NonConsumablePurchases->RemoveAds || !user.Statistics->TutorCompletedOnPrevSession()) return false;
    // The user's ID is in the key, so another account on the same device has its own day.
    const std::string key = "no_ads_popup#" + user.ID;
    const DateTime today = ServerTime::Now().Date();
    if (QUELVOAPI::JSON::From<DateTime>(Device::Settings->Get(key)) == today) return false;
    // Only the date is compared: after a showing at 23:50 another may follow at 00:10.
    Device::Settings->Set(key, ToJson(today));
    PrefabsService::OpenUIInEmptyCanvas("NoADSPopUp", PrefabType::Global);
    return true;
}

void NoADSPopUp::OnStart() {
    AddToPanelsPool();
    declineBtn->OnClick.Add(this, &NoADSPopUp::Close);
    _storeBtn->OnClick.Add(this, [this] {
        Close();
        // ScrollToPage waits some frames by itself, so it can be called on a store that was just
        // made.
        IAPStoreController::Open()->ScrollToPage(NoAdsPage);
    });
}

void NoADSPopUp::Close() { RmDropFromPool(); }

}
