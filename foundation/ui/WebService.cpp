/*
 * Runs web requests, file reads and the unpacking of bundles as routines on the service's
 * instance, which therefore has to exist before the first request. The public requests hand their
 * arguments to one of the routines above them and return its handle. Bundles from a server and
 * from the device come in by different ways but meet in Unpack. Pictures go through files in a
 * cache, named by CreateMD5, and a country once found is kept in CachedIPData for later calls.
 */
#include "foundation/ui/WebService.h"

#include "backend/core/Device.h"
#include "backend/json/JSON.h"
#include "backend/modules/StorageModule.h"
#include "engine/data/JsonValue.h"
#include "engine/draw/PictureFile.h"
#include "engine/http/Http.h"
#include "engine/http/Url.h"
#include "engine/storage/Files.h"
#include "engine/values/Encoding.h"
#include "engine/values/Format.h"
#include "engine/values/Hash.h"
#include "engine/values/Log.h"
#include "engine/values/Text.h"

namespace Wirecat {

namespace {

using Loading = WebService::Loading;
using Transfer = std::shared_ptr<HttpTransfer>;

// Both limits are in seconds: 30 for texts, pictures and the country, 300, which is five minutes,
// for a bundle.
constexpr double Patience = 30;
constexpr double BundlePatience = 300;
// How long a full bar can be seen.
constexpr double Pause = 0.2;
// Decimal, not 1024 times 1024: 2500000 bytes are shown as 2.50MB.
constexpr double Megabyte = 1e6;

RoutineHandle Start(Routine routine) { return WebService::Instance->StartRoutine(std::move(routine)); }

// From 200 to 299: a 204 without a body passes, a 304 does not.
bool IsSuccess(const HttpTransfer& transfer) { return transfer.Status() >= 200 && transfer.Status() < 300; }

// Takes its arguments by value, since they have to outlive the call while the routine waits.
// onDone is called for failed transfers too and has to tell them apart itself.
Routine Ask(HttpRequest request, std::function<void(const HttpTransfer&)> onDone) {
    const Transfer transfer = Http::Send(std::move(request));
    co_await Until([&] { return transfer->IsDone(); });
    onDone(*transfer);
}

// Hands over the body on failure as well, so whoever sends JSON can read what the server said
// about it.
RoutineHandle Post(std::string uri, std::string type, std::string body, WebService::OnAnswer onResponse) {
    return Start(Ask({.Method = HttpMethod::Post,
                      .Url = std::move(uri),
                      .Headers = {{"Content-Type", std::move(type)}},
                      .Body = std::move(body),
                      .TimeoutSeconds = Patience},
                     [onResponse = std::move(onResponse)](const HttpTransfer& answer) { onResponse(IsSuccess(answer), answer.Body()); }));
}

// Both callbacks may be empty, and calling an empty std::function throws.
void Tell(const Loading& loading, float progress, const std::string& status) {
    if (loading.OnStatus) loading.OnStatus(status);
    if (loading.OnProgress) loading.OnProgress(progress);
}

// The exception's own text goes to the log only; OnError gets just the key.
void Fail(const Loading& loading, const char* problem, const std::exception& error) {
    Log::Error(std::string(problem) + ": " + error.what());
    if (loading.OnError) loading.OnError(problem);
}

// What a bundle's unpacking is called, whether it came from a server or from the device.
struct Unpacking {
    const char* Status;
    const char* CreateError;
    const char* CompleteError;
};

// Names the step that is under way in `problem`, so that the one handler at the end reports the
// right key. The bytes are kept until the end because onResponseData gets them after the bundle.
Routine Unpack(std::string bytes, Unpacking names, Loading loading, WebService::OnBundle onResponse, WebService::OnText onResponseData) {
    const char* problem = names.CreateError;
    try {
        const auto bundle = std::make_shared<const AssetBundle>(bytes);
        Tell(loading, 1, Format("{0} 100%", names.Status));
        co_await Seconds(Pause);
        // From here on only the receivers' callbacks can throw, and that is reported as a failed
        // completion, not as a broken bundle.
        problem = names.CompleteError;
        onResponse(bundle);
        if (onResponseData) onResponseData(bytes);
    } catch (const std::exception& error) { Fail(loading, problem, error); }
}

Routine DownloadBundle(std::string uri, Loading loading, WebService::OnBundle onResponse, WebService::OnText onResponseData) {
    const char* problem = "assetbundle_request_process_error";
    const Transfer transfer = Http::Send({.Url = std::move(uri), .TimeoutSeconds = BundlePatience});
    try {
        while (!transfer->IsDone()) {
            const HttpProgress& progress = transfer->Download();
            // Where Total is below Bytes, as when it is still 0, the bytes so far stand for both:
            // 3500000 of 0 reads 3.50MB / 3.50MB.
            Tell(loading, progress.Fraction(),
                 Format("loading_game_data_from_server {0:0.00}MB / {1:0.00}MB", static_cast<double>(progress.Bytes) / Megabyte,
                        static_cast<double>(std::max(progress.Bytes, progress.Total)) / Megabyte));
            co_await NextFrame();
        }
        // Until here an exception came from watching the transfer; from now on it means that the
        // transfer ended without success.
        problem = "assetbundle_request_process_not_success";
        if (!IsSuccess(*transfer)) throw Exception(transfer->Error());
    } catch (const std::exception& error) {
        Fail(loading, problem, error);
        co_return;
    }
    co_await Seconds(Pause);
    co_await Unpack(transfer->Body(),
                    {"unpacking_game_data_from_server", "assetbundle_load_create_error", "assetbundle_request_complete_error"}, loading,
                    std::move(onResponse), std::move(onResponseData));
}

Routine ReadFile(std::filesystem::path file, Loading loading, WebService::OnText onResponse) {
    const char* problem = "load_file_path_not_found";
    try {
        // A folder counts as missing too, and so does a path whose check itself throws: both are
        // reported under the first key.
        if (!std::filesystem::is_regular_file(file)) throw Exception("There is no file " + file.string());
        problem = "load_file_process_error";
        // Reads away from the main thread. The job has its own copy of the path and needs nothing
        // from this routine.
        const std::string bytes = co_await Background([file](std::stop_token) { return Files::Read(file); });
        Tell(loading, 1, "loading_game_data_from_device 100%");
        if (onResponse) onResponse(bytes);
    } catch (const std::exception& error) { Fail(loading, problem, error); }
}

Routine ReadBundle(std::filesystem::path file, Loading loading, WebService::OnBundle onResponse) {
    std::optional<std::string> bytes;
    // The lambda may write to a local by reference, because this routine stays suspended until
    // ReadFile has ended.
    co_await ReadFile(std::move(file), loading, [&](const std::string& read) { bytes = read; });
    // Without bytes ReadFile has already reported the problem, so nothing is said twice. An empty
    // file does give bytes, an empty string, and goes on to Unpack.
    if (!bytes) co_return;
    co_await Unpack(
        std::move(*bytes),
        {"unpacking_game_data_from_device", "local_assetbundle_request_create_error", "local_assetbundle_request_complete_error"}, loading,
        std::move(onResponse), {});
}

// Whether there is a picture in the file that can be shown.
Task<bool> IsPicture(std::filesystem::path file) {
    return Background([file = std::move(file)](std::stop_token) {
        try {
            ReadPictureFile(file);
            return true;
        } catch (const Exception&) { return false; }
    });
}

Routine FetchImage(std::string uri, std::function<void(const std::filesystem::path&)> onImage, WebService::OnText onError) {
    // The whole address makes the name, query included, so the same picture under another query is
    // fetched and kept separately.
    const std::filesystem::path file = QUELVOAPI::Modules::StorageModule::ImageCacheFilePath() / WebService::CreateMD5(uri);
    try {
        // The cached file is tested by reading it, not by its presence: a damaged one is fetched
        // again.
        if (!co_await IsPicture(file)) {
            const Transfer transfer = Http::Send({.Url = uri, .TimeoutSeconds = Patience});
            co_await Until([&] { return transfer->IsDone(); });
            if (!IsSuccess(*transfer)) throw Exception(transfer->Error());
            co_await Background([file, bytes = transfer->Body()](std::stop_token) { Files::Write(file, bytes); });
            // A successful answer may still hold a web page instead of a picture, so the file is
            // tested before anybody gets it.
            if (!co_await IsPicture(file)) {
                Files::Delete(file);
                throw Exception("This is no picture");
            }
        }
    } catch (const std::exception& error) {
        Log::Info(Url::WithoutQuery(uri) + ": " + error.what());
        if (onError) onError(error.what());
        co_return;
    }
    // Outside the try, so that an exception from onImage is not passed to onError as a failed
    // fetch.
    onImage(file);
}

// An address that cannot be parsed counts as overheard. Without https only the loopback address in
// digits passes, not the name localhost.
bool IsOverheard(const std::string& uri) {
    const std::optional<Url> url = Url::Parse(uri);
    return !url || (url->Scheme != "https" && url->Host != "127.0.0.1");
}

Routine FindCountry(std::function<void(const WebService::IPData&)> onIPData) {
    // Goes through a copy, since the list may change while the routine waits for an answer.
    for (const WebService::IPEndpoint& endpoint : std::vector(WebService::IPEndpoints)) {
        // Ends the search after a hit in the round before, in an earlier call, or in another call
        // that ran meanwhile.
        if (WebService::CachedIPData) break;
        if (IsOverheard(endpoint.Uri)) continue;
        const Transfer transfer = Http::Send({.Url = endpoint.Uri, .TimeoutSeconds = Patience});
        co_await Until([&] { return transfer->IsDone(); });
        if (!IsSuccess(*transfer)) continue;
        auto answer = QUELVOAPI::JSON::From<JsonValue>(transfer->Body());
        const auto text = [&](const std::string& key) { return answer.Find(key) ? answer.Find(key)->Text() : ""; };
        const WebService::IPData data{text("country"), text(endpoint.CodeKey)};
        // An answer without a code is not kept, and the next endpoint is asked.
        if (!data.CountryCode.empty()) WebService::CachedIPData = data;
    }
    const std::string region = QUELVOAPI::Device::Region();
    // The system's region stands for both name and code, as "AT" and "AT". It is not cached, so
    // the next call asks the endpoints again.
    if (onIPData) onIPData(WebService::CachedIPData.value_or(WebService::IPData{region, region}));
}

}

RoutineHandle WebService::GetRequest(std::string uri, OnText onResponse, OnText onError) {
    // Has to be taken before the address is moved into the request below.
    const std::string name = Url::WithoutQuery(uri);
    return Start(Ask({.Url = std::move(uri), .TimeoutSeconds = Patience}, [=](const HttpTransfer& answer) {
        if (IsSuccess(answer)) {
            if (onResponse) onResponse(answer.Body());
            return;
        }
        Log::Error("Error while getting data from " + name + ": " + answer.Error());
        if (onError) onError(answer.Error());
    }));
}

// Failure arrives as false with an empty text; the other overload has logged the reason by then.
RoutineHandle WebService::GetRequest(std::string uri, OnAnswer onResponse) {
    return GetRequest(
        std::move(uri), [=](const std::string& text) { onResponse(true, text); }, [=](const std::string&) { onResponse(false, ""); });
}

RoutineHandle WebService::PostRequest(std::string uri, std::string json, OnAnswer onResponse) {
    return Post(std::move(uri), "application/json", std::move(json), std::move(onResponse));
}

RoutineHandle WebService::PostRequest(std::string uri, const Form& fields, OnAnswer onResponse) {
    std::vector<std::string> texts;
    // Each part is encoded before joining, so that signs within a value don't split it: q with a&b
    // becomes q=a%26b. Order and repeated keys stay as given.
    for (const auto& [key, value] : fields) texts.push_back(Url::Encode(key) + "=" + Url::Encode(value));
    return Post(
        std::move(uri), "application/x-www-form-urlencoded", Text::Join(texts, "&"),
        [onResponse = std::move(onResponse)](bool isSuccess, const std::string& text) { onResponse(isSuccess, isSuccess ? text : ""); });
}

// onResponseData gets the raw bytes after the bundle itself. Written to a file, they are what
// LocalAssetBundleRequest takes.
RoutineHandle WebService::AssetBundleRequest(std::string uri, Loading loading, OnBundle onResponse, OnText onResponseData) {
    return Start(DownloadBundle(std::move(uri), std::move(loading), std::move(onResponse), std::move(onResponseData)));
}

RoutineHandle WebService::LocalAssetBundleRequest(std::filesystem::path file, Loading loading, OnBundle onResponse) {
    return Start(ReadBundle(std::move(file), std::move(loading), std::move(onResponse)));
}

RoutineHandle WebService::LoadFileAsync(std::filesystem::path file, Loading loading, OnText onResponse) {
    return Start(ReadFile(std::move(file), std::move(loading), std::move(onResponse)));
}

RoutineHandle WebService::LoadImage(std::string uri, std::function<void(const std::filesystem::path& file)> onImage, OnText onError) {
    return Start(FetchImage(std::move(uri), std::move(onImage), std::move(onError)));
}

std::string WebService::CreateMD5(std::string_view input) {
    std::string letters;
    // Reads UTF-8: the bytes from 0x80 to 0xBF, which continue a letter, add nothing. An é, 0xC3
    // 0xA9, gives one question mark, and an emoji of four bytes gives two. Any change here renames
    // the cached pictures, which are then fetched anew.
    for (const unsigned char byte : input) {
        if (byte < 0x80) letters += static_cast<char>(byte);
        // The first byte of a letter, which counts as two where it is a rare one.
        if (byte >= 0xC0) letters.append(byte >= 0xF0 ? 2 : 1, '?');
    }
    return ToHex(Hash::Md5(letters), HexCase::Upper);
}

// The callback may be empty; the search then still fills CachedIPData.
RoutineHandle WebService::GetIPData(std::function<void(const IPData& data)> onIPData) { return Start(FindCountry(std::move(onIPData))); }

}
