#pragma once

#include "backend/models/quelvo_id/Account.h"
#include "engine/objects/Event.h"

namespace QUELVOAPI::Models::QUELVO_ID {

// The accounts that have signed in on this device, at most one of them active. They are read once and then kept in memory;
// each change is on the device when the call returns. The tokens lie apart from the list, among the secrets.
class Storage {
public:
    static constexpr const char* AccountsPPKey = "QID_ACCOUNTS";

    const std::vector<Account>& Accounts();
    // The active one.
    std::optional<Account> AuthorizedAccount();

    // A new account, one that took new data from the service, one that left.
    Event<const Account&> AccountRegistered;
    Event<const Account&> AccountUpdated;
    Event<const Account&> AccountRemoved;

    // Takes an account in, or its new data if it is known, and makes it the active one.
    void RegistrateAccount(const Account& account);
    void UpdateAccount(const Account& account);
    // From now on the backend's requests carry its token.
    void ActivateAccount(const Account& account);
    // The next request gets a new token for the account that is still active.
    void Remove(Account account);

private:
    Account* Find(std::string_view id);
    void Read();
    void Write();

    std::optional<std::vector<Account>> _accounts;
};

}
