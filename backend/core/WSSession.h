#pragma once

#include "backend/core/WSSessionCore.h"
#include "backend/json/JSON.h"
#include "backend/models/wss/WSResponse.h"
#include "engine/data/JsonValue.h"

namespace QUELVOAPI::Core {

// A connection to the backend that stays open, over which both sides speak whenever they like. It is made by its module, given
// its callbacks, which run on the main thread, and then executed:
//
//     auto chat = QUELVO_API::Chat().Start<Greeting>();
//     chat.OnAuthorized([chat] { chat.SubscribeChat("…"); }).OnMessage([](const auto& frame) { … }).Execute();
//
// T is what the backend's frames hold. One that ends is not opened again by itself. Copies speak of the same session, which
// lives on until it ends, whoever holds it. What is sent while it is not open is lost.
template <class T> class WSSession {
public:
    // A secured one tells the backend who is speaking as soon as it is open.
    WSSession(std::string path, bool isSecured) : _core(std::make_shared<WSSessionCore>(std::move(path), isSecured)) {}

    std::string URL() const { return _core->URL(); }
    WebSocket::SocketState State() const { return _core->State(); }
    bool IsAlive() const { return State() == WebSocket::SocketState::Open; }

    const WSSession& OnExecute(std::function<void()> callback) const { return Add(_core->onExecute, std::move(callback)); }
    const WSSession& OnOpen(std::function<void()> callback) const { return Add(_core->onOpen, std::move(callback)); }
    const WSSession& OnAuthorized(std::function<void()> callback) const { return Add(_core->onAuthorized, std::move(callback)); }
    const WSSession& OnMessage(std::function<void(const Models::WSS::WSResponse<T>&)> callback) const {
        return Add(_core->onMessage, [callback = std::move(callback)](const std::string& text) { callback(Read(text)); });
    }
    const WSSession& OnError(std::function<void(const std::string&)> callback) const { return Add(_core->onError, std::move(callback)); }
    const WSSession& OnDisconnect(std::function<void(const WebSocket::CloseInfo&)> callback) const {
        return Add(_core->onDisconnect, std::move(callback));
    }

    // Throws when nobody is signed in, and when it has been executed before.
    const WSSession& Execute() const {
        return Do([this] { _core->Execute(); });
    }
    template <class TMessage> void Send(const TMessage& message) const { _core->Send(JSON::To(message)); }
    template <class TArgs> void Send(const std::string& method, const TArgs& args) const {
        Send(JSON::Object().Add("method", method).Add("args", args));
    }
    // Nobody hears of it any more, not even that it has ended.
    void Close() const { _core->Close(); }

    // These serve those who speak in the backend's place.
    const WSSession& Open() const {
        return Do([this] { _core->Open(); });
    }
    const WSSession& Authorized() const {
        return Do([this] { _core->Authorized(); });
    }
    const WSSession& Message(const std::string& text) const {
        return Do([&] { _core->Message(text); });
    }
    const WSSession& Error(const std::string& message) const {
        return Do([&] { _core->Error(message); });
    }
    const WSSession& Disconnect(const WebSocket::CloseInfo& end) const {
        return Do([&] { _core->Disconnect(end); });
    }

private:
    static Models::WSS::WSResponse<T> Read(const std::string& text) {
        if constexpr (std::same_as<T, std::string>) {
            const auto frame = JSON::From<Models::WSS::WSResponse<JsonValue>>(text);
            const JsonKind kind = frame.Response.Kind();
            return {frame.Method, kind == JsonKind::Null ? "" : kind == JsonKind::Text ? frame.Response.Text() : JSON::To(frame.Response)};
        } else {
            return JSON::From<Models::WSS::WSResponse<T>>(text);
        }
    }

    const WSSession& Do(const auto& work) const {
        work();
        return *this;
    }
    template <class Callbacks, class Callback> const WSSession& Add(Callbacks& chain, Callback callback) const {
        chain.push_back(std::move(callback));
        return *this;
    }

    std::shared_ptr<WSSessionCore> _core;
};

}
