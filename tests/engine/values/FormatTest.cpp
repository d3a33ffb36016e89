/*
 * Checks how values are put into patterns and how numbers are written by a pattern of their own.
 * Format finds the holes and each value writes its own text, by the pattern behind the colon if
 * there is one. Whatever can't be understood is left as it stands or written plainly, and nothing
 * throws.
 */
#include "engine/values/Format.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace Game {

// Has its text from a member, while Team below has it from a free function in its own namespace.
// Format has to find both.
struct Frequency {
    std::string ToString() const { return "3.6 GHz"; }
};
enum class Team { Blue };
std::string ToText(const Team&) { return "blue"; }

}

TEST(Format, FillsTheHolesOfAPattern) {
    const DateTime date = DateTime::Utc(2026, 12, 22, 21, 15);
    // Doubled braces stand for one: "{{{0}}} }}" is a brace, the hole, a brace, a blank and a
    // brace. A hole stays as written if its number has no value, is too large, or is followed by
    // anything but a colon and a pattern.
    const std::pair<std::string, const char*> cases[] = {
        {Format("[{0}] {1}", "shop", 5), "[shop] 5"},
        {Format("{1}{0}{1}", 'a', std::string("b")), "bab"},
        {Format("{{{0}}} }}", true), "{True} }"},
        {Format("{0:dd.MM} {0}", date), "22.12 2026-12-22T21:15:00Z"},
        {Format("{0} {1} {2}", Game::Frequency(), Game::Team::Blue, TimeSpan::FromHours(1)), "3.6 GHz blue 01:00:00"},
        // What translators write may be anything.
        {Format("{0} {1} {name} { {0", 7), "7 {1} {name} { {0"},
        {Format("{0,5} {-1} {99999999999999999999} }", 7), "{0,5} {-1} {99999999999999999999} }"},
        {Format("{0}"), "{0}"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST(Format, WritesNumbersByTheirPattern) {
    // Rounding goes by the decimal digits one would write: 1.005 is stored as slightly less, yet
    // gives "1.01". Halves go away from zero, and what rounds to zero loses its minus. "#" drops a
    // digit that isn't needed and "0" keeps it. Patterns that aren't known, such as "F-1", give
    // the plain text.
    const std::tuple<const char*, FormatValue, const char*> cases[] = {
        {"", 12.5, "12.5"},
        {"", 0.1f, "0.1"},
        {"", 0.1 + 0.2, "0.3"},
        {"", 1.23f, "1.23"},
        {"", 16777216.0f, "16777216"},
        {"", 1e-9f, "0.000000001"},
        {"", -0.0, "0"},
        {"", std::numeric_limits<std::int64_t>::min(), "-9223372036854775808"},
        {"", std::numeric_limits<std::uint64_t>::max(), "18446744073709551615"},
        {"", INFINITY, "Infinity"},
        {"0.##", 2.0, "2"},
        {"0.##", 0.285f, "0.29"},
        {"0.##", 1.005, "1.01"},
        {"0.##", -0.004, "0"},
        {"0.#", 999.95, "1000"},
        {"0.#K", 1.5, "1.5K"},
        {"0.00K", 2.5f, "2.50K"},
        {"0", 2.5, "3"},
        {"0", 0.5, "1"},
        {"0", 0.05, "0"},
        {"00", 7, "07"},
        {"00", -7, "-07"},
        {"#.##", 0.5, ".5"},
        {"#,0", 1234567, "1,234,567"},
        {"#,0.00", -1234.5, "-1,234.50"},
        {"N0", 999, "999"},
        {"N0", 999.5f, "1,000"},
        {"N0", 123456789.0, "123,456,789"},
        {"N", 1000, "1,000.00"},
        {"D2", 5, "05"},
        {"D2", 123, "123"},
        {"F0", 0.4, "0"},
        {"F1", 0.25, "0.3"},
        {"F2", 99.999, "100.00"},
        {"F-1", 1.5, "1.5"},
        {"?", 1.5, "1.5"},
    };
    for (const auto& [pattern, value, expected] : cases) EXPECT_EQ(value.ToText(pattern), expected) << pattern;
}
