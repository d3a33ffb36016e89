/*
 * Carries a request from its execution to its callbacks. Execute settles the account and the
 * token, then starts the transfer or the work that stands in for it. An answer goes through
 * InternalResponse and decode to Response, and a failed transfer through Fail to Error. Fail and
 * FetchToken both lead back to Execute, with _authTries limiting how often a token is fetched.
 */
#include "backend/core/RequestCore.h"

#include "backend/QUELVO_API.h"
#include "backend/core/RequestProcessor.h"
#include "backend/modules/AuthenticationModule.h"
#include "backend/modules/QUELVOIDModule.h"
#include "backend/service/QUELVOAPIService.h"
#include "engine/values/Format.h"
#include "engine/values/Guid.h"

namespace QUELVOAPI::Core {

namespace {

constexpr std::size_t IdLength = 8;
constexpr int StatusUnauthorized = 401;
constexpr int StatusLoopDetected = 508;

// Calls a copy: a callback may add others, which wait for the next time.
template <class Callbacks, class... Args> void Call(const Callbacks& chain, const Args&... args) {
    for (const auto& callback : Callbacks(chain)) callback(args...);
}

}

RequestCore::RequestCore(ContentType responseType) : ID(Guid::New().Digits().substr(0, IdLength)), responseType(responseType) {}

std::string RequestCore::URL() const { return url.empty() ? QUELVO_API::Configuration().RestURL + path : url; }

void RequestCore::SetBody(ContentType type, std::string bytes) {
    contentType = type;
    content = std::move(bytes);
}

// Runs again after a token fetch or a refusal, so the onExecute callbacks may be called several
// times for one request.
void RequestCore::Execute() {
    Call(onExecute);
    // Comes after the callbacks, so one of them can still cancel. The request then ends without an
    // error or a finish.
    if (_cancelationRequested) return;
    if (work) return work(*this);
    const auto active = NeedAuth ? QUELVO_API::QUELVOID().AuthorizedAccount() : std::nullopt;
    // Bound at the first execution and kept, so if another account is signed in when a retry comes
    // round, the request fails instead of being sent in the wrong name.
    if (active && account.empty()) account = active->ID;
    if (active && account != active->ID) return Error(AuthFailed());
    if (IsAuthorized() && Modules::AuthenticationModule::TOKEN.empty()) return FetchToken();

    Service::QUELVOAPIService* host = Service::QUELVOAPIService::GetInstance();
    if (!host) throw Exception("The backend's client is not running");
    switch (method) {
    case Method::GET:
    case Method::POST:
    case Method::DELETE:
    case Method::HEAD:
        // The handle is kept so that Cancel can stop the transfer.
        _transfer = host->StartRoutine(RequestProcessor::Transfer(shared_from_this()));
        break;
    case Method::LOCALPUT:
        RequestProcessor::LSet(shared_from_this()).Forget();
        break;
    default:
        throw Exception("Requests of this method can't be executed");
    }
}

bool RequestCore::IsAuthorized() const {
    if (!NeedAuth) return false;
    return QUELVO_API::Configuration().AuthMethod == Models::Configuration::AuthenticationMethod::Default ||
           QUELVO_API::QUELVOID().AuthorizedAccount();
}

void RequestCore::FetchToken() {
    if (_authTries >= maxAuthAttempts) return Error(AuthFailed());
    _authTries++;
    // The finish follows success and failure alike, so Execute decides what comes next by whether
    // there is a token now. Holding self keeps the request alive meanwhile.
    const auto fetch = [this](const auto& request) { request.OnFinish([self = shared_from_this()] { self->Execute(); }).Execute(); };
    if (QUELVO_API::Configuration().AuthMethod == Models::Configuration::AuthenticationMethod::Default)
        return fetch(QUELVO_API::Authentication().Authenticate(QUELVO_API::Options()));
    // There is an account here: Execute calls this only when IsAuthorized holds, which needs one
    // under any method but Default.
    const auto active = QUELVO_API::QUELVOID().AuthorizedAccount().value();
    fetch(QUELVO_API::QUELVOID().Refresh(active.RefreshToken).OnError([active](const Models::RequestError& error) {
        // It was deleted: on another device, or here by a call whose answer was lost.
        if (error.Key == "user_not_found") QUELVO_API::QUELVOID().LogOut(active);
    }));
}

Models::RequestError RequestCore::AuthFailed() const {
    Models::RequestError error(Format("Authentication failed. Attempts: {0}", _authTries), "auth_failed", {});
    error.responseCode = StatusLoopDetected;
    return error;
}

// The flag is never reset, so a cancelled request can't be executed again.
void RequestCore::Cancel() {
    _transfer.Stop();
    _cancelationRequested = true;
}

void RequestCore::Progress(const Addons::RequestProgress& progress) {
    try {
        Call(onProgress, progress);
    } catch (const std::exception&) {} // The answer matters more than whoever shows its progress.
}

void RequestCore::InternalResponse(std::string bytes) {
    if (responseTransform) {
        std::optional<std::string> changed = responseTransform(std::move(bytes));
        // Neither a response nor a finish is reported in this case.
        if (!changed) return;
        bytes = std::move(*changed);
    }
    rawResponse = bytes;
    decode(*this, std::move(bytes));
}

void RequestCore::Response(const void* value) {
    if (_cancelationRequested) return;
    Call(onResponse, value);
    Call(onFinish);
}

void RequestCore::Error(const Models::RequestError& error) {
    Call(onError, error);
    Call(onFinish);
}

// If tokens are fetched but refused with 401 each time, a request that began with a token is sent
// three times: _authTries is 0, then 1, and both refusals are marked as retried. At 2 it gives up.
void RequestCore::Fail(Models::RequestError error) {
    // A request that has no token to change would be refused for ever.
    const bool isRefused = error.responseCode == StatusUnauthorized && IsAuthorized();
    error.IsRetried = isRefused && _authTries < maxAuthAttempts;
    Error(error);
    // Checked after the callbacks, so one that cancels on the error prevents the retry.
    if (!isRefused || _cancelationRequested) return;
    if (!error.IsRetried) return Error(AuthFailed());
    // An empty token makes Execute fetch a new one instead of sending the refused one again.
    Modules::AuthenticationModule::TOKEN.clear();
    Execute();
}

// Goes straight to Error, so an unreadable answer is not retried. Bundles get a key of their own,
// by which callers can tell them apart.
void RequestCore::FailUnread() {
    Models::RequestError error = Models::RequestError::ConnectionError(URL(), 0, "The answer can't be understood");
    if (responseType == ContentType::ASSETBUNDLE) error.Key = "assetbundle_load_create_error";
    Error(error);
}

}
