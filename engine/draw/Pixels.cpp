#include "engine/draw/Pixels.h"

namespace Engine::Pixels {

namespace {

// Two pixels, in bytes and with room to calculate.
using Bytes = std::uint8_t __attribute__((ext_vector_type(8)));
using Words = std::uint16_t __attribute__((ext_vector_type(8)));

constexpr std::uint64_t Opaque = 0xFF000000FF000000;

Words Load(const Pixel* from) {
    Bytes bytes;
    std::memcpy(&bytes, from, sizeof bytes);
    return __builtin_convertvector(bytes, Words);
}
Words LoadOne(Pixel pixel) {
    const Pixel both[] = {pixel, 0};
    return Load(both);
}
void Store(Pixel* to, Words words, std::size_t pixels = 2) {
    const Bytes bytes = __builtin_convertvector(words, Bytes);
    std::memcpy(to, &bytes, pixels * sizeof(Pixel));
}

// The product of fractions of 255, exactly rounded.
Words Product(Words a, Words b) {
    const Words sum = a * b + Words(128);
    return (sum + (sum >> Words(8))) >> Words(8);
}
Words Over(Words below, Words above) {
    return above + Product(below, Words(255) - __builtin_shufflevector(above, above, 3, 3, 3, 3, 7, 7, 7, 7));
}

// Goes a number of 256ths of the way from one to the other.
Words Between(Words from, Words to, Words part) { return (from * (Words(256) - part) + to * part + Words(128)) >> Words(8); }
Words PartOf(std::int64_t place) { return Words(static_cast<std::uint16_t>(place >> 24 & 255)); }
// The same between the two pixels of a pair; the result is the first.
Words Between(Words pair, std::int64_t place) {
    return Between(pair, __builtin_shufflevector(pair, pair, 4, 5, 6, 7, 4, 5, 6, 7), PartOf(place));
}

}

void Blend(Pixel* below, const Pixel* above, int count) {
    for (; count >= 2; count -= 2, below += 2, above += 2) {
        std::uint64_t both;
        std::memcpy(&both, above, sizeof both);
        // Most pixels are either empty or solid.
        if (both == 0) continue;
        if ((both & Opaque) == Opaque)
            std::memcpy(below, &both, sizeof both);
        else
            Store(below, Over(Load(below), Load(above)));
    }
    if (count) Store(below, Over(LoadOne(*below), LoadOne(*above)), 1);
}

void Multiply(Pixel* to, const Pixel* from, const Pixel* tints, int count) {
    for (; count >= 2; count -= 2, to += 2, from += 2, tints += 2) Store(to, Product(Load(from), Load(tints)));
    if (count) Store(to, Product(LoadOne(*from), LoadOne(*tints)), 1);
}

void Mix(Pixel* to, const Pixel* from, const Pixel* next, int part, int count) {
    const Words factor(static_cast<std::uint16_t>(part));
    for (; count >= 2; count -= 2, to += 2, from += 2, next += 2) Store(to, Between(Load(from), Load(next), factor));
    if (count) Store(to, Between(LoadOne(*from), LoadOne(*next), factor), 1);
}

void Stretch(Pixel* to, const Pixel* row, int width, std::int64_t x, std::int64_t step, int count) {
    const std::int64_t end = std::int64_t(width - 1) << 32;
    const auto isInside = [&](std::int64_t place) { return place >= 0 && place < end; };
    while (count > 0) {
        for (; count >= 2 && isInside(x) && isInside(x + step); count -= 2, to += 2) {
            const Words first = Load(row + (x >> 32)), firstPart = PartOf(x);
            x += step;
            const Words second = Load(row + (x >> 32)), secondPart = PartOf(x);
            x += step;
            Store(to, Between(__builtin_shufflevector(first, second, 0, 1, 2, 3, 8, 9, 10, 11),
                              __builtin_shufflevector(first, second, 4, 5, 6, 7, 12, 13, 14, 15),
                              __builtin_shufflevector(firstPart, secondPart, 0, 1, 2, 3, 8, 9, 10, 11)));
        }
        if (count == 0) return;
        // Beyond its ends the row goes on as it ends.
        const std::int64_t place = std::clamp<std::int64_t>(x, 0, end);
        const Pixel pair[] = {row[place >> 32], row[(place >> 32) + (place < end)]};
        Store(to, Between(Load(pair), place), 1);
        count--, to++, x += step;
    }
}

void Sample(Pixel* to, const Pixel* texture, int width, int height, Way way, int count) {
    const std::int64_t right = std::int64_t(width - 1) << 32, bottom = std::int64_t(height - 1) << 32;
    for (; count > 0; count--, to++, way.X += way.StepX, way.Y += way.StepY) {
        const std::int64_t x = std::clamp<std::int64_t>(way.X, 0, right), y = std::clamp<std::int64_t>(way.Y, 0, bottom);
        const Pixel* const row = texture + (y >> 32) * width + (x >> 32);
        const std::ptrdiff_t beside = x < right, below = y < bottom ? width : 0;
        const Pixel upper[] = {row[0], row[beside]}, lower[] = {row[below], row[below + beside]};
        Store(to, Between(Between(Load(upper), Load(lower), PartOf(y)), x), 1);
    }
}

}
