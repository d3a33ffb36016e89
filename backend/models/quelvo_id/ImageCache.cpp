/*
 * Keeps local copies of pictures in step with a list of names, addresses and checksums.
 * CheckLocalData loads the remembered list, fetches what differs, writes the files, drops what is
 * no longer offered and hands the result to the callback. The list in the settings is what later
 * calls trust, so an entry enters it only after its file was written.
 */
#include "backend/models/quelvo_id/ImageCache.h"

#include "backend/core/ApiDebugger.h"
#include "backend/core/Device.h"
#include "backend/core/Request.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Models::QUELVO_ID {

namespace {

constexpr const char* Folder = "quelvo-id";
constexpr double Patience = 60;

// The name comes from outside and must not lead anywhere else.
bool IsFileName(const std::string& name) {
    return !name.empty() && name != "." && name != ".." && name.find_first_of("/\\") == std::string::npos;
}

std::string ListKey(const std::string& key) { return "QID_" + Text::Upper(key) + "_DATA"; }

}

std::vector<FileObjectData> ImageCache::Stored(const std::string& key) {
    return JSON::From<std::vector<FileObjectData>>(Device::Settings->Get(ListKey(key)));
}

Task<> ImageCache::CheckLocalData(std::vector<FileObject> files, std::string key, Callback callback) {
    std::vector<FileObjectData> cached = Stored(key);
    const std::string listed = JSON::To(cached);

    using Answer = Core::ResponseResult<Core::Bytes>;
    std::vector<std::pair<FileObject, Task<Answer>>> downloads;
    for (const FileObject& file : files) {
        // Name and checksum must both match, so a picture that changed under the same name is
        // fetched again.
        const bool isCached = std::ranges::any_of(
            cached, [&](const FileObjectData& known) { return known.Name == file.Name && known.Checksum == file.Checksum; });
        if (isCached || !IsFileName(file.Name)) continue;
        const Core::Request<Core::Bytes> request({.Url = file.Url, .NeedAuth = false});
        downloads.emplace_back(file, request.SetTimeout(Patience).ExecuteAsync());
    }
    for (const auto& [file, download] : downloads) {
        const Answer answer = co_await download;
        if (!answer.IsSuccess) continue;
        const std::filesystem::path path = Device::PersistentDataPath / Folder / key / file.Name;
        try {
            Files::Write(path, answer.Data);
        } catch (const std::exception& error) {
            ApiDebugger::LogError(error.what());
            continue;
        }
        // The old entry goes only now, after a successful write. A failed download or write leaves
        // it listed with its old checksum, and the next call tries again.
        std::erase_if(cached, [&](const FileObjectData& old) { return old.Name == file.Name; });
        cached.push_back({file.Name, path, file.Checksum});
    }

    // Anything missing from the given list is deleted, so an empty list clears all the pictures
    // under this key.
    std::erase_if(cached, [&](const FileObjectData& old) {
        const bool isGone = std::ranges::find(files, old.Name, &FileObject::Name) == files.end();
        if (isGone) Files::Delete(old.FilePath);
        return isGone;
    });
    const std::string list = JSON::To(cached);
    if (list != listed) Device::Settings->Set(ListKey(key), list);
    callback(cached);
}

}
