/*
 * Notes the covered pixels of a picture by row and by column, then answers whether a place, given
 * in fractions of the size, is covered. Both records have to agree.
 */
#include "engine/draw/PictureShape.h"

namespace Engine {

namespace {

// A pixel that covers less is a shadow or a light.
constexpr std::uint32_t Covered = 128;

}

PictureShape::PictureShape(const PicturePage& pixels)
    : _rows(static_cast<std::size_t>(pixels.Height)), _columns(static_cast<std::size_t>(pixels.Width)) {
    auto pixel = pixels.Pixels.begin();
    for (int y = 0; y < pixels.Height; y++) {
        for (int x = 0; x < pixels.Width; x++) {
            if (*pixel++ >> 24 < Covered) continue;
            _rows[static_cast<std::size_t>(y)].Add(x);
            _columns[static_cast<std::size_t>(x)].Add(y);
        }
    }
}

bool PictureShape::Covers(Vec2 place) const {
    // Rounds down, not towards zero, or places just left of the picture would count as column 0.
    // With 200 columns, 0.5 gives 100, and 1 gives 200, which is outside.
    const int x = static_cast<int>(std::floor(place.X * static_cast<float>(_columns.size())));
    const int y = static_cast<int>(std::floor(place.Y * static_cast<float>(_rows.size())));
    if (x < 0 || y < 0 || x >= std::ssize(_columns) || y >= std::ssize(_rows)) return false;
    return _rows[static_cast<std::size_t>(y)].Contains(x) && _columns[static_cast<std::size_t>(x)].Contains(y);
}

}
