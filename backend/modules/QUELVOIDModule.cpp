/*
 * Builds the requests that sign players up and in, change their accounts and delete them, and
 * chooses at the start of the game which of them to send. Calls that answer with an account go
 * through Post, which fails an answer without an ID; most then hand the account to the storage
 * through Register or Update. Calls whose answer carries nothing go through Tell. The helpers
 * reach the storage through QUELVO_API, not through a module passed to them. What a handler must
 * know of the active account is read while the request is built, since another account may be
 * active when the answer comes.
 */
#include "backend/modules/QUELVOIDModule.h"

#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/values/Format.h"
#include "engine/values/Guid.h"

namespace QUELVOAPI::Modules {

namespace {

// A player who is known doesn't wait longer for the backend at the start of the game.
constexpr double KnownPlayerPatience = 0.9;
// Whoever needs an answer gets an error in the end.
constexpr double Patience = 20;
// How many digits of a new GUID are put behind the device's ID to get one more guest.
constexpr std::size_t HashLength = 8;
// The account that has got an address, or is about to, and no password yet.
constexpr const char* PasswordOwedMark = "QUELVOID_PasswordOwed";

// The version fills the placeholder in the configured URL. The path is joined on as it is, so it
// has to bring its own slash, as "/sign-up" does.
std::string Address(const char* version, const char* path) { return Format(QUELVO_API::Configuration().QuelvoIdRestURL, version) + path; }

JSON::Object Claims() {
    return JSON::Object()
        .Add("version", Device::Version)
        .Add("projectID", QUELVO_API::Configuration().ProjectID)
        .Add("country", Device::Region());
}

// The hash follows the device's ID with nothing between them: "abc" and "1f2e3d4c" give
// "abc1f2e3d4c". Signing in finds an account only under the same hash that it was signed up with;
// an empty one leaves the plain ID.
JSON::Object Connections(const std::string& anonymoumHash = {}) { return JSON::Object().Add("deviceID", Device::ID() + anonymoumHash); }

using Models::QUELVO_ID::SignInResponse;

enum class Auth { No, Yes };

Core::Request<SignInResponse> Post(std::string url, Auth auth, const JSON::Object& body) {
    const Core::Request<SignInResponse> request(
        {.Method = Core::Method::POST, .Url = std::move(url), .Body = body, .NeedAuth = auth == Auth::Yes});
    // Runs on the raw text before any handler gets an account. The core is captured as a plain
    // pointer, so the transform doesn't own the request that it belongs to.
    request.SetupResponseTransform([core = request.Core().get()](std::string answer) -> std::optional<std::string> {
        // An account without an ID would be stored as if it were real, so such an answer becomes
        // an error instead.
        if (!JSON::From<SignInResponse>(answer).ID.empty()) return answer;
        core->FailUnread();
        return std::nullopt;
    });
    return request.SetTimeout(Patience);
}

// A call whose answer says nothing but that it went well.
Core::Request<std::string> Tell(std::string url, Auth auth, const JSON::Object& body) {
    const Core::Request<std::string> request(
        {.Method = Core::Method::POST, .Url = std::move(url), .Body = body, .NeedAuth = auth == Auth::Yes});
    return request.SetTimeout(Patience);
}

Models::QUELVO_ID::Storage& Stored() { return QUELVO_API::QUELVOID().Storage(); }
// For answers that sign somebody in; Update is for changes to an account that is signed in
// already.
void Register(const SignInResponse& answer) { Stored().RegistrateAccount(answer); }
void Update(const SignInResponse& answer) { Stored().UpdateAccount(answer); }
// Empty when nobody is signed in.
std::string ActiveId() {
    const auto account = Stored().AuthorizedAccount();
    return account ? account->ID : "";
}
// For an answer that says that the account which is active now is gone. Another one may be active when it comes.
auto RemovingActive() {
    // The copy is made when RemovingActive is called, not when its result is. If A asks to be
    // deleted and B signs in meanwhile, A is still the one that is removed.
    return [account = Stored().AuthorizedAccount()] {
        if (account) Stored().Remove(*account);
    };
}

// The key is kept as a bare pointer and must outlive the request. The answer only lists the files:
// a task that nobody waits for compares them with the device, and the callback hears from that
// task.
QUELVOIDModule::Images GetImages(const char* path, const char* key, Models::QUELVO_ID::ImageCache::Callback callback) {
    const QUELVOIDModule::Images request({.Url = Address("v2", path), .NeedAuth = false});
    return request.SetTimeout(Patience).OnResponse([key, callback = std::move(callback)](const auto& files) {
        Models::QUELVO_ID::ImageCache::CheckLocalData(files, key, callback).Forget();
    });
}

}

Core::Request<SignInResponse> QUELVOIDModule::SignUpGuest(const std::string& anonymoumHash) {
    const JSON::Object body = JSON::Object().Add("connections", Connections(anonymoumHash)).Add("claimsData", Claims());
    return Post(Address("v2", "/sign-up"), Auth::No, body).OnResponse(Register);
}

Core::Request<SignInResponse> QUELVOIDModule::SignUpNewGuest() {
    // Drawn once, outside the lambda, so that the sign-up and the sign-in after it use the same
    // ID.
    const std::string hash = Guid::New().Digits().substr(0, HashLength);
    // To the caller this is one request, though up to two are sent: the inner ones pass their
    // outcome on to the outer one. The lambda holds this, so the module must live until it is
    // done.
    return Core::RequestsWrapper<SignInResponse>([this, hash](const auto& request) {
        const auto succeed = [request](const SignInResponse& answer) { request.Response(answer); };
        const auto fail = [request](const Models::RequestError& error) { request.Error(error); };
        SignUpGuest(hash)
            .OnResponse(succeed)
            .OnError([this, hash, succeed, fail](const Models::RequestError& error) {
                // The first answer was lost, and the call was sent once more by itself.
                if (error.Key == "connections_registered")
                    SignInAnonymous(hash).OnResponse(succeed).OnError(fail).Execute();
                else
                    fail(error);
            })
            .Execute();
    });
}

Core::Request<SignInResponse> QUELVOIDModule::SignInAnonymous(const std::string& anonymoumHash) {
    const JSON::Object body = JSON::Object().Add("connections", Connections(anonymoumHash)).Add("claimsData", Claims());
    return Post(Address("v2", "/sign-in"), Auth::No, body).OnResponse(Register);
}

// Shares its path with SignInAnonymous; the address and password stand where the device's
// connections would.
Core::Request<SignInResponse> QUELVOIDModule::SignInV2(const std::string& email, const std::string& password) {
    const JSON::Object body = JSON::Object().Add("email", email).Add("password", password).Add("claimsData", Claims());
    return Post(Address("v2", "/sign-in"), Auth::No, body).OnResponse(Register);
}

Core::Request<SignInResponse> QUELVOIDModule::Refresh(const std::string& refreshToken) {
    const JSON::Object body = JSON::Object().Add("refreshToken", refreshToken).Add("data", Claims());
    // ActiveId is read now, as the request is built, and compared when the answer comes. With A
    // active, refreshing B's token makes B the active account, unless the active one has changed
    // in between.
    return Post(Address("v1", "/refresh"), Auth::No, body).OnResponse([before = ActiveId()](const SignInResponse& answer) {
        // Done whoever is active, so that the new token isn't lost when the account isn't
        // activated.
        Stored().UpdateAccount(answer);
        // Somebody else may have signed in since it was asked for, and stays.
        if (ActiveId() == before) Stored().ActivateAccount(answer);
    });
}

Core::Request<SignInResponse> QUELVOIDModule::CheckEmail(const std::string& email) {
    return Post(Address("v2", "/account/email/check"), Auth::Yes, JSON::Object().Add("email", email));
}

Core::Request<SignInResponse> QUELVOIDModule::SetEmail(const std::string& email, const std::string& verificationCode) {
    const JSON::Object body = JSON::Object().Add("email", email).Add("verificationCode", verificationCode);
    const auto account = AuthorizedAccount();
    // We note it before it is sent: the game may end before the answer comes.
    Device::Settings->Set(PasswordOwedMark, account ? account->ID : "");
    return Post(Address("v2", "/account/email/set"), Auth::Yes, body).OnResponse(Update);
}

bool QUELVOIDModule::OwesPassword() {
    const auto account = AuthorizedAccount();
    // The mark names one account, so others on this device owe nothing. If SetEmail failed, its
    // mark stays behind, but doesn't count as long as the account is a guest's.
    return account && !account->IsAnonymous() && Device::Settings->Get(PasswordOwedMark) == account->ID;
}

Core::Request<SignInResponse> QUELVOIDModule::SetPassword(const std::string& password) {
    return Post(Address("v2", "/account/password/set"), Auth::Yes, JSON::Object().Add("password", password))
        .OnResponse([](const SignInResponse& answer) {
            Update(answer);
            // Only an answer clears the mark. When it gets lost, the player is asked for a
            // password again.
            Device::Settings->Delete(PasswordOwedMark);
        });
}

Core::Request<SignInResponse> QUELVOIDModule::SetBirthNGenderData(const std::optional<DateTime>& birthDate,
                                                                  Models::QUELVO_ID::Gender gender) {
    const JSON::Object body = JSON::Object().Add("birthDate", birthDate).Add("gender", gender);
    return Post(Address("v2", "/account/birth-gender/set"), Auth::Yes, body).OnResponse(Update);
}

Core::Request<SignInResponse> QUELVOIDModule::SetAvatarNNickData(const std::string& avatar, const std::string& avatarBg,
                                                                 const std::string& nickName) {
    const JSON::Object body = JSON::Object().Add("avatar", avatar).Add("avatarBg", avatarBg).Add("nickName", nickName);
    return Post(Address("v2", "/account/avatar-nick/set"), Auth::Yes, body).OnResponse(Update);
}

Core::Request<std::string> QUELVOIDModule::RequestPasswordChange(const std::string& email) {
    return Tell(Address("v2", "/account/password/request-change"), Auth::No, JSON::Object().Add("email", email));
}

// Needs no token, since whoever has forgotten a password may not be signed in; the address and the
// code say whose it is. Nothing on this device changes, and nobody is signed in by it.
Core::Request<std::string> QUELVOIDModule::ChangePassword(const std::string& email, const std::string& password,
                                                          const std::string& verificationCode) {
    const JSON::Object body = JSON::Object().Add("email", email).Add("password", password).Add("verificationCode", verificationCode);
    return Tell(Address("v2", "/account/password/change"), Auth::No, body);
}

QUELVOIDModule::Images QUELVOIDModule::GetAccountAvatars(Models::QUELVO_ID::ImageCache::Callback callback) {
    return GetImages("/account-avatars", Models::QUELVO_ID::ImageCache::Avatars, std::move(callback));
}

QUELVOIDModule::Images QUELVOIDModule::GetAccountBGs(Models::QUELVO_ID::ImageCache::Callback callback) {
    return GetImages("/account-bgs", Models::QUELVO_ID::ImageCache::Backgrounds, std::move(callback));
}

Core::Request<std::string> QUELVOIDModule::DeleteAccountRequest() {
    return Tell(Address("v2", "/delete/request"), Auth::Yes, JSON::Object());
}

Core::Request<std::string> QUELVOIDModule::DeleteAccountConfirm(const std::string& verificationCode) {
    return Tell(Address("v2", "/delete/confirm"), Auth::Yes, JSON::Object().Add("verificationCode", verificationCode))
        .OnResponse([remove = RemovingActive()](const auto&) { remove(); });
}

Core::Request<GDPRModule::DeleteResponse> QUELVOIDModule::Delete(const std::string& password) {
    return QUELVO_API::GDPR().TovrDelete(password).OnResponse([remove = RemovingActive()](const GDPRModule::DeleteResponse& answer) {
        // An answer can arrive and still say that nothing was deleted; the account then stays on
        // this device.
        if (answer.Deleted) remove();
    });
}

// Takes one of three ways: without accounts it signs up a guest, with accounts but no active one
// it fails without a call, and otherwise it refreshes the active one. The error passed to
// onComplete lives only during that call, so it must be copied to be kept.
void QUELVOIDModule::Initialize(OnComplete onComplete) {
    const auto succeed = [onComplete](const SignInResponse&) { onComplete(true, nullptr); };
    const auto fail = [onComplete](const Models::RequestError& error) { onComplete(false, &error); };

    if (!HasAccounts()) {
        SignUpGuest("")
            .OnResponse(succeed)
            .OnError([this, onComplete, succeed](const Models::RequestError& error) {
                // The storage here is empty, yet the backend knows this device, so its account is
                // signed in to rather than made anew.
                if (error.Key == "connections_registered") {
                    SignInAnonymous()
                        .OnResponse(succeed)
                        .OnError([this, onComplete](const Models::RequestError& refusal) {
                            // The account that this device has may still be had at the next try.
                            if (refusal.IsBackendAway()) return onComplete(false, &refusal);
                            RememberEmail(refusal);
                            SignUpAnother(onComplete);
                        })
                        .Execute();
                } else if (error.Key == "use_email_password") {
                    RememberEmail(error);
                    SignUpAnother(onComplete);
                } else {
                    // Nothing has been stored, so the next call of Initialize begins with the
                    // sign-up again.
                    onComplete(false, &error);
                }
            })
            .Execute();
        return;
    }

    const std::optional<Account> account = AuthorizedAccount();
    // No guest is made here, as the device does have accounts; the caller gets an error made on
    // the spot.
    if (!account) {
        const Models::RequestError error(Format("No authorized account. Has {0} account(s)", Accounts().size()),
                                         "not_logged_in_any_account", {});
        return onComplete(false, &error);
    }
    // The shorter limit is set after Refresh has set its own: 0.9 takes the place of 20.
    Refresh(account->RefreshToken)
        .SetTimeout(KnownPlayerPatience)
        .OnResponse(succeed)
        .OnError([this, account, onComplete, succeed, fail](const Models::RequestError& error) {
            // Counts as success, without an error: the player is known and goes on offline.
            if (error.IsBackendAway()) {
                QUELVO_API::SetOffline(true);
                onComplete(true, nullptr);
            } else if (account->IsAnonymous()) {
                // The backend did answer, but refused the token. A guest has no password to ask
                // for, so the device's ID is tried instead.
                SignInAnonymous().OnResponse(succeed).OnError(fail).Execute();
            } else {
                // Only the player can give the password, so the address is kept for the account
                // window and the start ends as failed.
                _showOptions.Email = account->Email.value_or("");
                onComplete(false, &error);
            }
        })
        .Execute();
}

void QUELVOIDModule::SignUpAnother(const OnComplete& onComplete) {
    SignUpNewGuest()
        .OnResponse([onComplete](const SignInResponse&) { onComplete(true, nullptr); })
        .OnError([onComplete](const Models::RequestError& error) { onComplete(false, &error); })
        .Execute();
}

// The error's first argument is the address to sign in with; without arguments the old one is
// cleared. Errors with other keys leave it as it was.
void QUELVOIDModule::RememberEmail(const Models::RequestError& error) {
    if (error.Key == "use_email_password") _showOptions.Email = error.Args.empty() ? "" : error.Args.front();
}

void QUELVOIDModule::Show() {
    // Does nothing until the account window has set its callback with OnShow.
    if (_onShow) _onShow();
}

}
