#pragma once

#include "backend/core/RequestProgress.h"
#include "backend/models/RequestError.h"
#include "engine/time/Routine.h"

namespace QUELVOAPI::Core {

// PUT and LOCALGET can't be executed.
enum class Method { GET, POST, DELETE, HEAD, PUT, LOCALPUT, LOCALGET };
// What a body or an answer is.
enum class ContentType { TEXT, JSON, FILE, ASSETBUNDLE, TEXTURE2D };

// Bytes of a file, as opposed to a text.
struct Bytes : std::string {
    using std::string::string;
    Bytes(std::string bytes) : std::string(std::move(bytes)) {}
};

// What a request does whatever it answers: all of Request<T> that needs no T. Request<T> is the way to it.
class RequestCore : public std::enable_shared_from_this<RequestCore> {
public:
    template <class... Args> using Chain = std::vector<std::function<void(Args...)>>;

    explicit RequestCore(ContentType responseType);

    // Eight hex digits that name it in logs and batches.
    const std::string ID;
    // An absolute address; without one, the path below the backend's.
    std::string url;
    std::string path;
    Core::Method method = Method::GET;
    const ContentType responseType;
    ContentType contentType = ContentType::TEXT;
    std::optional<std::string> content;
    // The last answer, as the transform left it.
    std::string rawResponse;
    // How many seconds the whole transfer may take; 0 waits for as long as it takes.
    double timeout = 0;
    // Whether it is sent in the player's name: with a token that is fetched first where there is none.
    bool NeedAuth = true;
    // In whose name it is sent: that of whoever is signed in when it is first executed, unless it is told before. When somebody else is
    // signed in by then, it fails.
    std::string account;
    // A status of 400 or more that says something ordinary, such as that there is nothing yet: no error for the log.
    int ordinaryStatus = 0;

    Chain<> onExecute;
    Chain<const Addons::RequestProgress&> onProgress;
    Chain<const void*> onResponse;
    Chain<const Models::RequestError&> onError;
    Chain<> onFinish;
    std::function<std::optional<std::string>(std::string)> responseTransform;
    // Makes the answer out of its bytes and calls Response with it.
    std::function<void(RequestCore&, std::string)> decode;
    // What is done instead of sending it, for a request that stands for others.
    std::function<void(RequestCore&)> work;

    std::string URL() const;
    void SetBody(ContentType type, std::string bytes);

    void Execute();
    void Cancel();
    bool CancelationRequested() const { return _cancelationRequested; }

    void Progress(const Addons::RequestProgress& progress);
    void InternalResponse(std::string bytes);
    void Response(const void* value);
    void Error(const Models::RequestError& error);
    // What the transport reports: an error, unless a new token may help.
    void Fail(Models::RequestError error);
    // The answer is not the backend's: a page of somebody in between, for example.
    void FailUnread();

private:
    static constexpr int maxAuthAttempts = 2;

    // Whether it is sent with the token of somebody who has signed in.
    bool IsAuthorized() const;
    void FetchToken();
    Models::RequestError AuthFailed() const;

    bool _cancelationRequested = false;
    int _authTries = 0;
    RoutineHandle _transfer;
};

}
