/*
 * Reads, maps, writes, lists and deletes files, and turns failures that the system reports into
 * exceptions with the path. A write goes to a new file in the same folder, which takes the real
 * name only when its bytes are on the disk. What is left of such files is passed over by List, and
 * so by Size, which goes through folders with it.
 */
#include "engine/storage/Files.h"

#include "engine/values/Exception.h"

#include <fcntl.h>
#include <fstream>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine::Files {

namespace {

namespace fs = std::filesystem;

// Files under way bear such a name. What a killed process leaves of them is never taken for a file.
constexpr std::string_view Unfinished = ".unfinished-";

[[noreturn]] void Fail(const char* what, const fs::path& path, const std::error_code& error) {
    throw Exception(path.string() + " can't be " + what + ": " + error.message());
}

// It has to be asked before another call, such as close, can change errno.
std::error_code LastError() { return {errno, std::generic_category()}; }

// The system may take only a part of the bytes, or be interrupted by a signal; the loop goes on
// with the rest. On false, errno still tells why.
bool WriteAll(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = write(file, bytes.data(), bytes.size());
        if (written >= 0)
            bytes.remove_prefix(static_cast<std::size_t>(written));
        else if (errno != EINTR)
            return false;
    }
    return fsync(file) == 0;
}

}

std::string Read(const fs::path& file) {
    std::error_code error;
    const std::uintmax_t size = fs::file_size(file, error);
    if (error) Fail("read", file, error);
    std::string bytes(size, '\0');
    std::ifstream stream(file, std::ios::binary);
    if (!stream.read(bytes.data(), static_cast<std::streamsize>(size))) Fail("read", file, LastError());
    return bytes;
}

std::string FirstLine(const fs::path& file) {
    std::string line;
    // An empty file has no line and throws; an empty first line is returned as it is.
    if (!std::getline(std::ifstream(file), line)) throw Exception("Can't read " + file.string());
    return line;
}

Mapped Map(const fs::path& file) {
    const int handle = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat about = {};
    if (handle < 0 || fstat(handle, &about) != 0) {
        const std::error_code error = LastError();
        if (handle >= 0) close(handle);
        Fail("read", file, error);
    }
    const auto size = static_cast<std::size_t>(about.st_size);
    // There is no such thing as a mapping of nothing.
    void* start = size ? mmap(nullptr, size, PROT_READ, MAP_PRIVATE, handle, 0) : nullptr;
    const std::error_code error = LastError();
    // The mapping stays when the handle is closed.
    close(handle);
    if (start == MAP_FAILED) Fail("read", file, error);
    // A shared_ptr calls this for a null pointer too, which is what an empty file has.
    const auto unmap = [size](const char* bytes) {
        if (bytes) munmap(const_cast<char*>(bytes), size);
    };
    return {{static_cast<const char*>(start), unmap}, size};
}

void Write(const fs::path& file, std::string_view bytes) {
    std::error_code error;
    // A bare name such as "save" has no parent path until it is made absolute.
    const fs::path folder = fs::absolute(file).parent_path();
    fs::create_directories(folder, error);
    if (error) Fail("written", file, error);

    // It lies in the same folder, and so on the same file system, where a rename replaces the old
    // file in one step. mkostemp puts its own letters in place of the six X.
    std::string unfinished = (folder / Unfinished).string() + "XXXXXX";
    const int handle = mkostemp(unfinished.data(), O_CLOEXEC);
    if (handle < 0) Fail("written", file, LastError());
    if (!WriteAll(handle, bytes)) error = LastError();
    close(handle);
    if (!error) fs::rename(unfinished, file, error);
    if (error) {
        unlink(unfinished.c_str());
        Fail("written", file, error);
    }

    // The new name is safe only once its folder is.
    const int entries = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (entries >= 0) {
        fsync(entries);
        close(entries);
    }
}

fs::path Below(const fs::path& folder, std::string_view relative) {
    bool leadsOut =
        relative.empty() || relative.starts_with('/') || relative.find('\\') != relative.npos || relative.find('\0') != relative.npos;
    // Whole parts count: "a/../b" is refused, "a..b" is not.
    for (const fs::path& part : fs::path(relative)) leadsOut |= part == ".." || part == ".";
    if (leadsOut) throw ArgumentException("\"" + std::string(relative) + "\" is no path below " + folder.string());
    return folder / relative;
}

std::vector<fs::path> List(const fs::path& folder) {
    std::vector<fs::path> found;
    std::error_code error;
    if (!fs::exists(folder, error)) return found;
    // After an error the iterator stands at its end, so the error is checked behind the loop.
    for (fs::directory_iterator entry(folder, error); !error && entry != fs::directory_iterator(); entry.increment(error)) {
        if (!entry->path().filename().string().starts_with(Unfinished)) found.push_back(entry->path());
    }
    if (error) Fail("read", folder, error);
    std::ranges::sort(found);
    return found;
}

std::uint64_t Size(const fs::path& path) {
    std::error_code error;
    if (!fs::is_directory(path, error)) {
        const std::uintmax_t size = fs::file_size(path, error);
        return error ? 0 : size;
    }
    std::uint64_t size = 0;
    for (const fs::path& entry : List(path)) size += Size(entry);
    return size;
}

void Delete(const fs::path& path) {
    std::error_code error;
    fs::remove_all(path, error);
    if (error) Fail("deleted", path, error);
}

fs::path NameForDamaged(const fs::path& file) {
    // The first free number is taken: when "x.damaged-1" is there, the name is "x.damaged-2".
    for (int number = 1;; number++) {
        const fs::path name = file.string() + ".damaged-" + std::to_string(number);
        if (!fs::exists(name)) return name;
    }
}

}
