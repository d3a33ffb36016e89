#pragma once

#include "backend/core/RequestProgress.h"
#include "backend/models/RequestError.h"

namespace QUELVOAPI::Models::Storage {

// The device's copy, or the provider.
enum class StorageResponseSource { Local, Remote };

// What became of a file at one provider, whatever it holds.
struct ProviderOutcome {
    std::string Name = {};
    bool IsSuccess = false;
    StorageResponseSource Source = StorageResponseSource::Local;
    Addons::RequestProgress Progress = {};
    RequestError Error = {};
};

// The same with the file, as what the request asked for.
template <class T> struct ProviderTask : ProviderOutcome { T Content{}; };

// Where an uploaded file is to be had.
struct FileUploadResponse {
    std::string DownloadURL;
};

enum class StorageResponseProviderStatus { Pending, Success, Failed };

// How far a download has come.
struct StorageRequestStatus {
    // Where the last content came from.
    StorageResponseSource Source = StorageResponseSource::Local;
    // The keys are the names of those that were tried.
    std::map<std::string, StorageResponseProviderStatus> ProviderStatuses;
};

}
