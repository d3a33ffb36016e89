#include "backend/modules/QUELVOIDModule.h"

#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "engine/values/Format.h"
#include "engine/values/Guid.h"

namespace QUELVOAPI::Modules {

namespace {

// A player who is known doesn't wait longer for the backend at the start of the game.
constexpr double KnownPlayerPatience = 0.9;
// Who needs an answer gets an error in the end.
constexpr double Patience = 20;
constexpr std::size_t HashLength = 8;

std::string Address(const char* version, const char* path) { return Format(QUELVO_API::Configuration().QuelvoIdRestURL, version) + path; }

JSON::Object Claims() {
    return JSON::Object()
        .Add("version", Device::Version)
        .Add("projectID", QUELVO_API::Configuration().ProjectID)
        .Add("country", Device::Region());
}

JSON::Object Connections(const std::string& anonymoumHash = {}) { return JSON::Object().Add("deviceID", Device::ID() + anonymoumHash); }

Core::Request<Models::QUELVO_ID::SignInResponse> Post(std::string url, const JSON::Object& body) {
    Core::Request<Models::QUELVO_ID::SignInResponse> request(
        {.Method = Core::Method::POST, .Url = std::move(url), .Body = body, .NeedAuth = false});
    return request.SetTimeout(Patience).SetupResponseTransform(
        [core = request.Core().get()](std::string answer) -> std::optional<std::string> {
            if (!JSON::From<Models::QUELVO_ID::SignInResponse>(answer).ID.empty()) return answer;
            core->FailUnread();
            return std::nullopt;
        });
}

void Register(const Models::QUELVO_ID::SignInResponse& answer) { QUELVO_API::QUELVOID().Storage().RegistrateAccount(answer); }

}

Core::Request<Models::QUELVO_ID::SignInResponse> QUELVOIDModule::SignUpGuest(const std::string& anonymoumHash) {
    const JSON::Object body = JSON::Object().Add("connections", Connections(anonymoumHash)).Add("claimsData", Claims());
    return Post(Address("v2", "/sign-up"), body).OnResponse(Register);
}

Core::Request<Models::QUELVO_ID::SignInResponse> QUELVOIDModule::SignInAnonymous() {
    const JSON::Object body = JSON::Object().Add("connections", Connections()).Add("claimsData", Claims());
    return Post(Address("v2", "/sign-in"), body).OnResponse(Register);
}

Core::Request<Models::QUELVO_ID::SignInResponse> QUELVOIDModule::SignInV2(const std::string& email, const std::string& password) {
    const JSON::Object body = JSON::Object().Add("email", email).Add("password", password).Add("claimsData", Claims());
    return Post(Address("v2", "/sign-in"), body).OnResponse(Register);
}

Core::Request<Models::QUELVO_ID::SignInResponse> QUELVOIDModule::Refresh(const std::string& refreshToken) {
    const JSON::Object body = JSON::Object().Add("refreshToken", refreshToken).Add("data", Claims());
    return Post(Address("v1", "/refresh"), body).OnResponse([](const SignInResponse& answer) {
        Models::QUELVO_ID::Storage& storage = QUELVO_API::QUELVOID().Storage();
        storage.UpdateAccount(answer);
        storage.ActivateAccount(answer);
    });
}

void QUELVOIDModule::Initialize(OnComplete onComplete) {
    const auto succeed = [onComplete](const SignInResponse&) { onComplete(true, nullptr); };
    const auto fail = [onComplete](const Models::RequestError& error) { onComplete(false, &error); };

    if (!HasAccounts()) {
        SignUpGuest("")
            .OnResponse(succeed)
            .OnError([this, onComplete, succeed](const Models::RequestError& error) {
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
                    onComplete(false, &error);
                }
            })
            .Execute();
        return;
    }

    const std::optional<Account> account = AuthorizedAccount();
    if (!account) {
        const Models::RequestError error(Format("No authorized account. Has {0} account(s)", Accounts().size()),
                                         "not_logged_in_any_account", {});
        return onComplete(false, &error);
    }
    Refresh(account->RefreshToken)
        .SetTimeout(KnownPlayerPatience)
        .OnResponse(succeed)
        .OnError([this, account, onComplete, succeed, fail](const Models::RequestError& error) {
            if (error.IsBackendAway()) {
                QUELVO_API::SetOffline(true);
                onComplete(true, nullptr);
            } else if (account->IsAnonymous()) {
                SignInAnonymous().OnResponse(succeed).OnError(fail).Execute();
            } else {
                _showOptions.Email = account->Email.value_or("");
                onComplete(false, &error);
            }
        })
        .Execute();
}

void QUELVOIDModule::SignUpAnother(const OnComplete& onComplete) {
    SignUpGuest(Guid::New().Digits().substr(0, HashLength))
        .OnResponse([onComplete](const SignInResponse&) { onComplete(true, nullptr); })
        .OnError([onComplete](const Models::RequestError& error) { onComplete(false, &error); })
        .Execute();
}

void QUELVOIDModule::RememberEmail(const Models::RequestError& error) {
    if (error.Key == "use_email_password") _showOptions.Email = error.Args.empty() ? "" : error.Args.front();
}

void QUELVOIDModule::Show() {
    if (_onShow) _onShow();
}

}
