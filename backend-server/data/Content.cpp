/*
 * Serves files from one folder by relative path and keeps nothing in memory between calls.
 * Whatever Read can't deliver, be it a bad path, a missing file or a failed read, comes back as
 * nullopt.
 */
#include "backend-server/data/Content.h"

#include "backend-server/http/Call.h"
#include "engine/storage/Files.h"

namespace Server {

namespace {

// Tests each name between slashes: "a/../b" fails at "..", while "", "/a", "a//b" and "a/" fail at
// an empty name.
bool StaysInside(std::string_view path) {
    // The system reads a path only up to a zero byte and would open something other than what was
    // tested.
    if (path.find('\0') != std::string_view::npos) return false;
    for (std::size_t from = 0; from <= path.size();) {
        const std::size_t to = std::min(path.find('/', from), path.size());
        const std::string_view name = path.substr(from, to - from);
        if (name.empty() || name == "." || name == "..") return false;
        from = to + 1;
    }
    return true;
}

}

Content::Content(std::filesystem::path folder) : _folder(std::move(folder)) {}

std::optional<std::string> Content::Read(std::string_view path) const {
    const std::filesystem::path file = _folder / path;
    std::error_code error;
    if (_folder.empty() || !StaysInside(path) || !std::filesystem::is_regular_file(file, error)) return std::nullopt;
    try {
        return Engine::Files::Read(file);
    } catch (const Engine::Exception&) { return std::nullopt; }
}

JsonReader Content::ReadJson(std::string_view path) const {
    try {
        // The parser's Refusal would blame the client's request for a broken file of the operator,
        // so it is turned into an exception naming the file.
        return JsonReader(Read(path).value_or("{}"));
    } catch (const Refusal&) { throw Engine::Exception((_folder / path).string() + " is no valid JSON"); }
}

std::vector<std::string> Content::List(std::string_view folder) const {
    std::vector<std::string> names;
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(_folder / folder, error)) {
        if (entry.is_regular_file(error)) names.push_back(entry.path().filename());
    }
    // A directory is iterated in no particular order.
    std::ranges::sort(names);
    return names;
}

}
