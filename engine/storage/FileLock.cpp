/*
 * Opens a file and takes an flock on it without waiting; closing it in the destructor, or the end
 * of the process, gives the lock back.
 */
#include "engine/storage/FileLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace Engine {

FileLock::FileLock(const std::filesystem::path& file, std::error_code& error)
    : _file(open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600)) {
    if (_file < 0)
        error = {errno, std::generic_category()};
    else
        // Some file systems know no locks.
        _isHeld = flock(_file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

FileLock::~FileLock() {
    if (_file >= 0) close(_file);
}

}
