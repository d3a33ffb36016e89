#pragma once

#include "Core/User/User.h"
#include "backend-data/core/IErrorNotify.h"

namespace Wirecat::Core::Managers {

// What the rules over a player's state work with.
struct Session {
    std::shared_ptr<UserSystem::User> User;
    std::function<DateTime()> GetTimeNow;
    // Hears why something was refused. There may be none.
    std::shared_ptr<QUELVOAPI::Data::IErrorNotify> ErrorNotify;
};

// The base of the managers, which hold the rules over the player's state: one for each part of it. A manager is made when the
// player's record has been loaded, and lives as long as the session. It tests a request first: one that is refused changes
// nothing, is reported by its reason and answers false. All that it changes is changed, and saved, together.
class ManagerBase {
protected:
    explicit ManagerBase(Session session) : _session(std::move(session)) {}

    UserSystem::User& User() const { return *_session.User; }
    // The player's own time, which never goes back: for whatever they wait for.
    DateTime TimeNow() const;
    // The player's own day, of which none comes twice: for whatever comes with one.
    DateTime Today() const;
    // The time that is the same for everybody: for what begins and ends on a date.
    DateTime WorldTime() const { return _session.GetTimeNow(); }
    // Reports a reason, by its key or as an error, and is false.
    template <class Reason> bool Refuse(const Reason& reason) const {
        if (_session.ErrorNotify) _session.ErrorNotify->Notify(reason);
        return false;
    }

private:
    Session _session;
};

}
