/*
 * Makes a smaller picture by mixing the two nearest old rows for each new one, then taking pixels
 * from that mixed row at even steps.
 */
#include "engine/draw/Shrink.h"

#include "engine/draw/Pixels.h"

namespace Engine {

namespace {

// Places on the longer side have 32 bits behind the point.
constexpr std::int64_t One = std::int64_t{1} << 32;

struct Side {
    int Length;
    std::int64_t Step, First;

    Side(int length, float scale)
        : Length(std::max(1, static_cast<int>(std::round(static_cast<float>(length) * scale)))), Step(length * One / Length),
          First((Step - One) / 2) {}
};

}

PicturePage Shrink(const PicturePage& picture, float scale) {
    const Side x(picture.Width, scale), y(picture.Height, scale);
    PicturePage small{x.Length, y.Length, {}};
    small.Pixels.resize(std::size_t(small.Width) * small.Height);
    std::vector<Pixels::Pixel> mixed(picture.Width);
    for (int row = 0; row < small.Height; row++) {
        const std::int64_t place = y.First + y.Step * row;
        // In that example row 3 lies at 0.5 + 2 * 3 = 6.5, so rows 6 and 7 are mixed with a part
        // of 128. At the last row, below stays within the picture.
        const auto above = static_cast<int>(place >> 32), below = std::min(above + 1, picture.Height - 1);
        const auto rowAt = [&](int number) { return &picture.Pixels[std::size_t(number) * picture.Width]; };
        Pixels::Mix(mixed.data(), rowAt(above), rowAt(below), static_cast<int>(place >> 24 & 255), picture.Width);
        Pixels::Stretch(&small.Pixels[std::size_t(row) * small.Width], mixed.data(), picture.Width, x.First, x.Step, small.Width);
    }
    return small;
}

}
