#pragma once

#include "engine/text/Typeface.h"
#include "engine/values/Geometry.h"

namespace Engine {

// The pictures of all letters in use, drawn when they are first asked for and packed into square pages, to which the
// painter's textures are kept alike. A letter is drawn for its exact size on the screen, at each quarter of a pixel.
class GlyphAtlas {
public:
    // Pixels along each side of a page.
    static constexpr int PageSize = 1024;
    // How many places within a pixel a letter can have.
    static constexpr int Steps = 4;

    // Where a glyph's picture lies, and how it lies to the pen on the base line. It has no width when there is nothing to draw.
    struct Glyph {
        int Page = 0;
        int X = 0;
        int Y = 0;
        int Width = 0;
        int Height = 0;
        int Left = 0;
        int Top = 0;
    };

    int PageCount() const { return static_cast<int>(_pages.size()); }
    // A page's coverage, a byte a pixel, row by row.
    std::span<const std::uint8_t> Pixels(int page) const { return _pages[page].Pixels; }
    // The parts of a page that have changed since they were last taken.
    std::vector<Rect> TakeDirty(int page) { return std::exchange(_pages[page].Dirty, {}); }

    // Forgets all letters, when the painter finds that too many are of sizes no longer in use. Every text has to be set again.
    void Trim();
    // Rises with each trim: a text that was set at a lower one has to be set again.
    int Version() const { return _version; }

    // A glyph for letters of so many pixels, at a step within the pixel. No face means the box for letters that no font has.
    const Glyph& Find(const Typeface* face, std::uint32_t id, float pixels, int step);

private:
    // Glyphs of like height stand beside each other.
    struct Shelf {
        int Y = 0;
        int Height = 0;
        int Used = 0;
    };
    struct Page {
        std::vector<std::uint8_t> Pixels;
        std::vector<Shelf> Shelves;
        std::vector<Rect> Dirty;
    };

    Glyph Draw(const Typeface* face, std::uint32_t id, float pixels, int step);
    // Finds room and says where by filling in the glyph's place.
    void Place(Glyph& glyph);

    std::vector<Page> _pages;
    // The typefaces and sizes met so far; a glyph's key holds the number of its own here.
    std::vector<std::pair<const Typeface*, float>> _sizes;
    std::size_t _lastSize = 0;
    std::unordered_map<std::uint64_t, Glyph> _glyphs;
    int _version = 0;
};

}
