/*
 * Walks through a tar archive once, header by header, and notes under each file's path a view of
 * its bytes. The views point into the string that the object owns, so they end with it.
 */
#include "engine/storage/AssetBundle.h"

#include "engine/values/Exception.h"

#include <charconv>

namespace Engine {

namespace {

// The archive is made of blocks: one that describes a file, then those with its bytes.
constexpr std::size_t Block = 512;
struct Field {
    std::size_t Start;
    std::size_t Length;
};
constexpr Field Name{0, 100}, Size{124, 12}, Kind{156, 1}, Sign{257, 5}, Folder{345, 155};

// A field that fills its whole width has no zero byte; then find gives npos and all of it is
// taken.
std::string_view Read(std::string_view header, Field field) {
    const std::string_view text = header.substr(field.Start, field.Length);
    return text.substr(0, text.find('\0'));
}

// Sizes are octal digits: "00000001750" is 1000.
std::size_t ReadSize(std::string_view header) {
    const std::string_view digits = Read(header, Size);
    std::size_t size = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), size, 8);
    if (error != std::errc()) throw Exception("A file in the archive has no size");
    return size;
}

}

AssetBundle::AssetBundle(std::string bytes) : _bytes(std::move(bytes)) {
    const std::string_view archive = _bytes;
    std::size_t place = 0;
    // An empty block is its end.
    while (place + Block <= archive.size() && archive[place] != '\0') {
        const std::string_view header = archive.substr(place, Block);
        if (Read(header, Sign) != "ustar") throw Exception("This is no archive");
        const std::size_t size = ReadSize(header);
        place += Block;
        // Compared with what is left, as place + size could overflow.
        if (size > archive.size() - place) throw Exception("The archive is cut short");
        const std::string_view kind = Read(header, Kind), folder = Read(header, Folder);
        // Folders, links and the like get no entry, but their blocks are still passed over.
        const bool isFile = kind.empty() || kind == "0";
        const std::string name = (folder.empty() ? "" : std::string(folder) + "/") + std::string(Read(header, Name));
        if (isFile) _assets[name] = archive.substr(place, size);
        // The bytes fill whole blocks: 1000 take (1000 + 511) / 512 = 2 of them, so the place
        // moves by 1024.
        place += (size + Block - 1) / Block * Block;
    }
    if (place + Block > archive.size()) throw Exception("The archive is cut short");
}

}
