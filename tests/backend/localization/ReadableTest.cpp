/*
 * Checks how numbers, amounts and dates read in English and German with the texts of the built
 * game. The language that the service loads decides the style, which the Readable functions and
 * the N formats of Format follow. Text for files and other programs must not follow it. The last
 * test searches the sources of the screens for numbers written by hand.
 */
#include "Source.h"
#include "backend/localization/LocalizationTest.h"
#include "engine/data/Json.h"
#include "engine/values/Format.h"
#include "engine/values/Number.h"
#include "engine/values/Text.h"

#include <regex>

using namespace Engine;
using QUELVOAPI::Localization::LocalizationService;

namespace {

// With the texts that the game comes with.
struct ReadableTest : LocalizationTest {
    // The base constructor has already chosen the test folder, and this replaces it before any
    // service starts. The settings stay in the test folder.
    ReadableTest() { LocalizationService::Texts = BuiltAssets / "texts"; }
    // The style is shared by the whole process and would otherwise carry German numbers into later
    // tests.
    ~ReadableTest() override { NumberStyle::Use({}); }
};

}

TEST_F(ReadableTest, EachLanguageWritesNumbersItsOwnWay) {
    // A low line stands for a blank at which no line may break.
    const struct {
        // A function instead of a finished text, because the same case is written once in each
        // language.
        std::string (*Write)();
        const char *English, *German;
    } cases[] = {
        {[] { return Readable(999); }, "999", "999"},
        {[] { return Readable(-1500); }, "-1,500", "-1_500"},
        {[] { return Readable(std::size_t{1234567}); }, "1,234,567", "1_234_567"},
        {[] { return Readable(10.5f); }, "10.5", "10,5"},
        {[] { return Readable(2.0); }, "2", "2"},
        {[] { return Readable(1234.567, 1); }, "1,234.6", "1_234,6"},
        {[] { return Readable(999.5, 0); }, "1,000", "1_000"},
        {[] { return Format("{0:N0}/{1:N0}", 41210, 1500); }, "41,210/1,500", "41_210/1_500"},
        {[] { return Format("{0:N2}", 1); }, "1.00", "1,00"},
        {[] { return ReadableAmount("24.48 GB"); }, "24.48_GB", "24,48_GB"},
        {[] { return ReadableAmount("3600 MHz"); }, "3600_MHz", "3600_MHz"},
        {[] { return ReadableAmount("-150 MHz"); }, "-150_MHz", "-150_MHz"},
        {[] { return ReadableAmount("1.26 KW"); }, "1.26_kW", "1,26_kW"},
        {[] { return ReadableAmount("900-1600 RPM"); }, "900–1600_RPM", "900–1600_U/min"},
        {[] { return ReadableAmount(8.5, "W/mK"); }, "8.5_W/mK", "8,5_W/mK"},
        {[] { return ReadableAmount(8, "d"); }, "8_d", "8_T"},
        {[] { return ReadableAmount("DDR4"); }, "DDR4", "DDR4"},
        {[] { return ReadableAmount("SSD M.2"); }, "SSD M.2", "SSD M.2"},
        {[] { return ReadablePercent(2.52, 2); }, "2.52%", "2,52_%"},
        {[] { return ReadablePercent(49.5); }, "50%", "50_%"},
        {[] { return ReadableDegrees(1.2, 1); }, "1.2°C", "1,2_°C"},
        {[] { return ReadableDay(*DateTime::Parse("2026-12-04")); }, "04/12", "04.12."},
        {[] { return ReadableDate(*DateTime::Parse("2026-12-24")); }, "24/12/2026", "24.12.2026"},
    };
    auto* service = StartService();
    // A case with an ordinary blank where "_" is expected fails here. "SSD M.2" keeps its ordinary
    // blank, as it does not begin with a number.
    const auto written = [](const auto& one) { return Text::Replace(one.Write(), "\u00A0", "_"); };
    // Rounding comes before grouping, so 999.5 without decimals gives "1,000". Amounts are not
    // grouped: "3600 MHz" keeps its digits together. In "900-1600 RPM" the hyphen becomes a dash,
    // while the one in "-150 MHz" remains a minus. Percentages come in as such, not as fractions:
    // 49.5 gives "50%".
    for (const auto& one : cases) EXPECT_EQ(written(one), one.English);
    service->ChangeLocalization("de");
    for (const auto& one : cases) EXPECT_EQ(written(one), one.German);
}

TEST_F(ReadableTest, WhatIsSavedOrSentIsTheSameInEveryLanguage) {
    StartService("de_DE");
    // Proves that the German style is in force; without it the checks below would pass whatever
    // the functions do.
    ASSERT_EQ(Readable(1234.5), "1\u00A0234,5");
    EXPECT_EQ(ToJson(std::vector{1234.5, 12000.0}), "[1234.5,12000.0]");
    EXPECT_EQ(Number::ToText(1234.5), "1234.5");
    EXPECT_EQ(std::to_string(12000), "12000");
    // Only N follows the language. Plain holes, F, D and patterns such as 0.## keep the point and
    // add no grouping, so 42 with D5 gives "00042" in German too.
    EXPECT_EQ(Format("{0} {1:F1} {1:0.##} {2:D5}", 12000, 1234.5, 42), "12000 1234.5 1234.5 00042");
}

// Whoever writes a number in the way that comes to mind first gets it wrong in one of the languages.
TEST_F(ReadableTest, ScreensLeaveTheWritingOfNumbersToIt) {
    // The last alternative finds a hole directly before a unit, with or without a blank and a
    // format: both "{0}%" and "{0:N0} GB" match, since the unit has to be written by the language
    // as well.
    const std::regex byHand(R"re(SetText\(std::to_string|\{std::to_string\(|Number::ToText\(|\{\d(:[^}]*)?\}\s?(%|°C|GB|RPM))re");
    for (const auto& entry : std::filesystem::recursive_directory_iterator(Source / "screens")) {
        const std::string file = std::filesystem::relative(entry.path(), Source);
        // The names are looked for in the path relative to Source, so a folder above it that
        // happens to be called "developer" doesn't exclude everything.
        if (entry.path().extension() != ".cpp" || file.find("developer") != file.npos || file.find("DemoFlowGame") != file.npos) continue;
        std::istringstream text(Files::Read(entry.path()));
        int number = 0;
        for (std::string line; std::getline(text, line);) {
            number++;
            EXPECT_FALSE(std::regex_search(line, byHand)) << file << ":" << number << " Take Readable(…) or \"{0:N0}\":" << line;
        }
    }
}
