/*
 * Packs pages, collects the contents that describe them, and writes both in the order in which
 * PictureStore takes them: start, contents, pages. Pages and contents stay in memory until Save,
 * which can describe the contents only when all sizes are known.
 */
#include "engine/draw/PictureWriter.h"

#include "engine/values/Exception.h"

#include <fstream>
#include <zstd.h>

namespace Engine {

namespace {

// Lower levels make the game a seventh larger on the disk; higher ones take three times as long and save a twentieth.
constexpr int Effort = 7;

// Collects values as they are described.
class Collector {
public:
    std::string Data;

    template <class... Values> void operator()(Values&... values) { (Write(values), ...); }

private:
    template <class Value> void Write(const Value& value) {
        static_assert(std::is_trivially_copyable_v<Value>);
        Data.append(reinterpret_cast<const char*>(&value), sizeof value);
    }
    void Write(const std::string& text) {
        // The length goes first in 32 bits, just as the store's Reader expects it.
        Write(static_cast<std::uint32_t>(text.size()));
        Data += text;
    }
    template <class Item> void Write(std::vector<Item>& items) {
        Write(static_cast<std::uint32_t>(items.size()));
        for (Item& item : items) PictureFormat::Describe(*this, item);
    }
};

}

PictureWriter::PackedPage PictureWriter::Pack(const PicturePage& page) {
    const std::size_t bytes = page.Pixels.size() * sizeof page.Pixels[0];
    // This is the most that packing can need, so it doesn't fail for want of room.
    std::string packed(ZSTD_compressBound(bytes), '\0');
    const std::size_t size = ZSTD_compress(packed.data(), packed.size(), page.Pixels.data(), bytes, Effort);
    if (ZSTD_isError(size)) throw Exception(std::string("A page of pictures can't be packed: ") + ZSTD_getErrorName(size) + ".");
    packed.resize(size);
    // The strings are kept until Save, and the bound is far larger than what a well packed page
    // needs.
    packed.shrink_to_fit();
    return {page.Width, page.Height, std::move(packed)};
}

int PictureWriter::AddPage(PackedPage page) {
    // Both lists grow together, so that the number returned fits either. The size must be noted
    // before the data is moved away.
    _contents.Pages.push_back({page.Width, page.Height, page.Data.size()});
    _pages.push_back(std::move(page.Data));
    return static_cast<int>(_pages.size()) - 1;
}

void PictureWriter::Save(const std::filesystem::path& file) {
    Collector contents;
    PictureFormat::Describe(contents, _contents);
    const PictureFormat::Start start{.ContentsSize = contents.Data.size()};

    const std::filesystem::path fresh = file.string() + ".new";
    std::ofstream out(fresh, std::ios::binary);
    out.write(reinterpret_cast<const char*>(&start), sizeof start);
    out << contents.Data;
    for (const std::string& page : _pages) out << page;
    out.close();
    // A stream that has failed once stays so, and closing writes out the rest, so one check here
    // covers all of it. The older file is still untouched then.
    if (!out) throw Exception("The pictures can't be written to " + fresh.string() + ".");
    std::filesystem::rename(fresh, file);
}

}
