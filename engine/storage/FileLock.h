#pragma once

namespace Engine {

// A file that one process at a time holds, for as long as the object lives. The file stays when it ends, however it ends: what counts is
// whether somebody holds it.
class FileLock {
public:
    // Makes the file when it is missing; `error` says when that can't be.
    FileLock(const std::filesystem::path& file, std::error_code& error);
    ~FileLock();
    FileLock(const FileLock&) = delete;

    // False while another process holds it.
    bool IsHeld() const { return _isHeld; }

private:
    int _file;
    bool _isHeld = false;
};

}
