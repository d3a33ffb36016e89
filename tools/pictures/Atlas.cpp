/*
 * Packs pictures onto square pages by following the lower edge of what is already placed. Add asks
 * FindRoom for a spot on one page after another, opens a new page if none has room, lets Take
 * raise the outline there and copies the pixels. Each page in _pages has its outline at the same
 * index in _outlines, sorted by X and starting at X 0.
 */
#include "tools/pictures/Atlas.h"

#include "engine/values/Exception.h"

using Engine::PicturePage;

namespace {

constexpr int Side = 2048;
constexpr int Gutter = 1; // on each side of a picture, so two pixels lie between neighbours

}

Engine::Picture::Place Atlas::Add(const PicturePage& picture) {
    const int width = picture.Width + 2 * Gutter, height = picture.Height + 2 * Gutter;
    // With the gutters, a picture may be at most 2046 pixels wide or high.
    if (width > Side || height > Side) throw Engine::ArgumentException("The picture is too large to share a page.");

    std::size_t page = 0;
    std::optional<Step> room;
    for (; page < _pages.size(); ++page) {
        room = FindRoom(_outlines[page], width, height);
        if (room) break;
    }
    // Without room the loop has ended with page at the old number of pages, which is the index of
    // the page added here.
    if (!room) {
        _pages.push_back({Side, Side, std::vector<std::uint8_t>(std::size_t(Side) * Side * 4)});
        _outlines.push_back({{0, 0}});
        room = Step{0, 0};
    }
    Take(_outlines[page], *room, width, height);

    for (int y = 0; y < height; ++y) {
        // Repeats the edge in the gutter: for a height of 10, y 0 and 1 both read row 0, and y 10
        // and 11 both read row 9.
        const int fromY = std::clamp(y - Gutter, 0, picture.Height - 1);
        for (int x = 0; x < width; ++x) {
            const int fromX = std::clamp(x - Gutter, 0, picture.Width - 1);
            std::memcpy(&_pages[page].Pixels[(std::size_t(room->Y + y) * Side + room->X + x) * 4],
                        &picture.Pixels[(std::size_t(fromY) * picture.Width + fromX) * 4], 4);
        }
    }
    // The place leaves out the gutter, which is there only for scaling.
    return {static_cast<int>(page), {float(room->X + Gutter), float(room->Y + Gutter), float(picture.Width), float(picture.Height)}};
}

std::vector<PicturePage> Atlas::Pages() const {
    std::vector<PicturePage> pages = _pages;
    for (std::size_t i = 0; i < pages.size(); ++i) {
        // The lowest point of the outline, bottom gutter included. Rows lie one after another, so
        // cutting the end off the pixels drops just the empty ones.
        pages[i].Height = std::ranges::max(_outlines[i], {}, &Step::Y).Y;
        pages[i].Pixels.resize(std::size_t(pages[i].Height) * Side * 4);
    }
    return pages;
}

// The highest place, and of these the one furthest to the left.
std::optional<Atlas::Step> Atlas::FindRoom(const Outline& outline, int width, int height) {
    std::optional<Step> best;
    for (std::size_t i = 0; i < outline.size() && outline[i].X + width <= Side; ++i) {
        int y = 0;
        // A picture rests on the lowest-reaching step beneath it. With steps {0, 100} and {50,
        // 30}, a width of 60 gets Y 100 at X 0 but Y 30 at X 50, so the second spot wins.
        for (std::size_t j = i; j < outline.size() && outline[j].X < outline[i].X + width; ++j) y = std::max(y, outline[j].Y);
        if (y + height <= Side && (!best || y < best->Y)) best = Step{outline[i].X, y};
    }
    return best;
}

void Atlas::Take(Outline& outline, Step at, int width, int height) {
    const int right = at.X + width;
    // Where the picture ends within a step, the rest of that step goes on at its own height.
    const auto next = std::find_if(outline.begin(), outline.end(), [&](Step step) { return step.X > right; });
    // Read before the steps are erased. The outline starts at X 0, so there is a step before next.
    const int rest = std::prev(next)->Y;
    std::erase_if(outline, [&](Step step) { return step.X >= at.X && step.X <= right; });
    auto place = std::find_if(outline.begin(), outline.end(), [&](Step step) { return step.X > at.X; });
    place = outline.insert(place, {at.X, at.Y + height});
    // A first picture of 10 by 10 takes 12 by 12 and turns {0, 0} into {0, 12} and {12, 0}. At the
    // right border of the page nothing is left to go on.
    if (right < Side) outline.insert(std::next(place), {right, rest});
}
