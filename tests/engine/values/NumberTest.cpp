/*
 * Checks the reading, writing, rounding and truncating of numbers, where bad text gives no value
 * and numbers too large give the nearest bound.
 */
#include "engine/values/Number.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Number, WritesTheShortestTextThatReadsBack) {
    const std::pair<float, const char*> floats[] = {
        {0, "0.0"},    {-0.0f, "0.0"},       {30, "30.0"},           {12.5f, "12.5"},
        {0.1f, "0.1"}, {1e7f, "10000000.0"}, {-1.5e-7f, "-1.5e-07"}, {3.4028235e38f, "3.4028235e+38"},
    };
    for (const auto& [value, text] : floats) {
        EXPECT_EQ(Number::ToTextWithPoint(value), text);
        // Minus zero is written without its sign and still passes, since both zeros compare equal.
        EXPECT_EQ(Number::Parse<float>(text), value);
    }
    EXPECT_EQ(Number::ToText(0.1 + 0.2), "0.30000000000000004");
    EXPECT_EQ(Number::ToText(1500.0), "1500");
}

TEST(Number, ReadsTheWholeTextOrNothing) {
    EXPECT_EQ(Number::Parse<int>("-12"), -12);
    EXPECT_EQ(Number::Parse<double>("1e3"), 1000);
    // Blanks, a decimal comma, hex, the names of special values and overflow are all refused.
    for (const char* wrong : {"", " 1", "1 ", "1,5", "0x1", "nan", "inf", "1e999"}) EXPECT_FALSE(Number::Parse<double>(wrong)) << wrong;
    for (const char* wrong : {"1.0", "2147483648", "one"}) EXPECT_FALSE(Number::Parse<int>(wrong)) << wrong;
}

TEST(Number, RoundsHalvesAsAsked) {
    EXPECT_EQ(Number::RoundToEven(2.5), 2);
    // Eighths are exact in binary, so these are true halves: -0.125 goes to the even -0.12, and
    // from zero to -0.13.
    EXPECT_EQ(Number::RoundToEven(-0.125, 2), -0.12);
    EXPECT_EQ(Number::RoundToEven(0.375, 2), 0.38);
    EXPECT_EQ(Number::RoundFromZero(2.5), 3);
    EXPECT_EQ(Number::RoundFromZero(-0.125, 2), -0.13);
}

TEST(Number, TruncatesIntoTheTypeItIsGiven) {
    EXPECT_EQ(Number::Truncate<int>(-2.9), -2);
    EXPECT_EQ(Number::Truncate<int>(1e10), std::numeric_limits<int>::max());
    // This is 2 to the 63rd, one more than the type can hold.
    EXPECT_EQ(Number::Truncate<std::int64_t>(9223372036854775808.0), std::numeric_limits<std::int64_t>::max());
    EXPECT_EQ(Number::Truncate<std::uint64_t>(-1), 0u);
    EXPECT_EQ(Number::Truncate<std::uint8_t>(255.9), 255);
    EXPECT_EQ(Number::Truncate<int>(NAN), 0);
}
