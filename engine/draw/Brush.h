#pragma once

#include "engine/draw/Picture.h"
#include "engine/draw/Pixels.h"

namespace Engine {

// From the first pixel to the one after the last.
struct PixelArea {
    int Left = 0, Top = 0, Right = 0, Bottom = 0;

    bool operator==(const PixelArea&) const = default;
    bool IsEmpty() const { return Left >= Right || Top >= Bottom; }
    PixelArea Cut(const PixelArea& other) const {
        return {std::max(Left, other.Left), std::max(Top, other.Top), std::min(Right, other.Right), std::min(Bottom, other.Bottom)};
    }
    PixelArea Moved(int x, int y) const { return {Left + x, Top + y, Right + x, Bottom + y}; }
    // How many pixels it has.
    int Size() const { return IsEmpty() ? 0 : (Right - Left) * (Bottom - Top); }
    bool Covers(const PixelArea& other) const {
        return Left <= other.Left && Top <= other.Top && Right >= other.Right && Bottom >= other.Bottom;
    }
    // The first pixel whose middle isn't before this place.
    static int PixelAt(float place) { return static_cast<int>(std::ceil(std::clamp(place, -1e6f, 1e6f) - 0.5f)); }
};

// A triangle or a parallelogram on the screen, and how its pixels are found.
struct Shape {
    // A value that changes evenly: what it is in the middle of the screen's first pixel, and how much more a pixel further.
    struct Slope {
        double Start = 0, Right = 0, Down = 0;

        double At(int x, int y) const { return Start + Right * x + Down * y; }
    };

    // It is plain when there is no picture.
    const PicturePage* From = nullptr;
    std::array<Vec2, 4> Corners;
    int CornerCount = 0;
    // Its place is all that it covers.
    bool IsStraight = false;
    // Nothing below it can be seen.
    bool IsOpaque = false;
    PixelArea Place;
    // Where in the picture the screen's first pixel would lie, and how that goes on to the right and down.
    std::int64_t X = 0, Y = 0, XRight = 0, YRight = 0, XDown = 0, YDown = 0;
    Pixels::Pixel Tint = 0;
    // How a tint changes that isn't the same everywhere: blue, green, red, alpha.
    std::optional<std::array<Slope, 4>> Tints;
};

// Fills the pixels of shapes. It keeps room for a row, so each thread needs its own.
class Brush {
public:
    // The pixels are those of the whole screen, and the stride leads from one row to the next.
    void Fill(const Shape& shape, const PixelArea& area, Pixels::Pixel* pixels, std::ptrdiff_t stride);

private:
    // The shape's own pixels along a row, until the next are taken.
    const Pixels::Pixel* Take(const Shape& shape, int x, int y, int count);
    const Pixels::Pixel* Take(const PicturePage& page, Pixels::Way way, int count);

    std::vector<Pixels::Pixel> _line, _mixed, _tints;
};

}
