#pragma once

#include "backend/service/SingletonService.h"
#include "engine/time/Task.h"
#include "foundation/ui/CBehaviour.h"

namespace QUELVOAPI::Models::QUELVO_ID {
struct Account;
}

namespace Wirecat {

// Opens the account window for whoever asks the backend's client for it. When the player has signed out, it stops all services
// that worked for them: the next session starts new ones. The game begins anew whenever the active account is no longer the one that
// plays, and when it was played on another device meanwhile, with what was saved there. It also tells the player when nothing can be
// saved here.
class QUELVOIDService : public QUELVOAPI::Service::SingletonService<QUELVOIDService, CBehaviour> {
public:
    void Execute() override;

private:
    static void OnAccountChange(const QUELVOAPI::Models::QUELVO_ID::Account* account);
    // Begins anew with what was saved on another device, and says so.
    static Task<> TakeOver();
};

}
