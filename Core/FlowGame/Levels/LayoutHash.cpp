/*
 * Turns a level into a short name for its chip layout. Each pair becomes the box between its
 * chips, the boxes are written out for all eight ways to lay the board, and the smallest of the
 * eight texts is hashed. Turned or mirrored boards have the same eight texts, so they get the same
 * name.
 */
#include "Core/FlowGame/Levels/LayoutHash.h"

#include "engine/values/Encoding.h"
#include "engine/values/Format.h"

namespace Wirecat::FlowGameSystem {

namespace {

constexpr std::uint64_t HashStart = 0x14650FB0739D0383, HashPrime = 0x100000001B3;

// The corners of the rectangle between a pair's chips.
using Box = std::array<int, 4>;

Box BoxOf(Cell a, Cell b) { return {std::min(a.x, b.x), std::min(a.y, b.y), std::max(a.x, b.x), std::max(a.y, b.y)}; }

// One of the eight ways to lay a board of this size.
Cell Turned(Cell cell, int width, int height, int way) {
    const auto [x, y] = cell;
    switch (way) {
    case 0:
        return {x, y};
    case 1:
        return {height - 1 - y, x};
    case 2:
        return {width - 1 - x, height - 1 - y};
    case 3:
        return {y, width - 1 - x};
    case 4:
        return {width - 1 - x, y};
    case 5:
        return {x, height - 1 - y};
    case 6:
        return {y, x};
    default:
        return {height - 1 - y, width - 1 - x};
    }
}

std::string Encode(const LevelData& level, const std::vector<Box>& boxes, int way) {
    std::vector<Box> turned;
    for (const Box& box : boxes) {
        // A turn can change which corner is the upper left one, so BoxOf must order them again. On
        // a board 4 wide, way 4 takes the corners 0,0 and 2,1 to 3,0 and 1,1, which is the box
        // 1,0,3,1.
        turned.push_back(
            BoxOf(Turned({box[0], box[1]}, level.Width, level.Height, way), Turned({box[2], box[3]}, level.Width, level.Height, way)));
    }
    // Sorted, the boxes no longer depend on how the pairs are numbered.
    std::ranges::sort(turned);
    // These ways exchange x and y, so the size is exchanged too.
    const bool isOnItsSide = way == 1 || way == 3 || way >= 6;
    std::string text = Format("{0}x{1}|", isOnItsSide ? level.Height : level.Width, isOnItsSide ? level.Width : level.Height);
    for (std::size_t i = 0; i < turned.size(); ++i) {
        const auto& [left, top, right, bottom] = turned[i];
        text += Format(i ? ";{0},{1},{2},{3}" : "{0},{1},{2},{3}", left, top, right, bottom);
    }
    return text;
}

}

std::string ComputeSymmetryAwareHash(const LevelData& level) {
    std::map<int, std::vector<Cell>> ends;
    for (const EndpointChip& chip : level.Endpoints) {
        for (const int color : chip.Colors) ends[color].push_back(chip.Cell);
    }
    std::vector<Box> boxes;
    for (const auto& [color, cells] : ends) {
        if (cells.size() > 1) boxes.push_back(BoxOf(cells[0], cells[1]));
    }
    std::string first = Encode(level, boxes, 0);
    for (int way = 1; way < 8; ++way) first = std::min(first, Encode(level, boxes, way));

    std::uint64_t hash = HashStart;
    for (const char letter : first) hash = (hash ^ static_cast<std::uint8_t>(letter)) * HashPrime;
    std::string bytes;
    // The highest byte comes first, and zero bytes are kept, which makes 16 digits.
    for (int shift = 56; shift >= 0; shift -= 8) bytes += static_cast<char>(hash >> shift);
    return ToHex(bytes, HexCase::Upper);
}

}
