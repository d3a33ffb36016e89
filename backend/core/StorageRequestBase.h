#pragma once

#include "backend/core/Device.h"
#include "backend/core/Request.h"
#include "backend/models/storage/ProviderTask.h"

namespace QUELVOAPI::Core {

// A request for a file of the storage. Before anything else it is told the file's path, in one go or node by node:
//
//     QUELVO_API::Storage().Download<std::string>(StorageDownloadSingleMode::DownloadOrCache).Child("Offers/SingleOffers.json")
//
// Nobody needs to have signed in for it, unless its NeedAuth is switched on.
template <class T> class StorageRequestBase : public RequestsWrapper<T> {
public:
    using Status = std::shared_ptr<Models::Storage::StorageRequestStatus>;

    explicit StorageRequestBase(std::function<void(const Request<T>&)> work, Status status = nullptr)
        : RequestsWrapper<T>(std::move(work)), status(std::move(status)) {
        this->Core()->NeedAuth = false;
    }

    // Only downloads have one.
    const Status status;

    const std::string& GetPath() const { return this->Core()->path; }
    const StorageRequestBase& Child(std::string_view nodes) const {
        std::string& path = this->Core()->path;
        if (!path.empty()) path += '/';
        path += nodes;
        return *this;
    }
    const StorageRequestBase& PlatformChild() const {
        if (Device::Platform.empty()) throw Exception("Unsupported platform: " + Device::PlatformName());
        return Child(Device::Platform);
    }
    const StorageRequestBase& VersionChild() const { return Child(Device::Version); }
    // Takes off the last node.
    const StorageRequestBase& Backward() const {
        std::string& path = this->Core()->path;
        path.erase(path.find('/') == path.npos ? 0 : path.rfind('/'));
        return *this;
    }
};

}
