/*
 * Builds uploads to the storage providers, deletes stored files through the backend and clears the
 * folder on this device. An upload gets its body first; its lambda later starts a task that
 * answers the request.
 */
#include "backend/modules/StorageModule.h"

#include "backend/models/storage/FStorageMetadata.h"
#include "engine/storage/Files.h"

namespace QUELVOAPI::Modules {

namespace {

constexpr const char* FolderName = "STORAGE";

}

StorageModule::Single<StorageModule::FileUploadResponse> StorageModule::Upload(StorageUploadSingleMode mode, Core::Body content) {
    const Single<FileUploadResponse> upload([mode](const auto& request) {
        if (mode == StorageUploadSingleMode::UploadLocal)
            Store(request).Forget();
        else
            TryInTurn<FileUploadResponse>(request, &Core::StorageTransfer::Send).Forget();
    });
    // The body must hold content, for value() is taken without a look.
    upload->SetBody(content.Type, std::move(content.Content).value());
    return upload;
}

StorageModule::Many<StorageModule::FileUploadResponse> StorageModule::UploadMany(Core::Body content) {
    const Many<FileUploadResponse> upload(
        [](const auto& request) { TryAll<FileUploadResponse>(request, &Core::StorageTransfer::Send).Forget(); });
    upload->SetBody(content.Type, std::move(content.Content).value());
    return upload;
}

// The request is taken by value, so the coroutine keeps it alive while it waits. Only the first
// provider is used, and front() needs a list that isn't empty.
Task<> StorageModule::Store(Core::Request<Models::Storage::ProviderTask<FileUploadResponse>> request) {
    if (Providers().empty()) co_return request.Error(Models::RequestError::FatalProvidersError());
    const auto task = co_await Core::StorageTransfer::Store(request.Core(), Providers().front());
    task.IsSuccess ? request.Response(task) : request.Error(task.Error);
}

Core::Request<std::string> StorageModule::Delete(const std::string& path) {
    // Describes the backend itself as a provider, to build the path. The project's ID goes in
    // front: "p" and "a.png" give "p/a.png".
    const Provider backend{.DownloadScheme = "/api/storage/{0}", .NodesDelimiter = "/"};
    const std::string place = backend.GetDownloadPath(QUELVO_API::Configuration().ProjectID + "/" + path);
    return Core::Request<std::string>({.Method = Core::Method::DELETE, .Path = place, .NeedAuth = false});
}

std::filesystem::path StorageModule::BaseLocalURL() { return Device::PersistentDataPath / FolderName; }

Addons::Size StorageModule::GetCacheSize(const std::filesystem::path& directory) { return Files::Size(directory); }

void StorageModule::DeleteCache(const std::function<void()>& onComplete) {
    Files::Delete(BaseLocalURL());
    Models::Storage::FStorageMetadata::Delete();
    // Called before DeleteCache returns; it must not be empty.
    onComplete();
}

}
