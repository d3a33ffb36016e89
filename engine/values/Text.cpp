/*
 * Handles UTF-8 text one code point at a time, with utf8proc to decode it and to tell cases and
 * categories. `TakeFirst` shortens the view it is given and hands back both the value and the very
 * bytes, so that broken text survives a change of case or a cut. `Split` and `Join` work on plain
 * bytes instead, and `Replace` is made of the two.
 */
#include "engine/values/Text.h"

#include <utf8proc.h>

namespace Engine::Text {

namespace {

constexpr std::int32_t NoCharacter = 0xFFFD;

struct CodePoint {
    std::int32_t Value;
    std::string_view Bytes;
};

// Takes the first code point off a text that is not empty.
CodePoint TakeFirst(std::string_view& text) {
    std::int32_t value = 0;
    const auto size =
        utf8proc_iterate(reinterpret_cast<const std::uint8_t*>(text.data()), static_cast<utf8proc_ssize_t>(text.size()), &value);
    // A byte that can't be decoded is taken alone, so each call shortens the text and the loops
    // come to an end.
    const CodePoint first =
        size > 0 ? CodePoint{value, text.substr(0, static_cast<std::size_t>(size))} : CodePoint{NoCharacter, text.substr(0, 1)};
    text.remove_prefix(first.Bytes.size());
    return first;
}

std::string Map(std::string_view text, std::int32_t (*map)(std::int32_t)) {
    std::string mapped;
    mapped.reserve(text.size());
    while (!text.empty()) {
        const CodePoint old = TakeFirst(text);
        const std::int32_t value = map(old.Value);
        std::uint8_t bytes[4];
        // Unchanged characters are copied byte for byte. A broken byte counts as U+FFFD, which has
        // no other case, and so is kept here too.
        if (value == old.Value)
            mapped += old.Bytes;
        else
            mapped.append(reinterpret_cast<const char*>(bytes), static_cast<std::size_t>(utf8proc_encode_char(value, bytes)));
    }
    return mapped;
}

std::size_t Utf16Units(const CodePoint& point) { return point.Value > 0xFFFF ? 2 : 1; }
std::size_t OneUnit(const CodePoint&) { return 1; }

using Measure = std::size_t (*)(const CodePoint&);

// How many bytes at the start of the text measure at most so much.
std::size_t BytesWithin(std::string_view text, std::size_t most, Measure measure) {
    std::string_view rest = text;
    while (!rest.empty()) {
        std::string_view after = rest;
        const std::size_t size = measure(TakeFirst(after));
        // Leaves before `rest` moves on, so a character that doesn't fit stays out whole: 2 units
        // of an "a" and an emoji give "a".
        if (size > most) break;
        most -= size;
        rest = after;
    }
    return text.size() - rest.size();
}

bool IsSpace(std::int32_t value) {
    const auto category = utf8proc_category(value);
    // Tabs, line ends and U+0085 are control characters to Unicode, so the categories alone would
    // miss them.
    return (value >= '\t' && value <= '\r') || value == 0x85 || category == UTF8PROC_CATEGORY_ZS || category == UTF8PROC_CATEGORY_ZL ||
           category == UTF8PROC_CATEGORY_ZP;
}

// Only the letters count, whatever their case.
int CompareLetters(std::string_view left, std::string_view right) {
    while (!left.empty() && !right.empty()) {
        const std::int32_t difference = utf8proc_tolower(TakeFirst(left).Value) - utf8proc_tolower(TakeFirst(right).Value);
        if (difference != 0) return difference;
    }
    // If one text is the start of the other, the shorter comes first.
    return static_cast<int>(!left.empty()) - static_cast<int>(!right.empty());
}

}

std::string Upper(std::string_view text) { return Map(text, utf8proc_toupper); }
std::string Lower(std::string_view text) { return Map(text, utf8proc_tolower); }

std::size_t Length(std::string_view text) {
    std::size_t length = 0;
    for (; !text.empty(); ++length) TakeFirst(text);
    return length;
}

std::size_t Utf16Length(std::string_view text) {
    std::size_t length = 0;
    while (!text.empty()) length += Utf16Units(TakeFirst(text));
    return length;
}

std::string Cut(std::string_view text, std::size_t codePoints) {
    return std::string(text.substr(0, BytesWithin(text, codePoints, OneUnit)));
}
std::string CutUtf16(std::string_view text, std::size_t units) { return std::string(text.substr(0, BytesWithin(text, units, Utf16Units))); }

std::string Trim(std::string_view text) {
    // These values remain if there is nothing but blanks. For "  a b " the loop ends with `start`
    // 2 and `end` 5, which keeps the blank in the middle.
    std::size_t start = text.size(), end = 0;
    for (std::string_view rest = text; !rest.empty();) {
        const std::size_t at = text.size() - rest.size();
        if (IsSpace(TakeFirst(rest).Value)) continue;
        start = std::min(start, at);
        end = text.size() - rest.size();
    }
    return end == 0 ? std::string() : std::string(text.substr(start, end - start));
}

std::vector<std::string> Split(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    std::size_t start = 0;
    // An empty separator would be found everywhere without moving on; it gives the whole text as
    // one piece.
    for (std::size_t at; !separator.empty() && (at = text.find(separator, start)) != std::string_view::npos;
         start = at + separator.size()) {
        pieces.emplace_back(text.substr(start, at - start));
    }
    pieces.emplace_back(text.substr(start));
    return pieces;
}

std::string Join(std::span<const std::string> pieces, std::string_view separator) {
    std::string text;
    for (const std::string& piece : pieces) {
        // Compares addresses, not contents, so that a piece equal to the first still gets its
        // separator.
        if (&piece != pieces.data()) text += separator;
        text += piece;
    }
    return text;
}

// What was put in isn't searched again, and an empty `old` changes nothing.
std::string Replace(std::string_view text, std::string_view old, std::string_view with) { return Join(Split(text, old), with); }

int Compare(std::string_view left, std::string_view right) {
    const int letters = CompareLetters(left, right);
    // Texts that differ only in case are ordered by their bytes, "A" before "a"; 0 is left for
    // identical ones.
    return letters != 0 ? letters : left.compare(right);
}

bool EqualIgnoringCase(std::string_view left, std::string_view right) { return CompareLetters(left, right) == 0; }

}
