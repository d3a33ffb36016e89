/*
 * Ties the account state of the backend's client to the running game. Execute subscribes to the
 * client's events, and from then on each handler works by itself. A sign-out stops the session's
 * services, and an account other than the one in play makes the scene load anew. Trouble with
 * saving ends in a message, after a reload if the save was taken over. The handlers keep no state
 * of their own: they compare the account they are given with User::Instance.
 */
#include "screens/account/QUELVOIDService.h"

#include "Core/FlowGame/LeaderboardsService.h"
#include "Core/Mail/MailBoxService.h"
#include "Core/Notifications/NotificationsService.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Season/TechPassService.h"
#include "Core/Session/UserService.h"
#include "Core/Statistics/StatisticsService.h"
#include "Core/Tasks/DailyTasksService.h"
#include "Core/User/EconomyService.h"
#include "Core/User/User.h"
#include "backend/QUELVO_API.h"
#include "backend/data/HashableExtensions.h"
#include "backend/modules/QUELVOIDModule.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/services/SceneService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/account/QuelvoID2.h"
#include "screens/ads/AdsService.h"
#include "screens/dailyrewards/DailyRewardService.h"
#include "screens/people/NpcTasksService.h"
#include "screens/purchasing/IAPService.h"
#include "screens/quests/QuestsService.h"
#include "screens/tutorial/TutorialService.h"

namespace Wirecat {

namespace {

// An empty Instance is skipped, so the table can be run through whichever services exist at that
// moment. Each instantiation has the same signature, which lets unrelated service types share one
// array.
template <class T> void Crash() {
    if (T* service = T::Instance.Get()) service->Crash("");
}

// The services that work for the player who is signed in. They end with the session.
constexpr std::array ServicesToCrash{&Crash<Core::UserService>,
                                     &Crash<Core::StatisticsService>,
                                     &Crash<MailBox::MailBoxService>,
                                     &Crash<Core::EconomyService>,
                                     &Crash<IAPService>,
                                     &Crash<AdsService>,
                                     &Crash<Core::OrdersService>,
                                     &Crash<Core::FlowGame::LeaderboardsService>,
                                     &Crash<QuestsService>,
                                     &Crash<TechPass::TechPassService>,
                                     &Crash<NpcTasksService>,
                                     &Crash<Core::DailyTasksService>,
                                     &Crash<DailyRewardService>,
                                     &Crash<Core::NotificationsService>,
                                     &Crash<TutorialService>};

}

void QUELVOIDService::Execute() {
    auto& accounts = QUELVOAPI::QUELVO_API::QUELVOID();
    accounts.OnShow([] { QuelvoID2::Open(true); });
    accounts.OnIdChange.Add(this, &QUELVOIDService::OnAccountChange);
    using QUELVOAPI::Data::HashableExtensions;
    // Nobody can await inside the event, so Forget lets the task run on by itself.
    HashableExtensions::OnTakenOver.Add(this, [] { TakeOver().Forget(); });
    HashableExtensions::OnSaveFailed.Add(this, [] { ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("LOADING/save_failed")); });
    HashableExtensions::OnNoRoom.Add(this, [] { ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("LOADING/no_room_online")); });
}

void QUELVOIDService::OnAccountChange(const QUELVOAPI::Models::QUELVO_ID::Account* account) {
    if (!account) {
        // The services are stopped before the reload below is asked for.
        for (const auto crash : ServicesToCrash) crash();
    }
    // Whatever brought it about, and whether a window still waits for it: nobody plays on in another's name.
    const auto& played = Core::UserSystem::User::Instance;
    // With no user in play nothing is reloaded, so a sign-in before the game runs passes quietly.
    // If 7 is playing, account 7 changes nothing, while account 9 or null reloads. The null test
    // has to stand before the ID is read.
    if (played && (!account || account->ID != played->ID)) SceneService::LoadAnew().Forget();
}

Task<> QUELVOIDService::TakeOver() {
    // The message waits for the reload to finish, so it appears in the new session and not in the
    // one that is ending.
    co_await SceneService::LoadAnew();
    ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("LOADING/played_elsewhere"));
}

}
