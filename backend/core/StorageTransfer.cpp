/*
 * Moves a file's bytes between one storage provider, the device's copy and whoever reads them. Get
 * lets TryToGet choose between copy and provider by the download mode, passes the bytes through
 * Use, and has Keep store what was downloaded. FStorageMetadata remembers which state of the
 * provider's file the copy matches, so it has to change in step with the file. Send and Store are
 * the two directions of an upload, to the provider and to the device. Exceptions on the way are
 * turned into the error of the returned outcome.
 */
#include "backend/core/StorageTransfer.h"

#include "backend/models/storage/ExecutionTimer.h"
#include "backend/models/storage/FStorageLogger.h"
#include "backend/models/storage/FStorageMetadata.h"
#include "engine/data/JsonValue.h"
#include "engine/storage/Files.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Core {

namespace {

using namespace Models::Storage;
using Models::RequestError;
using Provider = StorageTransfer::Provider;

RequestError Unusable(const std::string& url) { return RequestError::ConnectionError(url, 0, "The file can't be understood"); }

// As patient as the storage's request, and in the same name.
template <class T> Request<T> Ask(const RequestCore& storage, Method method, std::string url) {
    return Request<T>({.Method = method, .Url = std::move(url), .NeedAuth = storage.NeedAuth}).SetTimeout(storage.timeout);
}

// What the provider says of the file's content: nothing where its answer lacks the field.
std::string FindMetadata(const std::string& answer, const std::string& field) {
    // Names are compared without regard to case, so "ETag" finds "etag". A text comes back without
    // its quotes, another value as its JSON: the number 12 gives "12".
    const auto json = JSON::FromNotHandled<JsonValue>(answer);
    if (json.Kind() != JsonKind::Object) throw Exception("The storage doesn't tell what it has");
    for (const auto& [name, value] : json.Items()) {
        if (Text::Lower(name) == Text::Lower(field)) return value.Kind() == JsonKind::Text ? value.Text() : JSON::To(value);
    }
    return "";
}

Task<ResponseResult<Bytes>> Write(std::string file, std::string bytes) {
    const Request<Bytes> write({.Method = Method::LOCALPUT, .Url = std::move(file), .Body = Bytes(std::move(bytes)), .NeedAuth = false});
    return write.ExecuteAsync();
}

// Makes the bytes the device's copy. What is known of the copy has to be true at any moment, also when the process ends in
// between: so it is forgotten first, and told anew only once the file is written.
Task<> Keep(Provider provider, std::string path, std::string bytes, std::optional<std::string> metadata) {
    // Without metadata, as after CacheOrDownload, the old entry goes and no new one replaces it.
    // If the write fails, the entry stays forgotten too, and the failure is merely logged, since
    // nobody waits for this task.
    FStorageMetadata::Remove(provider.Name, path);
    const auto written = co_await Write(provider.GetLocalPath(path), std::move(bytes));
    if (!written.IsSuccess)
        FStorageLogger::Log(FStorageLogger::Type::Error, written.Error.error);
    else if (metadata)
        FStorageMetadata::Set(provider.Name, path, *metadata);
}

// The transform may change the bytes or refuse them by returning nothing. It runs on each read,
// from the copy as well as from the provider, which is why the copy holds the bytes as they were
// before it.
bool Use(const StorageTransfer::Download& download, std::string bytes) {
    if (const auto& transform = download.Request->responseTransform) {
        std::optional<std::string> changed = transform(std::move(bytes));
        if (!changed) return false;
        bytes = std::move(*changed);
    }
    return download.Read(std::move(bytes));
}

ProviderOutcome Success(StorageResponseSource source, Addons::Size size) {
    using Status = Addons::RequestProgress::Status;
    const Status status = source == StorageResponseSource::Local ? Status::CacheDownload : Status::Download;
    return {.IsSuccess = true, .Source = source, .Progress = {1, size, size, status}};
}

Task<ProviderOutcome> ReadCopy(StorageTransfer::Download download, std::filesystem::path copy) {
    std::string bytes = co_await Background([copy](std::stop_token) { return Files::Read(copy); });
    // The size has to be taken before the bytes are moved into Use.
    ProviderOutcome outcome = Success(StorageResponseSource::Local, bytes.size());
    download.Request->Progress(outcome.Progress);
    if (Use(download, std::move(bytes))) co_return outcome;
    // The next one who asks gets a new one.
    Files::Delete(copy);
    // No download follows within this call: the caller gets the failure, and the next call finds
    // no file and goes to the provider.
    co_return ProviderOutcome{.Error = Unusable(copy)};
}

// Download skips the copy. CacheOrDownload takes it wherever the file exists. DownloadOrCache
// first asks the provider for its metadata and takes the copy if that matches what was noted when
// the copy was made.
Task<ProviderOutcome> TryToGet(StorageTransfer::Download download) {
    const Provider& provider = download.Provider;
    const std::string path = download.Request->path;
    const std::filesystem::path copy = provider.GetLocalPath(path);

    // Stays unset in the modes that don't ask, which is different from an empty text: that means
    // the provider was asked and its answer lacked the field.
    std::optional<std::string> metadata;
    if (download.Mode == StorageDownloadSingleMode::DownloadOrCache) {
        const auto method = ParseEnum<Method>(provider.MetaMethod);
        if (!method) throw Exception("The configuration names no way to ask what " + provider.Name + " has");
        const auto answer = co_await Ask<std::string>(*download.Request, *method, provider.GetMetadataPath(path)).ExecuteAsync();
        // A copy is not used unchecked in this mode: if the question fails, so does the attempt.
        if (!answer.IsSuccess) co_return ProviderOutcome{.Error = answer.Error};
        metadata = FindMetadata(answer.Data, provider.MetaField);
    }
    const bool isCurrent =
        metadata ? FStorageMetadata::Compare(provider.Name, path, *metadata) : download.Mode == StorageDownloadSingleMode::CacheOrDownload;
    // Matching metadata doesn't prove that the file is there. ReadCopy, for one, deletes an
    // unusable file but leaves its entry.
    if (isCurrent && std::filesystem::exists(copy)) co_return co_await ReadCopy(download, copy);

    const auto request = Ask<Bytes>(*download.Request, Method::GET, provider.GetDownloadPath(path));
    // The caller watches the storage's request and not this inner one, so progress is passed on to
    // it.
    request.OnProgress([storage = download.Request](const Addons::RequestProgress& progress) { storage->Progress(progress); });
    const auto answer = co_await request.ExecuteAsync();
    if (!answer.IsSuccess) co_return ProviderOutcome{.Error = answer.Error};
    // Some files are large: one frame takes them in, the next one reads them.
    co_await NextFrame();
    // Use receives a copy of the bytes, because Keep and the size below still need the originals.
    // Keep comes after it, so that unusable bytes don't become the device's copy.
    if (!Use(download, answer.Data)) co_return ProviderOutcome{.Error = Unusable(request.URL())};
    // Not awaited: the caller needn't wait for the disk. Keep takes its arguments by value because
    // it may outlive this call.
    if (download.Mode != StorageDownloadSingleMode::Download) Keep(provider, path, answer.Data, metadata).Forget();
    co_return Success(StorageResponseSource::Remote, answer.Data.size());
}

}

