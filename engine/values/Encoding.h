#pragma once

// Bytes as text and back. Bytes are kept in strings, as files and answers are.
namespace Engine {

enum class HexCase { Lower, Upper };

std::string ToHex(std::string_view bytes, HexCase letters = HexCase::Lower);
// Nothing when the text is anything else than pairs of hex digits.
std::optional<std::string> FromHex(std::string_view text);

// The standard alphabet, filled up with "=" to whole groups of four.
std::string ToBase64(std::string_view bytes);
// Nothing when the text is not exactly of that form.
std::optional<std::string> FromBase64(std::string_view text);

}
