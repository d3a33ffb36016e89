#pragma once

namespace Engine {

// Whole files, read and written in one go. What is written is there wholly or not at all, whenever the process or the power
// ends, and only the player can read it. What fails throws an Exception that names the path and the reason.
namespace Files {

std::string Read(const std::filesystem::path& file);
// Reads a key, which lies alone in a file.
std::string FirstLine(const std::filesystem::path& file);
// A file's bytes where they lie on the disk: the system fetches those that are read, when they are.
struct Mapped {
    std::shared_ptr<const char> Bytes;
    std::size_t Size = 0;
};
Mapped Map(const std::filesystem::path& file);
// Returns once the bytes are safe on the disk. Missing folders are created.
void Write(const std::filesystem::path& file, std::string_view bytes);

// The path of something below a folder, by a name that may come from outside: one that would lead out of it is refused.
std::filesystem::path Below(const std::filesystem::path& folder, std::string_view relative);
// What lies in a folder, by name; nothing when there is no such folder.
std::vector<std::filesystem::path> List(const std::filesystem::path& folder);
// Bytes of a file, or of all files in a folder and its folders; 0 when there is none.
std::uint64_t Size(const std::filesystem::path& path);
// A file, or a folder with all that lies in it. One that is missing is no error.
void Delete(const std::filesystem::path& path);

// A name beside a file that nothing bears yet, under which a damaged one can be kept.
std::filesystem::path NameForDamaged(const std::filesystem::path& file);

}

}