// Needs download.Status to be set. The outcome is returned for failures too, so callers look at
// IsSuccess rather than catch.
Task<ProviderOutcome> StorageTransfer::Get(Download download) {
    ExecutionTimer timer;
    timer.Start();
    // This reference is used again after the await, so the entry must stay in place while other
    // providers add theirs.
    auto& status = download.Status->ProviderStatuses[download.Provider.Name];
    status = StorageResponseProviderStatus::Pending;
    ProviderOutcome outcome;
    try {
        outcome = co_await TryToGet(download);
    } catch (const std::exception& error) { outcome.Error.error = error.what(); }
    // Set here because the outcomes that TryToGet builds carry no name, and the assignment above
    // replaces the whole object.
    outcome.Name = download.Provider.Name;
    status = outcome.IsSuccess ? StorageResponseProviderStatus::Success : StorageResponseProviderStatus::Failed;
    // A failed provider leaves Source alone, so it can't overwrite that of one that succeeded.
    if (outcome.IsSuccess) download.Status->Source = outcome.Source;

    const std::string message = outcome.IsSuccess
                                    ? Format("{0}, {1:F0} ms", NameOf(outcome.Source), timer.Stop().Total().TotalMilliseconds())
                                    : outcome.Error.ToString();
    FStorageLogger::Log(outcome.IsSuccess ? FStorageLogger::Type::Success : FStorageLogger::Type::Warning, download.Request->path,
                        outcome.Name, NameOf(download.Mode), message);
    co_return outcome;
}

Task<StorageTransfer::UploadTask> StorageTransfer::Send(std::shared_ptr<RequestCore> request, Provider provider) {
    UploadTask task{{.Name = provider.Name, .Source = StorageResponseSource::Remote}};
    try {
        const auto upload = Ask<std::string>(*request, Method::POST, provider.GetUploadPath(request->path));
        // A request without content is sent with an empty body.
        upload->SetBody(request->contentType, request->content.value_or(""));
        const auto answer = co_await upload.ExecuteAsync();
        task.IsSuccess = answer.IsSuccess;
        task.Error = answer.Error;
        // Filled in whether or not the upload succeeded, so IsSuccess has to be checked before the
        // address is used.
        task.Content.DownloadURL = provider.GetDownloadPath(request->path);
    } catch (const std::exception& error) { task.Error.error = error.what(); }
    co_return task;
}

Task<StorageTransfer::UploadTask> StorageTransfer::Store(std::shared_ptr<RequestCore> request, Provider provider) {
    UploadTask task{{.Name = provider.Name}};
    try {
        const std::string copy = provider.GetLocalPath(request->path);
        const auto written = co_await Write(copy, request->content.value_or(""));
        task.IsSuccess = written.IsSuccess;
        task.Error = written.Error;
        // A path that begins with a slash gives three slashes in a row, which is how a file
        // address with no host is written.
        task.Content.DownloadURL = "file://" + copy;
    } catch (const std::exception& error) { task.Error.error = error.what(); }
    // Reached after a failed write and after an exception alike: nothing is claimed about the copy
    // any more, so it can't pass for current by an old entry.
    if (!task.IsSuccess) FStorageMetadata::Remove(provider.Name, request->path);
    co_return task;
}

}
