#include "screens/account/QUELVOIDService.h"

#include "Core/Session/StatisticsService.h"
#include "Core/Session/UserService.h"
#include "backend/QUELVO_API.h"
#include "backend/modules/QUELVOIDModule.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat {

namespace {

template <class T> void Crash() {
    if (T* service = T::Instance.Get()) service->Crash("");
}

// All that work for one player only.
constexpr std::array ServicesToCrash{&Crash<Core::UserService>, &Crash<Core::StatisticsService>};

}

void QUELVOIDService::Execute() {
    auto& accounts = QUELVOAPI::QUELVO_API::QUELVOID();
    accounts.OnShow([] { QuelvoID2::Open(true); });
    accounts.OnIdChange.Add(this, &QUELVOIDService::OnAccountChange);
}

void QUELVOIDService::OnAccountChange(const QUELVOAPI::Models::QUELVO_ID::Account* account) {
    if (account) return;
    for (const auto crash : ServicesToCrash) crash();
}

}
