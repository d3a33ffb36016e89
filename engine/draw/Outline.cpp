/*
 * Finds how far each pixel of the enlarged picture lies from the nearest covered one and turns
 * that into white of fitting alpha. MeasureRow measures along the rows; Outline then joins the
 * rows within reach by Pythagoras. Covered pixels themselves have distance 0 and become white too.
 */
#include "engine/draw/Outline.h"

namespace Engine {

namespace {

constexpr std::uint32_t Covered = 128;

// For each pixel of a row, how far the nearest covered one in the row lies; `most` stands for all that is further.
void MeasureRow(std::span<const std::uint32_t> row, std::span<int> distances, int most) {
    int distance = most;
    const auto step = [&](std::size_t x, int rim) {
        // Left of the picture this wraps around to a huge number, so one comparison rules out both
        // sides.
        const std::size_t inside = x - static_cast<std::size_t>(rim);
        distance = inside < row.size() && row[inside] >> 24 >= Covered ? 0 : std::min(distance + 1, most);
        distances[x] = std::min(distances[x], distance);
    };
    const int rim = most - 1;
    for (std::size_t x = 0; x < distances.size(); x++) step(x, rim);
    // The second run brings in what lies to the right: with a rim of 2, a single covered pixel
    // gives 2, 1, 0, 1, 2.
    distance = most;
    for (std::size_t x = distances.size(); x-- > 0;) step(x, rim);
}

}

PicturePage Outline(const PicturePage& picture, int width) {
    PicturePage rim{picture.Width + 2 * width, picture.Height + 2 * width, {}};
    const auto columns = static_cast<std::size_t>(rim.Width), rows = static_cast<std::size_t>(rim.Height);
    std::vector<int> distances(columns * rows, width + 1);
    for (int y = 0; y < picture.Height; y++) {
        const auto from = static_cast<std::size_t>(y) * static_cast<std::size_t>(picture.Width);
        MeasureRow({&picture.Pixels[from], static_cast<std::size_t>(picture.Width)},
                   {&distances[static_cast<std::size_t>(y + width) * columns], columns}, width + 1);
    }
    rim.Pixels.reserve(columns * rows);
    for (int y = 0; y < rim.Height; y++) {
        for (std::size_t x = 0; x < columns; x++) {
            int nearest = distances[static_cast<std::size_t>(y) * columns + x] == 0 ? 0 : (width + 1) * (width + 1);
            for (int other = std::max(0, y - width); nearest > 0 && other <= std::min(rim.Height - 1, y + width); other++) {
                const int beside = distances[static_cast<std::size_t>(other) * columns + x];
                nearest = std::min(nearest, beside * beside + (other - y) * (other - y));
            }
            // Fades the edge over one pixel. With a width of 2, a distance of 2 gives 0.5, so 128
            // in all four bytes: premultiplied white.
            const float alpha = std::clamp(static_cast<float>(width) + 0.5f - std::sqrt(static_cast<float>(nearest)), 0.0f, 1.0f);
            rim.Pixels.push_back(static_cast<std::uint32_t>(alpha * 255 + 0.5f) * 0x01010101u);
        }
    }
    return rim;
}

}
