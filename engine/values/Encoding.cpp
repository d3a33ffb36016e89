/*
 * Turns bytes into hex or Base64 text and reads them back, keeping nothing between calls. The
 * writers take their letters from the two tables below, and the readers search the same tables, so
 * a letter's place there is its value. A reader gives up at the first letter it can't find.
 */
#include "engine/values/Encoding.h"

namespace Engine {

namespace {

constexpr std::string_view HexLetters[] = {"0123456789abcdef", "0123456789ABCDEF"};
constexpr std::string_view Base64Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

}

std::string ToHex(std::string_view bytes, HexCase letters) {
    const std::string_view digits = HexLetters[static_cast<int>(letters)];
    std::string text;
    text.reserve(bytes.size() * 2);
    for (const unsigned char byte : bytes) {
        text += digits[byte >> 4];
        text += digits[byte & 15];
    }
    return text;
}

std::optional<std::string> FromHex(std::string_view text) {
    if (text.size() % 2 != 0) return std::nullopt;
    std::string bytes(text.size() / 2, '\0');
    // The first digit of a pair is stored low and the second shifts it up: "4f" makes 0x04, then
    // 0x4F. Each digit is looked up by itself, so both cases may mix.
    for (std::size_t at = 0; at < text.size(); ++at) {
        std::size_t digit = HexLetters[0].find(text[at]);
        if (digit == std::string_view::npos) digit = HexLetters[1].find(text[at]);
        if (digit == std::string_view::npos) return std::nullopt;
        bytes[at / 2] = static_cast<char>(static_cast<unsigned char>(bytes[at / 2]) << 4 | digit);
    }
    return bytes;
}

std::string ToBase64(std::string_view bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (std::size_t at = 0; at < bytes.size(); at += 3) {
        const std::string_view part = bytes.substr(at, 3);
        std::uint32_t bits = 0;
        for (std::size_t index = 0; index < 3; ++index)
            bits = bits << 8 | (index < part.size() ? static_cast<unsigned char>(part[index]) : 0);
        // A last group of one byte gives two letters and of two bytes three: "A" is 0x410000,
        // whose top two sixes are both 16, so "QQ==".
        for (std::size_t index = 0; index < 4; ++index) text += index <= part.size() ? Base64Letters[bits >> (18 - 6 * index) & 63] : '=';
    }
    return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
    if (text.size() % 4 != 0) return std::nullopt;
    // At most two are taken off; a third would fail below as an unknown letter.
    for (int filler = 0; filler < 2 && text.ends_with('='); ++filler) text.remove_suffix(1);
    std::string bytes;
    bytes.reserve(text.size() * 3 / 4);
    std::uint32_t bits = 0;
    int count = 0;
    for (const char letter : text) {
        const std::size_t value = Base64Letters.find(letter);
        if (value == std::string_view::npos) return std::nullopt;
        bits = bits << 6 | static_cast<std::uint32_t>(value);
        count += 6;
        if (count < 8) continue;
        count -= 8;
        bytes += static_cast<char>(bits >> count);
    }
    return bytes;
}

}
