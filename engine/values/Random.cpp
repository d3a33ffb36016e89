/*
 * Makes repeatable numbers from a seeded state and unforeseeable ones from the system. A `Random`
 * without a seed takes one from the system's source, spreads it over its state and from then on
 * computes alone. `Int` and `SecureInt` share the same way into a range and differ in where their
 * numbers come from.
 */
#include "engine/values/Random.h"

#include "engine/values/Exception.h"

#include <bit>
#include <sys/random.h>

namespace Engine {

namespace {

std::uint64_t SecureNumber() {
    std::uint64_t number = 0;
    std::memcpy(&number, Random::SecureBytes(sizeof number).data(), sizeof number);
    return number;
}

int Between(int from, int to, auto&& next) {
    if (to <= from) return from;
    // Widened first, because the distance between two ints can exceed an int.
    const auto count = static_cast<std::uint64_t>(std::int64_t{to} - from);
    // The last numbers don't fill a whole round and would favour the first results.
    const std::uint64_t rounds = ~std::uint64_t{0} / count * count;
    // For 6 results `rounds` is 2^64 - 4, so the top four numbers are drawn again and no result is
    // favoured.
    std::uint64_t number = next();
    while (number >= rounds) number = next();
    return static_cast<int>(from + static_cast<std::int64_t>(number % count));
}

}

Random::Random() : Random(SecureNumber()) {}

Random::Random(std::uint64_t seed) {
    // SplitMix64: near seeds, zero too, start far apart.
    for (std::uint64_t& part : _state) {
        seed += 0x9E3779B97F4A7C15;
        part = (seed ^ seed >> 30) * 0xBF58476D1CE4E5B9;
        part = (part ^ part >> 27) * 0x94D049BB133111EB;
        part ^= part >> 31;
    }
}

Random& Random::Global() {
    static thread_local Random random;
    return random;
}

// xoshiro256**
std::uint64_t Random::Next() {
    auto& [a, b, c, d] = _state;
    const std::uint64_t result = std::rotl(b * 5, 7) * 9;
    const std::uint64_t shifted = b << 17;
    c ^= a;
    d ^= b;
    b ^= c;
    a ^= d;
    c ^= shifted;
    d = std::rotl(d, 45);
    return result;
}

int Random::Int(int from, int to) {
    return Between(from, to, [this] { return Next(); });
}

float Random::Float(float from, float to) {
    // As many steps as a float can tell apart between 0 and 1, the last one being 1 itself.
    constexpr double steps = (1 << 24) - 1;
    // The upper 24 bits give 0 to 16777215, so the share runs from 0 to 1 inclusive.
    const double share = static_cast<double>(Next() >> 40) / steps;
    return static_cast<float>(from + (static_cast<double>(to) - from) * share);
}

std::string Random::SecureBytes(std::size_t count) {
    std::string bytes(count, '\0');
    for (std::size_t done = 0; done < count;) {
        // The system may hand over fewer bytes than asked, or a signal may interrupt it; both go
        // round again for the rest.
        const ssize_t got = getrandom(bytes.data() + done, count - done, 0);
        if (got > 0)
            done += static_cast<std::size_t>(got);
        else if (errno != EINTR)
            throw Exception("The system gives no random numbers.");
    }
    return bytes;
}

int Random::SecureInt(int from, int to) { return Between(from, to, SecureNumber); }

}
