#include "foundation/telemetry/Redaction.h"

#include "engine/values/Text.h"

namespace Wirecat {

namespace {

constexpr std::string_view Hidden = "***";
// Parts of the names whose values are hidden, without their underscores.
constexpr std::string_view SecretNames[] = {"token",    "password", "secret", "authorization", "verificationcode",
                                            "deviceid", "login",    "email"};
// A currency.
constexpr std::string_view NoSecret = "arcadetoken";
// How many letters and digits in a row make a key or a token: IDs are shorter.
constexpr std::ptrdiff_t KeyLength = 40;
constexpr std::string_view AtSigns[] = {"@", "%40"};

constexpr bool IsLetterOrDigit(char letter) {
    return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') || (letter >= '0' && letter <= '9');
}

// Whether a letter may belong to a name or an address, in any alphabet.
constexpr bool IsOfWord(char letter) {
    return IsLetterOrDigit(letter) || static_cast<unsigned char>(letter) >= 0x80 ||
           std::string_view("_.-+%'@").find(letter) != std::string_view::npos;
}

bool IsAddress(std::string_view word) {
    return std::ranges::any_of(AtSigns, [&](std::string_view sign) {
        const std::size_t place = word.find(sign, 1);
        return place != word.npos && place + sign.size() < word.size();
    });
}

bool IsKey(std::string_view word) {
    if (std::ssize(word) < KeyLength) return false;
    for (auto start = word.begin(); start != word.end();) {
        const auto end = std::find_if_not(start, word.end(), IsLetterOrDigit);
        if (end - start >= KeyLength) return true;
        start = std::find_if(end, word.end(), IsLetterOrDigit);
    }
    return false;
}

bool IsSecretName(std::string_view word) {
    // Only the last part counts, or "Token.cpp:21" would be one.
    const std::string name = Text::Replace(Text::Lower(word.substr(word.rfind('.') + 1)), "_", "");
    return name.find(NoSecret) == name.npos &&
           std::ranges::any_of(SecretNames, [&](std::string_view secret) { return name.find(secret) != name.npos; });
}

// Where the value of a name begins that ends at `place`, or npos when none follows. The name may stand in quotes, even in
// escaped ones.
std::size_t FindValue(std::string_view text, std::size_t place) {
    place = text.find_first_not_of("\"'\\ \t", place);
    if (place == text.npos) return place;
    const std::string_view mark = text.substr(place, 2);
    if (mark == "->") return place + 2;
    return mark[0] == '=' || (mark[0] == ':' && mark != "::") ? place + 1 : text.npos;
}

// A value in quotes ends with them, any other with its line.
std::size_t EndOfValue(std::string_view text, std::size_t place) {
    place = std::min(text.find_first_not_of(" \t", place), text.size());
    if (text.substr(place).starts_with("\\\"")) {
        const std::size_t end = text.find("\\\"", place + 2);
        return end == text.npos ? text.size() : end + 2;
    }
    if (!text.substr(place).starts_with('"')) return std::min(text.find('\n', place), text.size());
    for (place++; place < text.size() && text[place] != '"'; place++) {
        if (text[place] == '\\') place++;
    }
    return std::min(place + 1, text.size());
}

}

std::string Redact(std::string_view text) {
    std::string result;
    result.reserve(text.size());
    for (std::size_t place = 0; place < text.size();) {
        if (!IsOfWord(text[place])) {
            result += text[place++];
            continue;
        }
        const std::size_t end = static_cast<std::size_t>(std::find_if_not(text.begin() + place, text.end(), IsOfWord) - text.begin());
        const std::string_view word = text.substr(place, end - place);
        result += IsAddress(word) || IsKey(word) ? Hidden : word;
        place = end;

        const std::size_t value = FindValue(text, end);
        if (value == text.npos || !IsSecretName(word)) continue;
        result += text.substr(end, value - end);
        result += Hidden;
        place = EndOfValue(text, value);
    }
    return result;
}

}
