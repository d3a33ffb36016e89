#pragma once

#include "backend-server/data/Json.h"

namespace Server {

// The operator's folder of published files, read anew at each call, so that edits show at once. Paths are parted by "/";
// one that would lead out of the folder names no file.
class Content {
public:
    explicit Content(std::filesystem::path folder);

    std::optional<std::string> Read(std::string_view path) const;
    // An empty object when the file is missing.
    JsonReader ReadJson(std::string_view path) const;
    // The names of the files in a folder, in order.
    std::vector<std::string> List(std::string_view folder) const;

private:
    std::filesystem::path _folder;
};

}
