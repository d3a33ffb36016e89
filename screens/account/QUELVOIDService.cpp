#include "screens/account/QUELVOIDService.h"

#include "Core/Mail/MailBoxService.h"
#include "Core/Session/UserService.h"
#include "Core/Statistics/StatisticsService.h"
#include "backend/QUELVO_API.h"
#include "backend/data/HashableExtensions.h"
#include "backend/modules/QUELVOIDModule.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/services/SceneService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat {

namespace {

template <class T> void Crash() {
    if (T* service = T::Instance.Get()) service->Crash("");
}

// All that work for one player only.
constexpr std::array ServicesToCrash{&Crash<Core::UserService>, &Crash<Core::StatisticsService>, &Crash<MailBox::MailBoxService>};

}

void QUELVOIDService::Execute() {
    auto& accounts = QUELVOAPI::QUELVO_API::QUELVOID();
    accounts.OnShow([] { QuelvoID2::Open(true); });
    accounts.OnIdChange.Add(this, &QUELVOIDService::OnAccountChange);
    using QUELVOAPI::Data::HashableExtensions;
    HashableExtensions::OnTakenOver.Add(this, [] { LoadAnew().Forget(); });
    HashableExtensions::OnSaveFailed.Add(this, [] { ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("LOADING/save_failed")); });
}

void QUELVOIDService::OnAccountChange(const QUELVOAPI::Models::QUELVO_ID::Account* account) {
    if (account) return;
    for (const auto crash : ServicesToCrash) crash();
}

Task<> QUELVOIDService::LoadAnew() {
    co_await SceneService::LoadScene(Scene::Loading);
    ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("LOADING/played_elsewhere"));
}

}
