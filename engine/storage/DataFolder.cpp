/*
 * Finds the folder for the player's data, creates it when needed, takes the lock in it and then
 * checks that it can be used. The steps share one error, and each runs only while there is none,
 * so the message names the first failure.
 */
#include "engine/storage/DataFolder.h"

#include "engine/values/Exception.h"

#include <cstdlib>
#include <pwd.h>
#include <unistd.h>

namespace Engine {

namespace {

constexpr const char* LockFile = "lock";

std::filesystem::path DataHome() {
    const char* chosen = std::getenv("XDG_DATA_HOME");
    // A relative path doesn't count, as it would depend on where the game was started.
    if (chosen && *chosen == '/') return chosen;
    const char* home = std::getenv("HOME");
    if (!home || !*home) {
        const passwd* player = getpwuid(getuid());
        home = player ? player->pw_dir : "/";
    }
    return std::filesystem::path(home) / ".local/share";
}

}

DataFolder::DataFolder(std::string_view name) : _path(DataHome() / name) {
    std::error_code error;
    // What the game knows of its player is nobody else's business.
    if (std::filesystem::create_directories(_path, error)) std::filesystem::permissions(_path, std::filesystem::perms::owner_all, error);
    if (!error) {
        _lock.emplace(_path / LockFile, error);
        // A lock file that is there already may open in a folder that takes no new files, so the
        // folder is asked too.
        if (!error && access(_path.c_str(), R_OK | W_OK | X_OK) != 0) error = {errno, std::generic_category()};
    }
    if (!error && _lock->IsHeld()) return;

    if (!error)
        throw Exception("The game is already running with the data in " + _path.string() + ": close it there before you start it again.");
    throw Exception("The game can't keep its data in " + _path.string() + " (" + error.message() +
                    "): make that folder readable and writable, or name another in XDG_DATA_HOME.");
}

}
