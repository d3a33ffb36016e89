#pragma once

#include "backend-data/Names.h"
#include "engine/time/Task.h"

namespace QUELVOAPI::Models::QUELVO_ID {

// A picture that the account service offers.
struct FileObject {
    std::string Name;
    std::string Url;
    std::string Checksum;

    static void Members(auto& type) {
        type.Field("name", &FileObject::Name).Field("url", &FileObject::Url).Field("checksum", &FileObject::Checksum);
    }
};

// The same picture on this device.
struct FileObjectData {
    std::string Name;
    std::string FilePath;
    std::string Checksum;

    static void Members(auto& type) {
        type.Field("Name", &FileObjectData::Name).Field("FilePath", &FileObjectData::FilePath).Field("Checksum", &FileObjectData::Checksum);
    }
};

// Keeps the pictures of the account service in a folder of the device, one folder and one list for each kind.
class ImageCache {
public:
    static constexpr const char* Avatars = "avatars";
    static constexpr const char* Backgrounds = "avatar-bgs";
    using Callback = std::function<void(const std::vector<FileObjectData>& files)>;

    // What is there now.
    static std::vector<FileObjectData> Stored(const std::string& key);
    // Brings a folder in line with the service's list: gets what is new or changed, deletes what is gone. What can't be got is
    // left out.
    static Task<> CheckLocalData(std::vector<FileObject> files, std::string key, Callback callback);
};

}
