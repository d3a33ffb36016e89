/*
 * Holds the signed-in accounts in memory and mirrors each change to the device. Read fills the
 * list on first use, and Write stores it in two parts: tokens in the secrets under the account's
 * ID, the rest in the settings. Registering leads through updating or adding to activation, which
 * sets the token for requests and announces a change of player. Events are raised after the list
 * has been changed.
 */
#include "backend/models/quelvo_id/Storage.h"

#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "backend/json/JSON.h"
#include "backend/modules/AuthenticationModule.h"
#include "backend/modules/QUELVOIDModule.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/storage/SecretStore.h"
#include "engine/time/Clock.h"

namespace QUELVOAPI::Models::QUELVO_ID {

namespace {

// What lies among the secrets under an account's ID.
struct Tokens {
    std::string Token;
    std::string RefreshToken;

    static void Members(auto& type) { type.Field("token", &Tokens::Token).Field("refreshToken", &Tokens::RefreshToken); }
};

void Keep(const Account& account) {
    const std::string secret = JSON::To(Tokens{account.Token, account.RefreshToken});
    // Written only when it differs, since Write passes through here for each account on any
    // change.
    if (Device::Secrets->Get(account.ID) != secret) Device::Secrets->Set(account.ID, secret);
}

}

DateTime Account::LocalNow() { return Clock::UtcNow().ToLocal(); }

const std::vector<Account>& Storage::Accounts() {
    if (!_accounts) Read();
    return *_accounts;
}

std::optional<Account> Storage::AuthorizedAccount() {
    const auto account = std::ranges::find(Accounts(), true, &Account::Authorized);
    return account == _accounts->end() ? std::nullopt : std::optional(*account);
}

void Storage::Read() {
    _accounts = JSON::From<std::vector<Account>>(Device::Settings->Get(AccountsPPKey));
    bool hadTokens = false;
    for (Account& account : *_accounts) {
        // Tokens found in the list itself win over those among the secrets; the Write below then
        // moves them there.
        if (!account.Token.empty() || !account.RefreshToken.empty()) {
            hadTokens = true;
            continue;
        }
        auto tokens = JSON::From<Tokens>(Device::Secrets->Get(account.ID));
        account.Token = std::move(tokens.Token);
        account.RefreshToken = std::move(tokens.RefreshToken);
    }
    // Written before the tokens had a place of their own.
    if (hadTokens) Write();
}

void Storage::Write() {
    // A copy is stripped, so the accounts in memory keep their tokens.
    std::vector<Account> listed = *_accounts;
    for (Account& account : listed) {
        // The secret is stored before the list is. Were the game killed in between, the old list
        // would still be there with whatever tokens it held.
        Keep(account);
        account.Token.clear();
        account.RefreshToken.clear();
    }
    Device::Settings->Set(AccountsPPKey, JSON::To(listed));
}

Account* Storage::Find(std::string_view id) {
    // Called for its loading, as _accounts is empty until then. The pointer returned below leads
    // into the vector and is void after an account is added or erased.
    Accounts();
    const auto account = std::ranges::find(*_accounts, id, &Account::ID);
    return account == _accounts->end() ? nullptr : &*account;
}

void Storage::RegistrateAccount(const Account& account) {
    if (Find(account.ID)) {
        UpdateAccount(account);
    } else {
        // Written when it is activated, not before: a game that is killed in between must not be left with an account that
        // nobody is signed in to.
        _accounts->push_back(account);
        // If the flag came in set, ActivateAccount could take this account for the one active
        // before and announce no change.
        _accounts->back().Authorized = false;
        AccountRegistered(account);
    }
    ActivateAccount(account);
}

void Storage::UpdateAccount(const Account& account) {
    Account* known = Find(account.ID);
    if (!known) return;
    const bool isAuthorized = known->Authorized;
    *known = account;
    // The incoming flag is ignored: only ActivateAccount decides who is active.
    known->Authorized = isAuthorized;
    Write();
    AccountUpdated(Account(*known));
}

void Storage::ActivateAccount(const Account& account) {
    Account* known = Find(account.ID);
    if (!known) return;
    // Must be read before the loop moves the flag, or the old and new IDs would always be equal.
    const std::optional<Account> before = AuthorizedAccount();
    for (Account& other : *_accounts) other.Authorized = &other == known;
    Modules::AuthenticationModule::TOKEN = known->Token;
    Write();
    const Account now = *known;
    if (!before || before->ID != now.ID) QUELVO_API::QUELVOID().OnAccountChange(&now);
}

// Takes a copy: the account may be one of the list, which moves up meanwhile.
void Storage::Remove(Account account) {
    // This also loads the list, which the next line needs.
    const std::optional<Account> before = AuthorizedAccount();
    std::erase_if(*_accounts, [&](const Account& other) { return other.ID == account.ID; });
    Modules::AuthenticationModule::TOKEN.clear();
    Write();
    Device::Secrets->Delete(account.ID);
    AccountRemoved(account);
    if (!before || before->ID == account.ID) QUELVO_API::QUELVOID().OnAccountChange(nullptr);
}

}
