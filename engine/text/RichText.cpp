/*
 * Finds the tags in a text and steps over, removes or disarms them. ReadTag looks only at the
 * start of what it is given; for anything that isn't a tag it answers with kind None and length 0.
 * StripTags and FindLetter call it at one place after another, go on by the tag's length, and
 * otherwise take what stands there as text.
 */
#include "engine/text/RichText.h"

#include "engine/values/Text.h"

#include <charconv>

namespace Engine {

namespace {

// A longer tag is none, so that a lone bracket in a long text costs little.
constexpr std::size_t LongestTag = 64;
constexpr float LargestSize = 500;

constexpr std::pair<std::string_view, Color> NamedColors[] = {
    {"white", {0xFF, 0xFF, 0xFF}},  {"black", {0x00, 0x00, 0x00}}, {"red", {0xF0, 0x52, 0x5A}},   {"orange", {0xFF, 0x8A, 0x3C}},
    {"yellow", {0xFF, 0xC4, 0x00}}, {"lime", {0xC5, 0xE9, 0x49}},  {"green", {0x57, 0xD3, 0xA2}}, {"blue", {0x7D, 0xC1, 0xFF}},
};

std::optional<Color> ReadColor(std::string_view value) {
    for (const auto& [name, color] : NamedColors)
        if (value == name) return color;
    if (!value.starts_with('#')) return {};
    // With the sign, these are three or four digits: #FA0 is read as #FFAA00.
    if (value.size() != 4 && value.size() != 5) return Color::Parse(value);
    // The short form has one digit for each two.
    std::string whole = "#";
    for (const char digit : value.substr(1)) whole.append(2, digit);
    return Color::Parse(whole);
}

// Goes on by at least one byte, then past the bytes that continue a letter in UTF-8, so that no
// letter is split.
std::size_t NextLetter(std::string_view text, std::size_t at) {
    do ++at;
    while (at < text.size() && (text[at] & 0xC0) == 0x80);
    return at;
}

}

TextTag ReadTag(std::string_view text) {
    if (!text.starts_with('<')) return {};
    const std::size_t end = text.substr(0, LongestTag).find('>');
    if (end == std::string_view::npos) return {};
    std::string_view inside = text.substr(1, end - 1);

    TextTag tag;
    // Both brackets count: <size=30> takes 9 bytes.
    tag.Length = end + 1;
    tag.Closes = inside.starts_with('/');
    if (tag.Closes) inside.remove_prefix(1);
    const std::size_t sign = inside.find('=');
    const std::string_view name = inside.substr(0, sign);
    const bool hasValue = sign != std::string_view::npos;
    std::string_view value = hasValue ? inside.substr(sign + 1) : "";
    if (value.size() >= 2 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);

    using enum TextTag::Kind;
    if (!hasValue && name == "b") tag.What = Bold;
    if (!hasValue && name == "i") tag.What = Italic;
    if (tag.Closes && !hasValue && name == "color") tag.What = Color;
    if (tag.Closes && !hasValue && name == "size") tag.What = Size;
    // What closes or has no value is settled here: </size> is a tag, while <size> and </size=30>
    // are text.
    if (tag.Closes || !hasValue) return tag.What == None ? TextTag{} : tag;

    if (name == "color") {
        if (const auto color = ReadColor(value)) {
            tag.What = Color;
            tag.Tint = *color;
        }
    } else if (name == "size") {
        const auto [rest, error] = std::from_chars(value.data(), value.data() + value.size(), tag.Size);
        // The whole value must be a number, so 30px is refused, as are zero and sizes above the
        // largest.
        if (error == std::errc() && rest == value.data() + value.size() && tag.Size > 0 && tag.Size <= LargestSize) tag.What = Size;
    } else if (name == "icon" && !value.empty()) {
        tag.What = Icon;
        // This points into the text that was read, which must outlive the tag.
        tag.Icon = value;
    }
    return tag.What == None ? TextTag{} : tag;
}

std::string StripTags(std::string_view text) {
    std::string plain;
    for (std::size_t at = 0; at < text.size();) {
        const TextTag tag = ReadTag(text.substr(at));
        // Without a tag the length is 0, so only this step moves on.
        if (tag.What == TextTag::Kind::None) plain += text[at++];
        at += tag.Length;
    }
    return plain;
}

// A joiner without a width keeps the bracket from opening a tag.
std::string EscapeTags(std::string_view text) { return Text::Replace(text, "<", "<\u2060"); }

std::size_t FindLetter(std::string_view text, std::size_t number) {
    std::size_t at = 0;
    while (at < text.size()) {
        const TextTag tag = ReadTag(text.substr(at));
        const bool isLetter = tag.What == TextTag::Kind::None || tag.What == TextTag::Kind::Icon;
        // The count goes down at letters and icons only. In "<b>ab</b>", letter 0 begins at byte
        // 3, behind the tag, and letter 1 at byte 4.
        if (isLetter && number-- == 0) break;
        at = tag.Length ? at + tag.Length : NextLetter(text, at);
    }
    return at;
}

}
