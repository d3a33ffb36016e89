#pragma once

// Rows of pixels, several at a time. A pixel is 0xAARRGGBB, and its colours are already multiplied by its alpha.
namespace Engine::Pixels {

using Pixel = std::uint32_t;

// Lays one row over the other.
void Blend(Pixel* below, const Pixel* above, int count);
// Multiplies each part of each pixel by that of its tint.
void Multiply(Pixel* to, const Pixel* from, const Pixel* tints, int count);
// A colour that changes evenly: blue, green, red and alpha in the first pixel, and how much more a pixel further. They have 16 bits
// behind the point; what goes beyond the bounds of a part stays at them.
void Shade(Pixel* to, const std::array<int, 4>& parts, const std::array<int, 4>& steps, int count);
// Passes from one row to the next, by so many 256ths.
void Mix(Pixel* to, const Pixel* from, const Pixel* next, int part, int count);

// Places in a texture, from its first pixel's middle, have 32 bits behind the point.

// Takes pixels out of a row at even steps, each mixed from the two nearest.
void Stretch(Pixel* to, const Pixel* row, int width, std::int64_t x, std::int64_t step, int count);
// Takes pixels along any straight way through a texture, each mixed from the four nearest.
struct Way {
    std::int64_t X, Y, StepX, StepY;
};
void Sample(Pixel* to, const Pixel* texture, int width, int height, Way way, int count);

}
