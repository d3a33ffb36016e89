#include "engine/draw/Pixels.h"

namespace Engine::Pixels {

namespace {

// Most processors calculate twice as much at once as the oldest that the game runs on. Which kind it is shows at the start.
#define AS_FAST_AS_POSSIBLE __attribute__((target_clones("avx2", "default")))

// Four pixels with room to calculate. They are handed on by reference only: the two kinds of processors would do it differently.
constexpr int Together = 4;
using Bytes = std::uint8_t __attribute__((ext_vector_type(16)));
using Words = std::uint16_t __attribute__((ext_vector_type(16)));

// A row may end before all four are there.
void Copy(void* to, const void* from, int count) {
    if (count == Together)
        std::memcpy(to, from, sizeof(Bytes));
    else
        std::memcpy(to, from, static_cast<std::size_t>(count) * sizeof(Pixel));
}

void Load(Words& words, const Pixel* from, int count = Together) {
    Bytes bytes{};
    Copy(&bytes, from, count);
    words = __builtin_convertvector(bytes, Words);
}

void Store(Pixel* to, const Words& words, int count = Together) {
    const Bytes bytes = __builtin_convertvector(words, Bytes);
    Copy(to, &bytes, count);
}

// The product of fractions of 255, exactly rounded.
void MultiplyBy(Words& words, const Words& by) {
    words = words * by + Words(128);
    words = (words + (words >> Words(8))) >> Words(8);
}

// Goes a number of 256ths of the way.
void GoTo(Words& from, const Words& to, const Words& part) { from = (from * (Words(256) - part) + to * part + Words(128)) >> Words(8); }

// How far a place is on the way to the next pixel, for each part of a pixel.
Pixel PartOf(std::int64_t place) { return static_cast<Pixel>(place >> 24 & 255) * 0x01010101; }

void BlendSome(Pixel* below, const Pixel* above, int count = Together) {
    Words sum, over;
    Load(sum, below, count);
    Load(over, above, count);
    MultiplyBy(sum, Words(255) - __builtin_shufflevector(over, over, 3, 3, 3, 3, 7, 7, 7, 7, 11, 11, 11, 11, 15, 15, 15, 15));
    Store(below, sum + over, count);
}

}

AS_FAST_AS_POSSIBLE void Blend(Pixel* below, const Pixel* above, int count) {
    constexpr std::uint64_t opaque = 0xFF000000FF000000;
    for (; count >= Together; count -= Together, below += Together, above += Together) {
        std::uint64_t pairs[2];
        std::memcpy(pairs, above, sizeof pairs);
        // Most pixels are either empty or solid.
        if ((pairs[0] | pairs[1]) == 0) continue;
        if ((pairs[0] & pairs[1] & opaque) == opaque)
            std::memcpy(below, pairs, sizeof pairs);
        else
            BlendSome(below, above);
    }
    if (count) BlendSome(below, above, count);
}

AS_FAST_AS_POSSIBLE void Multiply(Pixel* to, const Pixel* from, const Pixel* tints, int count) {
    for (int some; count > 0; count -= some, to += some, from += some, tints += some) {
        some = std::min(count, Together);
        Words product, tint;
        Load(product, from, some);
        Load(tint, tints, some);
        MultiplyBy(product, tint);
        Store(to, product, some);
    }
}

AS_FAST_AS_POSSIBLE void Shade(Pixel* to, const std::array<int, 4>& parts, const std::array<int, 4>& steps, int count) {
    // Each vector holds one colour part of eight pixels.
    constexpr int together = 8;
    using Eight = int __attribute__((ext_vector_type(together)));
    Eight now[4], next[4];
    for (std::size_t part = 0; part < parts.size(); part++) {
        for (int i = 0; i < together; i++) now[part][i] = parts[part] + steps[part] * i;
        next[part] = Eight(steps[part] * together);
    }
    for (int some; count > 0; count -= some, to += some) {
        some = std::min(count, together);
        Eight pixels = 0;
        for (int part = 0; part < 4; part++) {
            pixels |= __builtin_elementwise_min(__builtin_elementwise_max(now[part] >> 16, Eight(0)), Eight(255)) << (8 * part);
            now[part] += next[part];
        }
        if (some == together)
            std::memcpy(to, &pixels, sizeof pixels);
        else
            std::memcpy(to, &pixels, static_cast<std::size_t>(some) * sizeof(Pixel));
    }
}

AS_FAST_AS_POSSIBLE void Mix(Pixel* to, const Pixel* from, const Pixel* next, int part, int count) {
    const Words factor(static_cast<std::uint16_t>(part));
    for (int some; count > 0; count -= some, to += some, from += some, next += some) {
        some = std::min(count, Together);
        Words mixed, other;
        Load(mixed, from, some);
        Load(other, next, some);
        GoTo(mixed, other, factor);
        Store(to, mixed, some);
    }
}

AS_FAST_AS_POSSIBLE void Stretch(Pixel* to, const Pixel* row, int width, std::int64_t x, std::int64_t step, int count) {
    const std::int64_t end = std::int64_t(width - 1) << 32;
    for (int some; count > 0; count -= some, to += some) {
        some = std::min(count, Together);
        Pixel lefts[Together], rights[Together], parts[Together];
        for (int i = 0; i < Together; i++, x += step) {
            // Beyond its ends the row goes on as it ends.
            const std::int64_t place = std::clamp<std::int64_t>(x, 0, end);
            const Pixel* const pixel = row + (place >> 32);
            lefts[i] = pixel[0], rights[i] = pixel[place < end], parts[i] = PartOf(place);
        }
        Words mixed, right, part;
        Load(mixed, lefts), Load(right, rights), Load(part, parts);
        GoTo(mixed, right, part);
        Store(to, mixed, some);
    }
}

AS_FAST_AS_POSSIBLE void Sample(Pixel* to, const Pixel* texture, int width, int height, Way way, int count) {
    const std::int64_t right = std::int64_t(width - 1) << 32, bottom = std::int64_t(height - 1) << 32;
    for (int some; count > 0; count -= some, to += some) {
        some = std::min(count, Together);
        // Those at the left and right of the places, above and below, and the places' parts.
        Pixel upperLeft[Together], upperRight[Together], lowerLeft[Together], lowerRight[Together], across[Together], down[Together];
        for (int i = 0; i < Together; i++, way.X += way.StepX, way.Y += way.StepY) {
            const std::int64_t x = std::clamp<std::int64_t>(way.X, 0, right), y = std::clamp<std::int64_t>(way.Y, 0, bottom);
            const Pixel* const upper = texture + (y >> 32) * width + (x >> 32);
            const Pixel* const lower = upper + (y < bottom ? width : 0);
            upperLeft[i] = upper[0], upperRight[i] = upper[x < right], across[i] = PartOf(x);
            lowerLeft[i] = lower[0], lowerRight[i] = lower[x < right], down[i] = PartOf(y);
        }
        Words left, other, next, part;
        Load(left, upperLeft), Load(other, lowerLeft), Load(part, down);
        GoTo(left, other, part);
        Load(next, upperRight), Load(other, lowerRight);
        GoTo(next, other, part);
        Load(part, across);
        GoTo(left, next, part);
        Store(to, left, some);
    }
}

}
