/*
 * Opens a pack of pictures, reads its contents once, and later unpacks single pages from the same
 * bytes. The constructor takes the fixed start, then the contents, then a stretch of packed bytes
 * for each page, in the order in which they lie in the file. The spans kept for the pages point
 * into what _file holds, so they need it as long as they are used. The lookups work on the filled
 * maps alone; only ReadPage goes back to the packed bytes.
 */
#include "engine/draw/PictureStore.h"

#include "engine/draw/PictureFormat.h"
#include "engine/storage/Files.h"
#include "engine/values/Exception.h"

#include <sys/mman.h>
#include <zstd.h>

namespace Engine {

namespace {

// No texture may be larger, so no page is.
constexpr int LargestSide = 16384;

// Takes values from the file as they are described, and never more than there are.
class Reader {
public:
    explicit Reader(std::span<const char> left) : _left(left) {}

    // The comma fold reads from left to right, so the order of the arguments is the order in the
    // file.
    template <class... Values> void operator()(Values&... values) { (Read(values), ...); }
    std::span<const char> Take(std::uint64_t size) {
        if (size > _left.size()) throw Exception("It is cut short.");
        const auto taken = _left.first(size);
        _left = _left.subspan(size);
        return taken;
    }

private:
    template <class Value> void Read(Value& value) {
        static_assert(std::is_trivially_copyable_v<Value>);
        // Copied rather than cast, since a value may begin at any address in the file.
        std::memcpy(&value, Take(sizeof value).data(), sizeof value);
    }
    void Read(std::string& text) {
        std::uint32_t size = 0;
        Read(size);
        const auto letters = Take(size);
        text.assign(letters.begin(), letters.end());
    }
    template <class Item> void Read(std::vector<Item>& items) {
        std::uint32_t count = 0;
        Read(count);
        // No room is made for count in advance, because it comes from the file. A count that is
        // too high ends in Take's exception when an item finds too few bytes.
        for (std::uint32_t i = 0; i < count; ++i) PictureFormat::Describe(*this, items.emplace_back());
    }

    std::span<const char> _left;
};

}

PictureStore::PictureStore(const std::filesystem::path& file) : _path(file.string()) {
    const auto [bytes, size] = Files::Map(file);
    _file = bytes;
    _size = size;
    try {
        Reader reader({_file.get(), size});
        PictureFormat::Start start;
        reader(start);
        // Checked before ContentsSize is used, which means nothing in a foreign file.
        if (start.FileSign != PictureFormat::Sign) throw Exception("It is no pack of pictures, or one of another version.");
        PictureFormat::Contents contents;
        // With a reader of their own the contents can't run into the pages, and the outer one then
        // stands at the first page.
        Reader inner(reader.Take(start.ContentsSize));
        PictureFormat::Describe(inner, contents);

        for (const auto& page : contents.Pages) {
            if (page.Width < 1 || page.Height < 1 || page.Width > LargestSide || page.Height > LargestSide) {
                throw Exception("A page has impossible measures.");
            }
            // Places aren't stored but follow from the sizes: after a first page of 100 bytes, the
            // second begins 100 bytes behind the contents.
            _pages.push_back({page.Width, page.Height, reader.Take(page.PackedSize)});
        }
        for (Picture& picture : contents.Pictures) {
            for (const int page : picture.Pages) {
                // PageCount() counts what the loop above has added, so pictures can be checked
                // only after it.
                if (page < 0 || page >= PageCount()) throw Exception("The picture " + picture.Name + " has no pixels.");
            }
            std::string name = picture.Name;
            // Of two pictures with the same name the first stays.
            _pictures.emplace(std::move(name), std::move(picture));
        }
        for (auto& [name, places] : contents.Scenes) _scenes.emplace(std::move(name), std::move(places));
    } catch (const Exception& error) {
        throw Exception("The pictures in " + _path + " can't be used. " + error.Message(), std::current_exception());
    }
}

const Picture* PictureStore::Find(std::string_view name) const {
    const auto found = _pictures.find(name);
    return found == _pictures.end() ? nullptr : &found->second;
}

// The map is sorted, so names with the same beginning stand together and the first other name ends
// the search. An empty prefix finds all.
std::vector<const Picture*> PictureStore::FindAll(std::string_view prefix) const {
    std::vector<const Picture*> found;
    for (auto at = _pictures.lower_bound(prefix); at != _pictures.end() && at->first.starts_with(prefix); ++at)
        found.push_back(&at->second);
    return found;
}

std::span<const ScenePlace> PictureStore::Scene(std::string_view name) const {
    const auto found = _scenes.find(name);
    return found == _scenes.end() ? std::span<const ScenePlace>() : found->second;
}

PicturePage PictureStore::ReadPage(int page) const {
    if (page < 0 || page >= PageCount()) throw ArgumentException("There is no page " + std::to_string(page) + " of pictures.");
    const auto& [width, height, data] = _pages[page];
    // At the largest measures this is 16384 * 16384 * 4 bytes, which is one gibibyte.
    const std::size_t count = std::size_t(width) * height, size = count * sizeof(std::uint32_t);
    PicturePage unpacked{width, height, {}};
    // Asked first, so that a damaged file can't make us take a gigabyte.
    if (ZSTD_getFrameContentSize(data.data(), data.size()) == size) unpacked.Pixels.resize(count);
    // No page has zero pixels, as the constructor has checked, so empty ones mean that the sizes
    // didn't agree.
    if (unpacked.Pixels.empty() || ZSTD_decompress(unpacked.Pixels.data(), size, data.data(), data.size()) != size) {
        throw Exception("Page " + std::to_string(page) + " of the pictures in " + _path + " is damaged.");
    }
    // The packed pixels needn't stay in memory beside the others, nor what the system brought along around them.
    ::madvise(const_cast<char*>(_file.get()), _size, MADV_DONTNEED);
    return unpacked;
}

}
