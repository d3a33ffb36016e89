/*
 * Makes random ids and reads them from text, holding each as 32 lower-case hex digits so that
 * equal ids have equal text.
 */
#include "engine/values/Guid.h"

#include "engine/values/Encoding.h"
#include "engine/values/Random.h"

namespace Engine {

namespace {

// Places in the finished 36 characters. Dashed must insert from the front, as each place already
// counts the dashes before it.
constexpr std::size_t DashPlaces[] = {8, 13, 18, 23};

}

Guid Guid::New() {
    std::string bytes = Random::SecureBytes(16);
    // The marks of a random id: version 4, variant 1.
    bytes[6] = static_cast<char>((bytes[6] & 0x0F) | 0x40);
    bytes[8] = static_cast<char>((bytes[8] & 0x3F) | 0x80);
    return Guid(ToHex(bytes));
}

std::optional<Guid> Guid::Parse(std::string_view text) {
    std::string digits(text);
    if (text.size() == 36) {
        for (const std::size_t place : DashPlaces) {
            if (text[place] != '-') return std::nullopt;
        }
        std::erase(digits, '-');
    }
    const std::optional<std::string> bytes = FromHex(digits);
    if (!bytes || bytes->size() != 16) return std::nullopt;
    // Written anew from the bytes, so upper-case digits become lower-case.
    return Guid(ToHex(*bytes));
}

std::string Guid::Dashed() const {
    std::string text = _digits;
    for (const std::size_t place : DashPlaces) text.insert(place, 1, '-');
    return text;
}

}
