#include "screens/account/QUELVOIDService.h"

#include "backend/QUELVO_API.h"
#include "backend/modules/QUELVOIDModule.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat {

void QUELVOIDService::Execute() {
    auto& accounts = QUELVOAPI::QUELVO_API::QUELVOID();
    accounts.OnShow([] { QuelvoID2::Open(true); });
    accounts.OnIdChange.Add(this, &QUELVOIDService::OnAccountChange);
}

void QUELVOIDService::OnAccountChange(const QUELVOAPI::Models::QUELVO_ID::Account* account) {
    if (account) return;
    for (const auto& crash : _servicesToCrash) crash();
}

}
