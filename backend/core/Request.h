#pragma once

#include "backend/core/AssetBundles.h"
#include "backend/core/RequestCore.h"
#include "backend/core/ResponseResult.h"
#include "backend/json/JSON.h"
#include "engine/time/Task.h"

namespace QUELVOAPI::Core {

// What is sent along: a text, the bytes of a file, or anything else as JSON.
struct Body {
    Body() = default;
    Body(std::string text) : Content(std::move(text)) {}
    Body(Bytes bytes) : Type(ContentType::FILE), Content(std::move(bytes)) {}
    template <class T>
    requires(!std::convertible_to<const T&, std::string> && !std::same_as<T, Body>) Body(const T& value)
        : Type(ContentType::JSON), Content(JSON::To(value)) {}

    ContentType Type = ContentType::TEXT;
    std::optional<std::string> Content = {};
};

// How a request starts out. An address is either absolute or a path below the backend's.
struct RequestOptions {
    Core::Method Method = Core::Method::GET;
    std::string Path = {};
    std::string Url = {};
    Core::Body Body = {};
    bool NeedAuth = true;
};

// One call to the backend, which answers with a T: a text, Bytes, an AssetBundles::Bundle, or anything that can be read from
// JSON. It is built, given its callbacks and then executed; the callbacks run on the main thread, in the order in which they were
// added:
//
//     QUELVO_API::Version().Validate().OnResponse([](const std::string& answer) { … }).OnError(…).Execute();
//
// An execution ends with either the answer or an error, then the finish. A request that is refused for its token first reports
// that error (IsRetried), then gets a new token and goes on by itself. Without an answer's body T keeps its defaults. Copies speak of the
// same request. It lives while somebody holds it or it is under way.
template <class T> class Request {
public:
    explicit Request(RequestOptions options = {}) : _core(std::make_shared<RequestCore>(TypeOfAnswer())) {
        _core->method = options.Method;
        _core->path = std::move(options.Path);
        _core->url = std::move(options.Url);
        _core->NeedAuth = options.NeedAuth;
        if (options.Body.Content) _core->SetBody(options.Body.Type, std::move(*options.Body.Content));
        _core->decode = &Decode;
    }
    // The same request as another copy's.
    explicit Request(std::shared_ptr<RequestCore> core) : _core(std::move(core)) {}

    const std::string& ID() const { return _core->ID; }
    std::string URL() const { return _core->URL(); }
    RequestCore* operator->() const { return _core.get(); }
    const std::shared_ptr<RequestCore>& Core() const { return _core; }

    const Request& OnExecute(std::function<void()> callback) const { return Add(_core->onExecute, std::move(callback)); }
    const Request& OnProgress(std::function<void(const Addons::RequestProgress&)> callback) const {
        return Add(_core->onProgress, std::move(callback));
    }
    const Request& OnResponse(std::function<void(const T&)> callback) const {
        return Add(_core->onResponse, [callback = std::move(callback)](const void* value) { callback(*static_cast<const T*>(value)); });
    }
    const Request& OnError(std::function<void(const Models::RequestError&)> callback) const {
        return Add(_core->onError, std::move(callback));
    }
    const Request& OnFinish(std::function<void()> callback) const { return Add(_core->onFinish, std::move(callback)); }
    // The whole transfer may take so long.
    const Request& SetTimeout(double seconds) const {
        _core->timeout = seconds;
        return *this;
    }
    // Changes the bytes of the answer before they are read; where it gives none, the request ends without a word.
    const Request& SetupResponseTransform(std::function<std::optional<std::string>(std::string)> transform) const {
        _core->responseTransform = std::move(transform);
        return *this;
    }

    const Request& Execute() const {
        _core->Execute();
        return *this;
    }
    // Executes it for a coroutine that waits for how it ends at last: co_await request.ExecuteAsync().
    Task<ResponseResult<T>> ExecuteAsync() const {
        const TaskSource<ResponseResult<T>> source;
        OnResponse([source](const T& answer) { source.SetResult(ResponseResult<T>::Success(answer)); });
        OnError([source](const Models::RequestError& error) {
            if (!error.IsRetried) source.SetResult(ResponseResult<T>::Failure(error));
        });
        Execute();
        return source.Task();
    }
    void Cancel() const { _core->Cancel(); }

    // Makes an answer out of its bytes. Says whether they were one.
    static bool Read(std::string bytes, T& answer) {
        if constexpr (std::convertible_to<std::string, T>) {
            answer = T(std::move(bytes));
            return true;
        } else {
            return FromJson(bytes, answer, JSON::LogReading(bytes)) || bytes.empty();
        }
    }

    // The same for an answer to a request, which names a bundle.
    static bool Read(const RequestCore& request, std::string bytes, T& answer) {
        if constexpr (std::same_as<T, AssetBundles::Bundle>)
            return (answer = AssetBundles::Load(request, std::move(bytes))) != nullptr;
        else
            return Read(std::move(bytes), answer);
    }

    // These serve those who answer in a request's place.
    void Response(const T& value) const { _core->Response(&value); }
    void Error(const Models::RequestError& error) const { _core->Error(error); }
    void Progress(const Addons::RequestProgress& progress) const { _core->Progress(progress); }

private:
    static constexpr ContentType TypeOfAnswer() {
        if constexpr (std::same_as<T, std::string>)
            return ContentType::TEXT;
        else if constexpr (std::same_as<T, Bytes>)
            return ContentType::FILE;
        else if constexpr (std::same_as<T, AssetBundles::Bundle>)
            return ContentType::ASSETBUNDLE;
        else
            return ContentType::JSON;
    }

    static void Decode(RequestCore& request, std::string bytes) {
        T value{};
        if (!Read(request, std::move(bytes), value)) return request.FailUnread();
        request.Response(&value);
    }

    template <class Callbacks, class Callback> const Request& Add(Callbacks& chain, Callback callback) const {
        chain.push_back(std::move(callback));
        return *this;
    }

    std::shared_ptr<RequestCore> _core;
};

// Looks like one request but sends nothing: it does the given work when it is executed, which then calls the Response or Error
// of the request that it is handed.
template <class T> class RequestsWrapper : public Request<T> {
public:
    explicit RequestsWrapper(std::function<void(const Request<T>&)> work) : Request<T>(std::make_shared<RequestCore>(ContentType::JSON)) {
        this->Core()->work = [work = std::move(work)](RequestCore& core) { work(Request<T>(core.shared_from_this())); };
    }
};

}
