/*
 * Checks how sizes, frequencies, powers and fan speeds are read, shown, reckoned with and saved.
 * ToText and Parse belong together and keep to one fixed form, while Readable follows the language
 * of the player. JSON is written from the raw numbers, so saving loses nothing to rounding.
 */
#include "Core/Catalogue/Units.h"
#include "engine/data/AnyValue.h"
#include "engine/data/Json.h"
#include "engine/values/Exception.h"
#include "engine/values/Readable.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::Databases::ComputerItems::ItemsDetails;
using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(Units, ReadWhatPeopleWriteToTheLastUnit) {
    EXPECT_EQ(MemorySize::Parse("16 GB"), 16_GB);
    EXPECT_EQ(MemorySize::Parse("8GB").Bytes, 8ull << 30);
    // 1.5 * 1024 * 1024 * 1024: units of memory go by 1024, those of frequency and power by 1000.
    EXPECT_EQ(MemorySize::Parse("1.5 GB").Bytes, 1610612736u);
    EXPECT_EQ(Frequency::Parse("4.1 GHz"), 4100_MHz);
    EXPECT_EQ(Frequency::Parse("3.6 GHz"), 3600_MHz);
    EXPECT_EQ(WattUnit::Parse("2.5 KW"), 2500_W);
    EXPECT_EQ(RPM::Parse("800 - 2000 RPM"), (RPM{800, 2000}));
    // A single speed fills both ends of the range.
    EXPECT_EQ(RPM::Parse("1200 RPM"), (RPM{1200, 1200}));
}

TEST(Units, RefuseTextsWithoutOneOfTheirUnits) {
    const auto refuses = [](auto parse, const char* text, const char* message) {
        EXPECT_THAT([&] { parse(text); }, ThrowsMessage<ArgumentException>(HasSubstr(message))) << text;
    };
    // Units are told apart by case, so "gb" is refused and the message lists what would do.
    refuses(MemorySize::Parse, "16 gb", "Unit value not supported. Expected: B, KB, MB, GB, TB. Got: gb");
    refuses(MemorySize::Parse, "512", "Size parse exception.");
    refuses(Frequency::Parse, "fast", "Frequency parse exception.");
    refuses(WattUnit::Parse, "1 GHz", "Unit value not supported. Expected: W, KW. Got: GHz");
    refuses(RPM::Parse, "1200", "RPM parse exception.");
    // A range that was begun needs its second number.
    refuses(RPM::Parse, "800- RPM", "RPM parse exception.");
}

TEST(Units, AreShownInTheLargestUnitThatFits) {
    // The next unit is taken as soon as its number, rounded to two decimals, reaches 1. 1018 /
    // 1024 is 0.994 and stays in bytes, while 1019 / 1024 is 0.995 and becomes 1 KB. In the same
    // way 994 W stays and 995 W turns into 1 KW.
    const std::pair<std::string, std::string> Cases[] = {
        {(16_GB).ToText(), "16 GB"},
        {MemorySize{1610612736}.ToText(), "1.5 GB"},
        {(2048_GB).ToText(), "2 TB"},
        {MemorySize{1018}.ToText(), "1018 B"},
        {MemorySize{1019}.ToText(), "1 KB"},
        {MemorySize{}.ToText(), "0 B"},
        {(3600_MHz).ToText(), "3600 MHz"},
        {Frequency{994'000}.ToText(), "994 KHz"},
        {Frequency{999'994}.ToText(), "1 MHz"},
        {Frequency{1500}.ToText(), "1.5 KHz"},
        {Frequency{-150'000'000}.ToText(), "-150 MHz"},
        {(994_W).ToText(), "994 W"},
        {(995_W).ToText(), "1 KW"},
        {(1255_W).ToText(), "1.26 KW"},
        {RPM{800, 2000}.ToText(), "800-2000 RPM"},
        {RPM{1200, 1200}.ToText(), "1200 RPM"},
    };
    for (const auto& [shown, expected] : Cases) EXPECT_EQ(shown, expected);
}

TEST(Units, AreSavedTheSameInEveryLanguage) {
    // The style is shared by the whole program, so the last line of this test sets it back for the
    // tests that follow.
    NumberStyle::Use({.Thousands = " ", .Decimals = ",", .TurnsPerMinute = "U/min"});
    const MemorySize size{1610612736};
    const RPM speed{800, 2000};
    EXPECT_EQ(Readable(size), "1,5\u00A0GB");
    EXPECT_EQ(Readable(speed), "800–2000\u00A0U/min");
    EXPECT_EQ(MemorySize::Parse(size.ToText()), size);
    EXPECT_EQ(RPM::Parse(speed.ToText()), speed);
    EXPECT_EQ(MemorySize::Parse(AnyValue(size).ToText()), size);
    NumberStyle::Use({});
}

TEST(Units, AreNeverLessThanNothing) {
    // A difference below zero becomes zero instead of wrapping round to a huge number. Frequencies
    // are another matter: the tests above show one of -150 MHz.
    EXPECT_EQ(8_GB - 16_GB, MemorySize{});
    EXPECT_EQ(100_W - 650_W, WattUnit{});
    EXPECT_EQ(16_GB * 2 - 8_GB, 24_GB);
}

TEST(Units, AreReadFromTheirNumbersAndFromTexts) {
    std::vector<MemorySize> sizes;
    // 17179869184 is 16 * 1024^3. Both forms are read, but only the one with the number is
    // written.
    ASSERT_TRUE(FromJson(R"([{"_bytes": 17179869184}, "16 GB"])", sizes, ThrowJsonError));
    EXPECT_EQ(sizes, (std::vector{16_GB, 16_GB}));
    EXPECT_EQ(ToJson(sizes.front()), R"({"_bytes":17179869184})");
    EXPECT_EQ(ToJson(RPM{800, 2000}), R"({"_start":800,"_end":2000})");
}
