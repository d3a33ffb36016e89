/*
 * Draws glyphs on demand and packs their pictures into pages. Find looks a glyph up by face, size,
 * step and id; on a miss, Draw gets the picture from the typeface, Place finds room for it, and
 * the pixels are copied there and noted as changed. Within a page, shelves lie below one another
 * and fill from left to right. Room is only given back all at once, by Trim.
 */
#include "engine/text/GlyphAtlas.h"

#include "engine/values/Log.h"

namespace Engine {

namespace {

// Free pixels between glyphs, so that none bleeds into the next when it is drawn between pixels.
constexpr int Gap = 1;
// Shelves are multiples of this high, so that letters of about one size share them; a glyph may leave as much free again.
constexpr int ShelfStep = 4;

// The box that stands for a letter which no font has.
Typeface::Picture DrawBox(float pixels) {
    // It outlives the call because the picture only points at these pixels; the next box
    // overwrites them.
    static std::vector<std::uint8_t> box;
    const int width = std::max(3, static_cast<int>(pixels * 0.5f)), height = std::max(3, static_cast<int>(pixels * 0.72f));
    const int line = std::max(1, static_cast<int>(pixels / 14));
    box.assign(width * height, 0);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            if (std::min({x, y, width - 1 - x, height - 1 - y}) < line) box[y * width + x] = 0xFF;
    return {line, height, width, height, width, box.data()};
}

}

void GlyphAtlas::Trim() {
    _pages.clear();
    _sizes.clear();
    _glyphs.clear();
    ++_version;
}

const GlyphAtlas::Glyph& GlyphAtlas::Find(const Typeface* face, std::uint32_t id, float pixels, int step) {
    const std::pair size(face, pixels);
    // The size asked for last is tried first, which spares the search. A trim empties the list but
    // leaves this number, hence the check of its range.
    if (_lastSize >= _sizes.size() || _sizes[_lastSize] != size) {
        _lastSize = std::ranges::find(_sizes, size) - _sizes.begin();
        if (_lastSize == _sizes.size()) _sizes.push_back(size);
    }
    // The size's number fills the upper half, glyph and step the lower: glyph 10 at step 3 gives
    // 43. A step must stay below Steps, or it would meet the key of the next glyph.
    const std::uint64_t key = (static_cast<std::uint64_t>(_lastSize) << 32) | (id * Steps + step);
    const auto known = _glyphs.find(key);
    return known != _glyphs.end() ? known->second : _glyphs.emplace(key, Draw(face, id, pixels, step)).first->second;
}

GlyphAtlas::Glyph GlyphAtlas::Draw(const Typeface* face, std::uint32_t id, float pixels, int step) {
    const Typeface::Picture picture = face ? face->Draw(id, pixels, static_cast<float>(step) / Steps) : DrawBox(pixels);
    // Find keeps this empty glyph too, so it isn't drawn again.
    if (picture.Width == 0 || picture.Height == 0) return {};
    if (std::max(picture.Width, picture.Height) + Gap > PageSize) {
        Log::Once(LogKind::Error, "A letter is too large to be drawn.");
        return {};
    }
    Glyph glyph{.Width = picture.Width, .Height = picture.Height, .Left = picture.Left, .Top = picture.Top};
    Place(glyph);

    Page& page = _pages[glyph.Page];
    for (int row = 0; row < glyph.Height; ++row)
        std::copy_n(picture.Pixels + row * picture.Pitch, glyph.Width, &page.Pixels[(glyph.Y + row) * PageSize + glyph.X]);
    const Rect place{static_cast<float>(glyph.X), static_cast<float>(glyph.Y), static_cast<float>(glyph.Width),
                     static_cast<float>(glyph.Height)};
    // Only the mark of a new page is as wide as the page, since a glyph with its gap must fit. It
    // covers whatever is added later.
    const bool isAllTaken = !page.Dirty.empty() && page.Dirty.front().Width == PageSize;
    if (!isAllTaken) page.Dirty.push_back(place);
    return glyph;
}

void GlyphAtlas::Place(Glyph& glyph) {
    const int width = glyph.Width + Gap;
    // Rounded up to whole steps: a glyph 21 high needs 22 with its gap and gets 24.
    const int height = (glyph.Height + Gap + ShelfStep - 1) / ShelfStep * ShelfStep;
    const auto put = [&](int page, Shelf& shelf) {
        glyph.Page = page;
        glyph.X = shelf.Used;
        glyph.Y = shelf.Y;
        shelf.Used += width;
    };

    for (int number = 0; number < PageCount(); ++number) {
        std::vector<Shelf>& shelves = _pages[number].Shelves;
        for (Shelf& shelf : shelves) {
            // A shelf 24 high takes glyphs from 16 to 23 high; smaller ones would waste too much
            // of it.
            const int waste = shelf.Height - height;
            if (shelf.Used + width <= PageSize && waste >= 0 && waste <= ShelfStep) return put(number, shelf);
        }
        const int free = shelves.empty() ? 0 : shelves.back().Y + shelves.back().Height;
        if (free + height <= PageSize) return put(number, shelves.emplace_back(free, height));
    }
    // All of a new page is taken at first, since a new texture may hold anything.
    _pages.push_back({std::vector<std::uint8_t>(PageSize * PageSize), {}, {{0, 0, PageSize, PageSize}}});
    // This fits without a check, as Draw has turned away what is larger than a page.
    put(PageCount() - 1, _pages.back().Shelves.emplace_back(0, height));
}

}
