/*
 * Turns a RequestCore into an HTTP request, polls its transfer once a frame, and hands the result
 * back to the same request as either an answer or an error. Describe builds everything that goes
 * over the line before sending, and Transfer then waits, sorts the outcome by status and origin,
 * and may clear the offline state of QUELVO_API. Writing a local file takes a separate path, LSet,
 * which uses no HTTP but ends in the same request object.
 */
#include "backend/core/RequestProcessor.h"

#include "backend/QUELVO_API.h"
#include "backend/core/ApiDebugger.h"
#include "backend/json/JSON.h"
#include "backend/modules/AuthenticationModule.h"
#include "backend/security/Token.h"
#include "engine/collections/OrderedMap.h"
#include "engine/http/Http.h"
#include "engine/http/Url.h"
#include "engine/storage/Files.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Core {

namespace {

constexpr int FirstErrorStatus = 400;
constexpr int FirstServerError = 500;

// Compares scheme, host and port and ignores the path. The same host under http instead of https
// is therefore not the backend, and neither is an address that can't be parsed. This decides who
// receives the token, so a looser comparison would send it elsewhere.
bool IsOfBackend(const std::string& address) {
    const std::optional<Url> url = Url::Parse(address);
    if (!url) return false;
    const Models::Configuration& configuration = QUELVO_API::Configuration();
    return std::ranges::any_of(std::array{configuration.RestURL, Format(configuration.QuelvoIdRestURL, "v1")},
                               [&](const std::string& known) {
                                   const std::optional<Url> host = Url::Parse(known);
                                   return host && host->Scheme == url->Scheme && host->Host == url->Host && host->Port == url->Port;
                               });
}

HttpRequest Describe(const RequestCore& request) {
    HttpRequest http{.Url = request.URL(), .TimeoutSeconds = request.timeout};
    switch (request.method) {
    case Method::POST:
        http.Method = HttpMethod::Post;
        http.Headers = {{"Content-Type", RequestProcessor::GetMimeType(request)}};
        http.Body = request.content.value_or("");
        break;
    case Method::DELETE:
        http.Method = HttpMethod::Delete;
        break;
    case Method::HEAD:
        http.Method = HttpMethod::Head;
        break;
    default:
        // GET ends up here, along with whatever has no case of its own. The headers ask caches
        // along the way not to answer in the server's place.
        http.Headers = {{"Cache-Control", "no-cache, no-store, must-revalidate"}, {"Pragma", "no-cache"}, {"Expires", "0"}};
    }
    // Has to follow the switch: its cases assign the whole header list and would wipe out what is
    // added here. The content-token is also computed from the final address and body, so neither
    // may change afterwards.
    if (IsOfBackend(http.Url)) {
        http.Headers.push_back({"Authorization", "Bearer " + Modules::AuthenticationModule::TOKEN});
        http.Headers.push_back({"content-token", Security::Token::GetToken(http.Url, http.Body)});
    }
    return http;
}

void ReportProgress(RequestCore& request, const HttpTransfer& transfer) {
    // A POST reports what it sends and not the answer it receives; the other methods report what
    // they receive.
    const bool isUpload = request.method == Method::POST;
    const HttpProgress& progress = isUpload ? transfer.Upload() : transfer.Download();
    using Status = Addons::RequestProgress::Status;
    request.Progress({progress.Fraction(), progress.Bytes, progress.Total, isUpload ? Status::Upload : Status::Download});
}

Models::RequestError ReadError(const std::string& body) {
    try {
        // A body that isn't such an error, for example plain text from a proxy, gives an empty
        // one, which Transfer then fills in.
        return JSON::FromNotHandled<Models::RequestError>(body);
    } catch (const std::exception&) { return {}; }
}

// The headers of an answer, as an object.
std::string HeadersOf(const HttpTransfer& transfer) {
    OrderedMap<std::string, std::string> headers;
    // Where a name occurs twice, the later value replaces the earlier one.
    for (const HttpHeader& header : transfer.Headers()) headers[header.Name] = header.Value;
    return JSON::To(headers);
}

}

