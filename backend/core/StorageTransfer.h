#pragma once

#include "backend/core/Request.h"
#include "backend/models/StorageConfiguration.h"
#include "backend/models/storage/ProviderTask.h"

namespace QUELVOAPI::Core {

// How the device's copies are used: not at all, where the provider says that they are current, or wherever there is one.
enum class StorageDownloadSingleMode { Download, DownloadOrCache, CacheOrDownload };

// Moves one file between the device and one provider of the storage, whatever is made of its bytes. The storage's request says
// which file it is, and how to ask for it: in whose name, and how patiently. No error is thrown: it is in the outcome.
class StorageTransfer {
public:
    using Provider = Models::StorageConfiguration::Provider;
    using ProviderOutcome = Models::Storage::ProviderOutcome;

    struct Download {
        std::shared_ptr<RequestCore> Request;
        Models::StorageConfiguration::Provider Provider;
        StorageDownloadSingleMode Mode = StorageDownloadSingleMode::Download;
        std::shared_ptr<Models::Storage::StorageRequestStatus> Status;
        // Takes the bytes, and says whether they can be used.
        std::function<bool(std::string bytes)> Read;
    };
    // What came from the provider is kept as the device's copy, unless the mode has no use for one.
    static Task<ProviderOutcome> Get(Download download);

    using UploadTask = Models::Storage::ProviderTask<Models::Storage::FileUploadResponse>;
    // Sends the request's body.
    static Task<UploadTask> Send(std::shared_ptr<RequestCore> request, Provider provider);
    // Makes the request's body the device's copy.
    static Task<UploadTask> Store(std::shared_ptr<RequestCore> request, Provider provider);
};

}
