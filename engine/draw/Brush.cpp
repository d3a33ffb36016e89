/*
 * Draws shapes row by row: Fill finds the span of pixels a shape covers in a row, one Take makes
 * their colours from tint and picture, the other fetches the picture's pixels, and the span is
 * copied or blended onto the screen. The rows are built in buffers that are used again, so a taken
 * row must be used up before the next Take. Places in a picture are fixed-point numbers with 32
 * bits of fraction.
 */
#include "engine/draw/Brush.h"

namespace Engine {

using Pixels::Pixel;

namespace {

constexpr double FixedOne = 1 << 16;

}

void Brush::Fill(const Shape& shape, const PixelArea& area, Pixel* pixels, std::ptrdiff_t stride) {
    for (int y = area.Top; y < area.Bottom; y++) {
        int left = area.Left, right = area.Right;
        if (!shape.IsStraight) {
            // The row's middle crosses two edges. Shapes that share an edge find the same place, so nothing is left out or
            // filled twice.
            const float line = static_cast<float>(y) + 0.5f;
            // Starting crosswise leaves a row that meets no edge empty.
            float from = static_cast<float>(right), to = static_cast<float>(left);
            for (int i = 0; i < shape.CornerCount; i++) {
                Vec2 a = shape.Corners[i], b = shape.Corners[(i + 1) % shape.CornerCount];
                if (a.Y > b.Y) std::swap(a, b);
                // The lower end doesn't count, so a corner on the line is met once per edge pair,
                // and level edges, which would divide by zero, are skipped.
                if (line < a.Y || line >= b.Y) continue;
                const float x = a.X + (line - a.Y) * (b.X - a.X) / (b.Y - a.Y);
                from = std::min(from, x);
                to = std::max(to, x);
            }
            // Edges at 2.3 and 5.5 give pixels 2 to 4, whose middles lie at 2.5 to 4.5.
            left = std::max(left, PixelArea::PixelAt(from));
            right = std::min(right, PixelArea::PixelAt(to));
        }
        if (left >= right) continue;
        const Pixel* const taken = Take(shape, left, y, right - left);
        if (shape.IsOpaque)
            std::copy_n(taken, right - left, pixels + y * stride + left);
        else
            Pixels::Blend(pixels + y * stride + left, taken, right - left);
    }
}

const Pixel* Brush::Take(const Shape& shape, int x, int y, int count) {
    constexpr Pixel white = ~Pixel{};
    _tints.resize(std::max<std::size_t>(_tints.size(), count));
    if (shape.Tints) {
        // In a shape narrower than a pixel they change without bounds.
        const auto fixed = [](double part) { return static_cast<int>(std::clamp(part, -1000.0, 1000.0) * FixedOne); };
        std::array<int, 4> parts{}, steps{};
        for (std::size_t i = 0; i < shape.Tints->size(); i++) {
            const Shape::Slope& part = (*shape.Tints)[i];
            // The clamp holds the result within 1000 * 65536 = 65536000, which fits an int.
            parts[i] = fixed(part.At(x, y) + 0.5);
            steps[i] = fixed(part.Right);
        }
        Pixels::Shade(_tints.data(), parts, steps, count);
    } else if (shape.Tint != white || !shape.From) {
        // With a picture and a white tint the buffer stays unfilled, as it isn't read then.
        std::fill_n(_tints.begin(), count, shape.Tint);
    }
    if (!shape.From) return _tints.data();

    _line.resize(_tints.size());
    // Rounded to the 256ths that matter, so that what is meant to lie on whole pixels does.
    constexpr std::int64_t half = std::int64_t(1) << 23;
    const Pixel* const taken = Take(*shape.From,
                                    {shape.X + shape.XRight * x + shape.XDown * y + half,
                                     shape.Y + shape.YRight * x + shape.YDown * y + half, shape.XRight, shape.YRight},
                                    count);
    // This may point straight into the picture's page, so callers get it as const.
    if (!shape.Tints && shape.Tint == white) return taken;
    Pixels::Multiply(_line.data(), taken, _tints.data(), count);
    return _line.data();
}

const Pixel* Brush::Take(const PicturePage& page, Pixels::Way way, int count) {
    // A row that climbs or falls through the picture needs more than one of its rows; the rest
    // below relies on a single one.
    if (way.StepY != 0) {
        Pixels::Sample(_line.data(), page.Pixels.data(), page.Width, page.Height, way, count);
        return _line.data();
    }
    const auto pixelOf = [](std::int64_t place, int size) { return static_cast<int>(std::clamp<std::int64_t>(place >> 32, 0, size - 1)); };
    const auto partOf = [](std::int64_t place) { return static_cast<int>(place >> 24 & 255); };
    const std::int64_t last = way.X + way.StepX * (count - 1);
    // The step may be negative, hence min and max. One pixel more is taken for mixing with the
    // neighbour: from 2.5 in steps of 0.5, four pixels end at 4.0, so 2 to 5 are taken.
    const int first = pixelOf(std::min(way.X, last), page.Width),
              end = pixelOf(std::max(way.X, last) + (std::int64_t(1) << 32), page.Width) + 1;
    const int row = pixelOf(way.Y, page.Height);
    const Pixel* from = &page.Pixels[std::size_t(row) * page.Width + first];
    // Above the picture the row is clamped to 0 but the fraction isn't: -0.25 would give 192 of
    // 256. The last row has none below to mix with.
    if (partOf(way.Y) != 0 && way.Y > 0 && row < page.Height - 1) {
        _mixed.resize(std::max<std::size_t>(_mixed.size(), end - first));
        Pixels::Mix(_mixed.data(), from, from + page.Width, partOf(way.Y), end - first);
        from = _mixed.data();
    }
    // Most pictures are drawn in their own size.
    const bool isWhole = way.StepX == std::int64_t(1) << 32 && partOf(way.X) == 0 && way.X >= 0 && last >> 32 < page.Width;
    if (isWhole) return from;
    // The middle of a panel is the same all along, and a few pixels tell it of many.
    if (end - first < count && std::ranges::all_of(from, from + (end - first), [&](Pixel pixel) { return pixel == *from; })) {
        std::fill_n(_line.begin(), count, *from);
        return _line.data();
    }
    // The start is counted from the first pixel taken: 2.5 becomes 0.5 when that is pixel 2.
    Pixels::Stretch(_line.data(), from, end - first, way.X - (std::int64_t(first) << 32), way.StepX, count);
    return _line.data();
}

}