Routine RequestProcessor::Transfer(std::shared_ptr<RequestCore> request) {
    const std::shared_ptr<HttpTransfer> transfer = Http::Send(Describe(*request));
    ApiDebugger::Log(*request, transfer.get());
    // At least one frame passes before the outcome is handled, even if the transfer is done at
    // once. A cancelled request ends here without an answer or an error.
    do {
        ReportProgress(*request, *transfer);
        co_await NextFrame();
        if (request->CancelationRequested()) co_return;
    } while (!transfer->IsDone());

    const bool isOfBackend = IsOfBackend(request->URL());
    // The backend sends no web pages, so such a one says nothing, whatever its status.
    const bool isForeign = isOfBackend && Text::Lower(transfer->Header("Content-Type")).starts_with("text/html");
    // A 200 or a 404 shows that the backend can be reached. A 503, a web page or no status at all
    // leaves the offline state as it was.
    if (transfer->Status() > 0 && transfer->Status() < FirstServerError && isOfBackend && !isForeign) QUELVO_API::SetOffline(false);
    if (transfer->Status() == 0) {
        request->Fail(Models::RequestError::ConnectionError(request->URL(), 0, transfer->Error()));
    } else if (transfer->Status() < FirstErrorStatus && !isForeign) {
        // A HEAD answer has no body, so its headers take that place, as JSON text.
        request->InternalResponse(request->method == Method::HEAD ? HeadersOf(*transfer) : transfer->Body());
    } else {
        // The request can name one failing status that it expects. That one is not logged here,
        // but still ends in Fail.
        if (transfer->Status() != request->ordinaryStatus) ApiDebugger::ForceLogError(*request, transfer.get());
        // What the body says comes first, and the facts of the transfer then overwrite these four
        // fields. A web page sent with status 200 thus arrives as a failure with code 200 and
        // IsForeign set.
        Models::RequestError error = ReadError(transfer->Body());
        error.uri = request->URL();
        error.responseCode = transfer->Status();
        error.error = transfer->Error();
        error.IsForeign = isForeign;
        request->Fail(std::move(error));
    }
}

Task<> RequestProcessor::LSet(std::shared_ptr<RequestCore> request) {
    Models::RequestError error("File save error", "file_save_error", {});
    try {
        if (!request->content) throw Exception("There is nothing to write");
        // The background work owns copies of path and content, so it doesn't touch the request
        // from another thread.
        co_await Background([path = request->URL(), content = *request->content](std::stop_token) { Files::Write(path, content); });
    } catch (const std::exception& failure) { error.error = failure.what(); }
    // The message stays empty unless something was thrown above, so it tells success from failure.
    if (!error.error.empty()) co_return request->Error(error);
    const Addons::Size size = request->content->size();
    request->Progress({1, size, size});
    request->decode(*request, {});
}

std::string RequestProcessor::GetMimeType(const RequestCore& request) {
    static const std::map<std::string, std::string> types{
        {"mp3", "audio/mpeg"}, {"mp4", "video/mp4"},   {"json", "application/json"}, {"txt", "text/plain"},
        {"png", "image/png"},  {"jpeg", "image/jpeg"}, {"jpg", "image/jpeg"},
    };
    if (request.contentType != ContentType::FILE) return "application/json";
    const std::string url = request.URL();
    const std::string path = url.substr(0, url.find('?'));
    // For "a/Photo.PNG?x=1" the query is cut off first, then "PNG" is lowered to "png" and gives
    // image/png. Without a dot, rfind gives npos, adding 1 wraps to 0, and the whole path is
    // looked up.
    const auto type = types.find(Text::Lower(path.substr(path.rfind('.') + 1)));
    return type == types.end() ? "application/octet-stream" : type->second;
}

}
