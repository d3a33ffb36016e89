/*
 * Turns a file's path in the storage into a server address or the place of the device's copy,
 * which lies in a folder named after the provider.
 */
#include "backend/models/StorageConfiguration.h"

#include "backend/modules/StorageModule.h"
#include "engine/http/Url.h"
#include "engine/storage/Files.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Models {

std::filesystem::path StorageConfiguration::Provider::GetLocalPath(const std::string& path) const {
    return Files::Below(Modules::StorageModule::BaseLocalURL(), Name + "/" + path);
}

std::string StorageConfiguration::Provider::Place(const std::string& scheme, const std::string& path) const {
    std::vector<std::string> nodes = Text::Split(path, "/");
    for (std::string& node : nodes) {
        if (node == "." || node == "..") throw ArgumentException("\"" + path + "\" is no path in the storage");
        // Encoded node by node, before joining, so the delimiter stays as configured: with "%2F",
        // "a/b" becomes "a%2Fb".
        node = Url::Encode(node);
    }
    return Format(scheme, Text::Join(nodes, NodesDelimiter));
}

}
