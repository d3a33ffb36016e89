#pragma once

#include "backend/QUELVO_API.h"
#include "backend/core/StorageRequestBase.h"
#include "backend/core/StorageTransfer.h"

namespace QUELVOAPI::Modules {

using Core::StorageDownloadSingleMode;
// The same, for each provider.
enum class StorageDownloadManyMode { DownloadEveryProvider, DownloadOrCacheEveryProvider, CacheOrDownloadEveryProvider };
enum class StorageUploadSingleMode { UploadLocal, UploadSingleProvider };

// Files that are kept on one or more providers, and the device's copies of them. A request for a single file asks the providers
// in the configuration's order until one of them can do it, and fails with "fatal_providers_error" when none can. A request to
// many asks all at once and never fails: its answer says how each of them did. What is sent to the game's own backend needs a
// player who has signed in, so its NeedAuth has to be switched on.
class StorageModule {
public:
    template <class T> using Single = Core::StorageRequestBase<Models::Storage::ProviderTask<T>>;
    template <class T> using Many = Core::StorageRequestBase<std::vector<Models::Storage::ProviderTask<T>>>;
    using FileUploadResponse = Models::Storage::FileUploadResponse;

    template <class T> Single<T> Download(StorageDownloadSingleMode mode) {
        const auto status = std::make_shared<Models::Storage::StorageRequestStatus>();
        const auto work = [get = GetFrom<T>(mode, status)](const auto& request) { TryInTurn<T>(request, get).Forget(); };
        return Single<T>(work, status);
    }
    template <class T> Many<T> DownloadMany(StorageDownloadManyMode mode) {
        const auto status = std::make_shared<Models::Storage::StorageRequestStatus>();
        const auto get = GetFrom<T>(static_cast<StorageDownloadSingleMode>(mode), status);
        return Many<T>([get](const auto& request) { TryAll<T>(request, get).Forget(); }, status);
    }

    // To the first provider that takes it, or only into the device's copies.
    Single<FileUploadResponse> Upload(StorageUploadSingleMode mode, Core::Body content);
    Many<FileUploadResponse> UploadMany(Core::Body content);

    Core::Request<std::string> Delete(const std::string& path);

    // Where the device's copies lie, and pictures that others keep with them.
    static std::filesystem::path BaseLocalURL();
    static std::filesystem::path ImageCacheFilePath() { return BaseLocalURL() / "ChatMedia"; }
    static Addons::Size GetCacheSize(const std::filesystem::path& directory = BaseLocalURL());
    static void DeleteCache(const std::function<void()>& onComplete);

private:
    using Provider = Models::StorageConfiguration::Provider;
    template <class T> using Task = Engine::Task<Models::Storage::ProviderTask<T>>;
    template <class T> using Attempt = std::function<Task<T>(std::shared_ptr<Core::RequestCore> request, Provider provider)>;

    static const std::vector<Provider>& Providers() { return QUELVO_API::Configuration().StorageConfig.Providers; }

    template <class T>
    static Attempt<T> GetFrom(StorageDownloadSingleMode mode, std::shared_ptr<Models::Storage::StorageRequestStatus> status) {
        return [mode, status](const auto& request, const Provider& provider) { return Get<T>({request, provider, mode, status, {}}); };
    }
    template <class T> static Task<T> Get(Core::StorageTransfer::Download download) {
        const auto content = std::make_shared<T>();
        download.Read = [content, request = download.Request](std::string bytes) {
            return Core::Request<T>::Read(*request, std::move(bytes), *content);
        };
        Models::Storage::ProviderTask<T> task{co_await Core::StorageTransfer::Get(download)};
        if (task.IsSuccess) task.Content = std::move(*content);
        co_return task;
    }

    template <class T> static Engine::Task<> TryInTurn(Core::Request<Models::Storage::ProviderTask<T>> request, Attempt<T> attempt) {
        for (const Provider& provider : std::vector(Providers())) {
            const auto task = co_await attempt(request.Core(), provider);
            if (task.IsSuccess) co_return request.Response(task);
        }
        request.Error(Models::RequestError::FatalProvidersError());
    }
    template <class T>
    static Engine::Task<> TryAll(Core::Request<std::vector<Models::Storage::ProviderTask<T>>> request, Attempt<T> attempt) {
        std::vector<Task<T>> attempts;
        for (const Provider& provider : Providers()) attempts.push_back(attempt(request.Core(), provider));
        std::vector<Models::Storage::ProviderTask<T>> tasks;
        for (const Task<T>& running : attempts) tasks.push_back(co_await running);
        request.Response(tasks);
    }
    static Engine::Task<> Store(Core::Request<Models::Storage::ProviderTask<FileUploadResponse>> request);
};

}
