/*
 * Lets the pointer spread paste over a surface and draws it with shade, rim and shine. The paste
 * is a mask of one byte per pixel, which Clear sizes and empties, so Clear must run before a
 * stroke can leave anything. PaintTo turns pointer positions into lines, and PaintLine raises the
 * mask, counts covered pixels and marks the touched tiles stale. OnDraw then rebuilds only stale
 * tiles through ShadeTile, since textures are made with the painter that it is given.
 */
#include "screens/building/thermal-grease/RawDrawer.h"

#include "engine/objects/World.h"
#include "engine/values/Number.h"

namespace Wirecat {

namespace {

constexpr int TileSize = 64;
// From this mask value on a pixel counts as covered, both for the fill and for the shading.
constexpr std::uint8_t Half = 128;
// How thick the paste looks: the shade that it casts downwards, its lower rim, and the light that runs along below its upper one.
constexpr int ShadeLength = 9;
constexpr int RimLength = 5;
constexpr int ShineStart = 10;
constexpr int ShineEnd = 15;
// How far up or down a column one pixel can affect the look of another. It must not be less than
// the shade, rim and shine lengths, because the counters in ShadeTile stop here and PaintLine
// marks tiles stale by it.
constexpr int Reach = 16;
constexpr Color Dusk{0x0E, 0x24, 0x40};
constexpr Color Light{0xFF, 0xFF, 0xFF};

Color Mix(Color from, Color to, float part) {
    const auto mix = [part](std::uint8_t a, std::uint8_t b) {
        // The added half rounds to the nearest value instead of cutting off.
        return static_cast<std::uint8_t>(static_cast<float>(a) * (1 - part) + static_cast<float>(b) * part + 0.5f);
    };
    return {mix(from.R, to.R), mix(from.G, to.G), mix(from.B, to.B), 255};
}

std::uint32_t ToPixel(Color color) {
    // Colour is multiplied by alpha first, then packed with alpha in the highest byte and blue in
    // the lowest.
    const Color pixel = color.Premultiplied();
    return static_cast<std::uint32_t>(pixel.A) << 24 | static_cast<std::uint32_t>(pixel.R) << 16 |
           static_cast<std::uint32_t>(pixel.G) << 8 | pixel.B;
}

}

void RawDrawer::Clear(Color paste) {
    const Vec2 size = Object()->Transform.Size();
    _paste = paste;
    _width = static_cast<int>(size.X);
    _height = static_cast<int>(size.Y);
    _drawPixels.assign(static_cast<std::size_t>(_width * _height), 0);
    _coveredCount = 0;
    _fillPercent = 0;
    // Forgotten so that the next stroke isn't joined to the paste that was just removed.
    LastDrawPixel.reset();
    // Division rounds up, so the strips at the right and bottom edges get tiles too: 200 by 100
    // pixels take 4 columns and 2 rows.
    _tiles.resize(static_cast<std::size_t>(((_width + TileSize - 1) / TileSize) * ((_height + TileSize - 1) / TileSize)));
    for (Tile& tile : _tiles) tile.IsStale = true;
    World::RequestDraw();
}

bool RawDrawer::OnBeginDrag(const Pointer& pointer) {
    PaintTo(pointer.Start);
    return true;
}

void RawDrawer::OnDrag(const Pointer& pointer) { PaintTo(pointer.Position); }

void RawDrawer::PaintTo(Vec2 rootPoint) {
    // Called before the check, so the movement is still reported when no more paste can be laid
    // on.
    OnPointerMoved(rootPoint);
    if (_drawPixels.empty() || _fillPercent > MaxFill) return;
    const Vec2 own = Object()->Transform.ToRoot().Inverse() * rootPoint;
    const Vec2 point{std::clamp(own.X, 0.0f, static_cast<float>(_width)), std::clamp(own.Y, 0.0f, static_cast<float>(_height))};
    // The first point after Clear makes a line of no length, which is a dot. Later points are
    // joined to the one before, so a fast pointer leaves no gaps.
    PaintLine(LastDrawPixel.value_or(point), point);
    LastDrawPixel = point;
    // A fraction from 0 to 1, rounded to two places: 3333 of 10000 pixels give 0.33. The limit
    // above is compared with this rounded value.
    _fillPercent = static_cast<float>(Number::RoundToEven(static_cast<double>(_coveredCount) / static_cast<double>(_drawPixels.size()), 2));
    onFillAmountChanged(_fillPercent);
    World::RequestDraw();
}

void RawDrawer::PaintLine(Vec2 from, Vec2 to) {
    const auto radius = static_cast<float>(Strength);
    // The box around the line, widened by the brush and one pixel for the soft rim, and cut to the
    // surface so that the mask is never indexed outside.
    const int left = std::max(0, static_cast<int>(std::min(from.X, to.X)) - Strength - 1),
              right = std::min(_width - 1, static_cast<int>(std::max(from.X, to.X)) + Strength + 1);
    const int top = std::max(0, static_cast<int>(std::min(from.Y, to.Y)) - Strength - 1),
              bottom = std::min(_height - 1, static_cast<int>(std::max(from.Y, to.Y)) + Strength + 1);
    const Vec2 way = to - from;
    // The squared length, which spares a root: the dot product divided by it is the place along
    // the line. From (0, 0) to (10, 0), pixel (4, 3) gets 40 / 100 = 0.4 and so lies 3 away from
    // the line.
    const float length = way.X * way.X + way.Y * way.Y;
    for (int y = top; y <= bottom; y++) {
        for (int x = left; x <= right; x++) {
            std::uint8_t& pixel = _drawPixels[static_cast<std::size_t>(y * _width + x)];
            if (pixel == 255) continue;
            const Vec2 offset = Vec2{static_cast<float>(x), static_cast<float>(y)} - from;
            const float part = length > 0 ? std::clamp((offset.X * way.X + offset.Y * way.Y) / length, 0.0f, 1.0f) : 0;
            const float covered = radius + 0.5f - (offset - way * part).Length();
            if (covered <= 0) continue;
            // Rounded up so that a pixel exactly at the radius counts: it has 0.5 covered, and
            // 127.5 becomes 128, which is Half.
            const auto value = static_cast<std::uint8_t>(std::ceil(std::min(covered, 1.0f) * 255));
            // The mask only grows. Crossing a stroke again neither thins it nor counts a pixel
            // twice, as each passes Half once.
            if (value <= pixel) continue;
            if (pixel < Half && value >= Half) _coveredCount++;
            pixel = value;
        }
    }
    const int columns = (_width + TileSize - 1) / TileSize, rows = (_height + TileSize - 1) / TileSize;
    // Shading looks along columns, so rows are widened by Reach and columns are not. A stroke
    // whose box begins at row 70 also touches the tiles above, as 70 - 16 = 54 lies in the first
    // row of tiles.
    for (int row = std::max(0, top - Reach) / TileSize; row < rows && row * TileSize <= bottom + Reach; row++) {
        for (int column = left / TileSize; column < columns && column * TileSize <= right; column++)
            _tiles[static_cast<std::size_t>(row * columns + column)].IsStale = true;
    }
}

bool RawDrawer::IsCovered(int x, int y) const {
    // Rows outside the surface count as bare, which lets ShadeTile look past the upper and lower
    // edges. Only y is checked; x must be a valid column.
    return y >= 0 && y < _height && _drawPixels[static_cast<std::size_t>(y * _width + x)] >= Half;
}

// Gives how much of a pixel lies within the rounded outline. Only where both distances are above 0
// is it in a corner: with a radius of 10, pixel (0, 0) is 13.4 from the corner's centre and gets
// 0, pixel (3, 3) is 9.2 away and gets 1.
float RawDrawer::OnSurface(int x, int y) const {
    const auto intoCorner = [this](int place, int length) {
        const float middle = static_cast<float>(place) + 0.5f;
        return std::max({0.0f, _cornerRadius - middle, middle - (static_cast<float>(length) - _cornerRadius)});
    };
    const Vec2 corner{intoCorner(x, _width), intoCorner(y, _height)};
    return corner.X > 0 && corner.Y > 0 ? std::clamp(_cornerRadius - corner.Length() + 0.5f, 0.0f, 1.0f) : 1;
}

PicturePage RawDrawer::ShadeTile(int left, int top) const {
    PicturePage page{std::min(TileSize, _width - left), std::min(TileSize, _height - top), {}};
    page.Pixels.assign(static_cast<std::size_t>(page.Width * page.Height), 0);
    for (int x = 0; x < page.Width; x++) {
        // The distance in this column to the last uncovered pixel above, and to the last covered one.
        int depth = Reach, shade = Reach;
        // Starts above the tile so that both counters are right at its first row; otherwise shade
        // and shine would break at the seams.
        for (int y = -Reach; y < page.Height; y++) {
            const bool isCovered = IsCovered(left + x, top + y);
            depth = isCovered ? std::min(depth + 1, Reach) : 0;
            shade = isCovered ? 0 : std::min(shade + 1, Reach);
            if (y < 0) continue;
            const std::uint8_t alpha = _drawPixels[static_cast<std::size_t>((top + y) * _width + left + x)];
            const bool isRim = isCovered && !IsCovered(left + x, top + y + RimLength);
            // Rows 10 to 14 below the upper edge of the paste; the rim wins where both apply.
            const bool isShine = depth >= ShineStart && depth < ShineEnd;
            Color color = isRim ? Mix(_paste, Dusk, 0.3f) : isShine ? Mix(_paste, Light, 0.45f) : _paste;
            color.A = alpha;
            // Only wholly bare pixels take the shade, so the soft rim keeps the paste's colour. It
            // fades from about 0.27 right below the paste to 0.03 eight pixels down.
            if (!isCovered && shade < ShadeLength && alpha == 0)
                color = Dusk.WithAlpha(0.3f * static_cast<float>(ShadeLength - shade) / ShadeLength);
            color.A = static_cast<std::uint8_t>(static_cast<float>(color.A) * OnSurface(left + x, top + y));
            page.Pixels[static_cast<std::size_t>(y * page.Width + x)] = ToPixel(color);
        }
    }
    return page;
}

void RawDrawer::OnDraw(Painter& painter) {
    // Kept for OnDestroy, which is given no painter but has textures to free.
    _painter = &painter;
    const int columns = (_width + TileSize - 1) / TileSize;
    for (std::size_t i = 0; i < _tiles.size(); i++) {
        Tile& tile = _tiles[i];
        const int left = static_cast<int>(i) % columns * TileSize, top = static_cast<int>(i) / columns * TileSize;
        const int width = std::min(TileSize, _width - left), height = std::min(TileSize, _height - top);
        // Clears the mark while reading it, so a tile is shaded once per change. White stands for
        // a tile without a texture of its own and isn't destroyed.
        if (std::exchange(tile.IsStale, false)) {
            if (tile.Texture != Painter::White) painter.DestroyTexture(tile.Texture);
            tile.Texture = painter.CreateTexture(ShadeTile(left, top));
        }
        const Rect source{0, 0, static_cast<float>(width), static_cast<float>(height)};
        painter.DrawTexture(tile.Texture, source, Object()->Transform.ToRoot(),
                            {static_cast<float>(left), static_cast<float>(top), source.Width, source.Height}, Tint());
    }
}

void RawDrawer::OnDestroy() {
    for (const Tile& tile : _tiles) {
        // Without a single draw there is no painter, and no texture was made either.
        if (_painter && tile.Texture != Painter::White) _painter->DestroyTexture(tile.Texture);
    }
}

}
