/*
 * Runs one WebSocket session from Execute to its end and turns what the socket reports into calls
 * of the registered callbacks. Execute checks the conditions, creates the socket and starts
 * Listen, which drains the news each frame and passes it to Hear; HearText then separates the
 * answer about authorization from ordinary messages. The callback chains and the socket are shared
 * by all of these, and both are released when Listen ends.
 */
#include "backend/core/WSSessionCore.h"

#include "backend/QUELVO_API.h"
#include "backend/core/ApiDebugger.h"
#include "backend/json/JSON.h"
#include "backend/models/wss/WSResponse.h"
#include "backend/modules/AuthenticationModule.h"
#include "backend/service/QUELVOAPIService.h"
#include "engine/data/JsonValue.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Core {

namespace {

// Calls a copy, since a callback may add others or close the session. One that fails doesn't end the connection of the others.
template <class Callbacks, class... Args> void Call(const Callbacks& chain, const Args&... args) {
    for (const auto& callback : Callbacks(chain)) {
        try {
            callback(args...);
        } catch (const std::exception& error) { ApiDebugger::LogError(error.what()); }
    }
}

bool IsEncrypted(const std::string& url) { return url.starts_with("wss:") || url.starts_with("https:"); }

}

// Joined as they stand, so a slash between the two has to come from one of them.
std::string WSSessionCore::URL() const { return QUELVO_API::Configuration().WsURL + path; }

void WSSessionCore::Execute() {
    if (!Modules::AuthenticationModule::IsAuthorized()) throw Exception("QUELVOAPI is not Authorized right now!");
    // The token goes over this line as well: it is as safe as the one that requests take.
    const bool isExposed = IsEncrypted(QUELVO_API::Configuration().RestURL) && !IsEncrypted(URL());
    // With requests over https and this line over ws, it throws outside Development. If requests
    // are unencrypted as well, it doesn't.
    if (isExposed && QUELVO_API::Environment() != Models::Environment::Development)
        throw Exception("The connection would not be encrypted");
    Service::QUELVOAPIService* host = Service::QUELVOAPIService::GetInstance();
    if (!host) throw Exception("The backend's client is not running");

    // Comes after the other checks, so an attempt that failed on one of them can be repeated. The
    // exchange returns the old value: false the first time, true from then on.
    if (std::exchange(_hasBegun, true)) throw Exception("A session can be executed only once");
    _socket = std::make_unique<WebSocket>(URL());
    Call(onExecute);
    // The routine shares ownership, which keeps the session alive while it listens. It requires
    // that a shared_ptr already owns this object.
    host->StartRoutine(Listen(shared_from_this()));
}

void WSSessionCore::Send(std::string json) {
    // Before Execute and after the end there is no socket, and the text is dropped.
    if (_socket) _socket->Send(std::move(json));
}

void WSSessionCore::Close() {
    // Forgotten first, so that the end of the connection finds no callbacks. The socket itself
    // stays, because Listen still reads from it.
    ForgetCallbacks();
    if (_socket) _socket->Close();
}

void WSSessionCore::ForgetCallbacks() {
    onExecute.clear();
    onOpen.clear();
    onAuthorized.clear();
    onMessage.clear();
    onError.clear();
    onDisconnect.clear();
}

// A destructor does this so that it happens however the routine ends. Without the socket, State
// reports Closed.
WSSessionCore::Ending::~Ending() {
    Session.ForgetCallbacks();
    Session._socket.reset();
}

void WSSessionCore::Open() { Call(onOpen); }
void WSSessionCore::Authorized() { Call(onAuthorized); }
void WSSessionCore::Message(const std::string& text) { Call(onMessage, text); }
void WSSessionCore::Error(const std::string& message) { Call(onError, message); }
void WSSessionCore::Disconnect(const WebSocket::CloseInfo& end) { Call(onDisconnect, end); }

Routine WSSessionCore::Listen(std::shared_ptr<WSSessionCore> self) {
    const Ending ending{*self};
    for (;;) {
        // Takes everything that has arrived before waiting for the next frame, so several messages
        // can be handled in one.
        while (const std::optional<WebSocket::News> news = self->_socket->Next()) {
            self->Hear(*news);
            if (news->What == WebSocket::News::Kind::Closed) co_return;
        }
        co_await NextFrame();
    }
}

void WSSessionCore::Hear(const WebSocket::News& news) {
    switch (news.What) {
    case WebSocket::News::Kind::Opened:
        // An unsecured session starts out as authorized and skips this. Otherwise the token goes
        // first, ahead of whatever the onOpen callbacks send.
        if (!_isAuthorized)
            Send(JSON::Object().Add("method", std::string("authorize")).Add("args", Modules::AuthenticationModule::TOKEN).Text());
        return Open();
    case WebSocket::News::Kind::Text:
        return HearText(news.Text);
    case WebSocket::News::Kind::Failed:
        return Error(news.Text);
    case WebSocket::News::Kind::Closed:
        return Disconnect(news.End);
    }
}

void WSSessionCore::HearText(const std::string& text) {
    Models::WSS::WSResponse<JsonValue> frame;
    if (!FromJson(text, frame, JSON::LogReading(text))) return;
    // Other frames are passed on as their original text, since WSSession<T> reads them again as
    // its own type.
    if (Text::Lower(frame.Method) != "authorize") return Message(text);
    const JsonValue* answer = frame.Response.Find("IsAuthorized");
    // A missing field, false, or the text "true" in quotes all count as not authorized. No
    // callback is called then, and the connection stays open.
    _isAuthorized = answer && answer->Kind() == JsonKind::Bool && answer->Text() == "true";
    if (_isAuthorized) Authorized();
}

}
