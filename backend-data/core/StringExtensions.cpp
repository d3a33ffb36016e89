/*
 * Changes the case of names and puts underscores between their words, byte by byte and without the
 * locale, so bytes outside ASCII pass through as they are. The helpers at the top decide what
 * counts as a letter or digit for all the functions below.
 */
#include "backend-data/core/StringExtensions.h"

#include "engine/values/Exception.h"

namespace QUELVOAPI::Data::StringExtensions {

namespace {

constexpr bool IsLower(char letter) { return letter >= 'a' && letter <= 'z'; }
constexpr bool IsUpper(char letter) { return letter >= 'A' && letter <= 'Z'; }
constexpr bool IsDigit(char letter) { return letter >= '0' && letter <= '9'; }
constexpr char ToLower(char letter) { return static_cast<char>(IsUpper(letter) ? letter - 'A' + 'a' : letter); }
constexpr char ToUpper(char letter) { return static_cast<char>(IsLower(letter) ? letter - 'a' + 'A' : letter); }

}

std::string FirstToLower(std::string input) {
    if (!input.empty()) input[0] = ToLower(input[0]);
    return input;
}

std::string FirstToUpper(std::string input) {
    if (!input.empty()) input[0] = ToUpper(input[0]);
    return input;
}

std::string PhraseToLowerSnakeCase(std::string_view input) {
    std::string result(input);
    for (std::size_t i = 0; i < result.size(); ++i) {
        // This comes before the check below, so that the next letter finds an underscore behind
        // it.
        if (result[i] == ' ') result[i] = '_';
        if (i == 0 || result[i - 1] == '_') result[i] = ToLower(result[i]);
    }
    return result;
}

// A lone "_" passes the check for emptiness and gives an empty string.
std::string WordToSnakeCase(std::string_view input) {
    if (input.empty()) throw ArgumentException("Input cannot be null or empty. (Parameter 'input')");
    if (input.starts_with('_')) input.remove_prefix(1);
    std::string result;
    char last = 0;
    for (const char letter : input) {
        // `last` keeps the letter as it was written: the P in "HTMLPage" follows a capital and
        // gets no underscore.
        if (IsUpper(letter) && (IsLower(last) || IsDigit(last))) result += '_';
        result += ToLower(letter);
        last = letter;
    }
    return result;
}

bool IsBase64String(std::string_view input) {
    if (input.empty() || input.size() % 4 != 0) return false;
    // At most two padding signs go; a third fails the check below.
    for (int i = 0; i < 2 && input.ends_with('='); ++i) input.remove_suffix(1);
    return std::ranges::all_of(
        input, [](char letter) { return IsLower(letter) || IsUpper(letter) || IsDigit(letter) || letter == '+' || letter == '/'; });
}

}
