#pragma once

// Operations on UTF-8 text, the same in every language of the system. Bytes that are no UTF-8 count as a character
// each and are kept as they are.
namespace Engine::Text {

std::string Upper(std::string_view text);
std::string Lower(std::string_view text);

// In code points.
std::size_t Length(std::string_view text);
// In the 16-bit units of UTF-16, of which an emoji has two.
std::size_t Utf16Length(std::string_view text);
// The start of the text, at most so long; a code point is never cut in two.
std::string Cut(std::string_view text, std::size_t codePoints);
std::string CutUtf16(std::string_view text, std::size_t units);

// Takes off the blanks, tabs and line ends around it.
std::string Trim(std::string_view text);
// The pieces between the separators, empty ones too.
std::vector<std::string> Split(std::string_view text, std::string_view separator);
std::string Join(std::span<const std::string> pieces, std::string_view separator);
std::string Replace(std::string_view text, std::string_view old, std::string_view with);

// The order of names: by their letters whatever their case, then exactly. Below, equal to or above zero.
int Compare(std::string_view left, std::string_view right);
bool EqualIgnoringCase(std::string_view left, std::string_view right);

}
