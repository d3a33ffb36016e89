#pragma once

#include "engine/storage/FileLock.h"

namespace Engine {

// The folder in which the player's data lies: below XDG_DATA_HOME, or below ~/.local/share. It is created when it is missing,
// and belongs to one running game at a time: to this one for as long as the object lives. When that can't be, the constructor
// throws an Exception whose one sentence is meant for the player.
class DataFolder {
public:
    explicit DataFolder(std::string_view name);

    const std::filesystem::path& Path() const { return _path; }

private:
    std::filesystem::path _path;
    std::optional<FileLock> _lock;
};

}
