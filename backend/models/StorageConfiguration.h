#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Models {

// Where the files of the storage are to be had.
struct StorageConfiguration {
    // One server that keeps them. Its addresses are made of patterns in which "{0}" stands for a file's path, whose nodes are
    // parted by "/" everywhere but in the address.
    struct Provider {
        // Also that of the folder for the device's copies.
        std::string Name;
        std::string DownloadScheme;
        std::string UploadScheme;
        // Tells what a file holds at the moment: the member MetaField of the answer, which changes whenever the file does.
        std::string MetaScheme;
        std::string MetaMethod;
        std::string MetaField;
        std::string NodesDelimiter;

        // They throw for a path that would lead anywhere else.
        std::string GetDownloadPath(const std::string& path) const { return Place(DownloadScheme, path); }
        std::string GetUploadPath(const std::string& path) const { return Place(UploadScheme, path); }
        std::string GetMetadataPath(const std::string& path) const { return Place(MetaScheme, path); }
        // Where the device's copy lies.
        std::filesystem::path GetLocalPath(const std::string& path) const;

        static void Members(auto& type) {
            type.Field("name", &Provider::Name)
                .Field("downloadScheme", &Provider::DownloadScheme)
                .Field("uploadScheme", &Provider::UploadScheme)
                .Field("metaScheme", &Provider::MetaScheme)
                .Field("metaMethod", &Provider::MetaMethod)
                .Field("metaField", &Provider::MetaField)
                .Field("nodesDelimiter", &Provider::NodesDelimiter);
        }

    private:
        std::string Place(const std::string& scheme, const std::string& path) const;
    };

    // They stand in the order in which they are tried.
    std::vector<Provider> Providers;

    static void Members(auto& type) { type.Field("providers", &StorageConfiguration::Providers); }
};

}
