/*
 * Reads colours from hex text and writes them, with red in the top byte of 32 bits and alpha in
 * the lowest.
 */
#include "engine/values/Geometry.h"

#include <charconv>

namespace Engine {

std::optional<Color> Color::Parse(std::string_view text) {
    if (text.starts_with('#')) text.remove_prefix(1);
    std::uint32_t value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, 16);
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    // Six digits name no alpha, so they move up a byte and become solid: "FF8000" gives
    // 0xFF8000FF.
    if (text.size() == 6)
        value = value << 8 | 0xFF;
    else if (text.size() != 8)
        return std::nullopt;
    return Color{static_cast<std::uint8_t>(value >> 24), static_cast<std::uint8_t>(value >> 16), static_cast<std::uint8_t>(value >> 8),
                 static_cast<std::uint8_t>(value)};
}

std::string Color::ToText() const {
    constexpr char digits[] = "0123456789ABCDEF";
    std::string text = "#";
    for (const std::uint8_t part : {R, G, B, A}) {
        text += digits[part >> 4];
        text += digits[part & 15];
    }
    // Solid colours drop the last two digits, which Parse fills in again.
    if (A == 255) text.resize(7);
    return text;
}

}
