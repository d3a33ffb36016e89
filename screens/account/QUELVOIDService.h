#pragma once

#include "backend/service/SingletonService.h"
#include "engine/time/Task.h"
#include "foundation/ui/CBehaviour.h"

namespace QUELVOAPI::Models::QUELVO_ID {
struct Account;
}

namespace Wirecat {

// Opens the account window for whoever asks the backend's client for it. When the player has signed out, it stops all services
// that worked for them: the next session starts new ones. When they have played on another device meanwhile, it begins anew with what
// was saved there. It also tells them when nothing can be saved here.
class QUELVOIDService : public QUELVOAPI::Service::SingletonService<QUELVOIDService, CBehaviour> {
public:
    void Execute() override;

private:
    static void OnAccountChange(const QUELVOAPI::Models::QUELVO_ID::Account* account);
    static Task<> LoadAnew();
};

}
