/*
 * Checks text handling on UTF-8 strings, then Base64, hex and digests on raw bytes. The inputs mix
 * alphabets, an emoji and broken bytes, because lengths in bytes, code points and UTF-16 units
 * differ there.
 */
#include "engine/values/Text.h"
#include "engine/values/Encoding.h"
#include "engine/values/Hash.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;

TEST(Text, ChangesCaseInEveryAlphabet) {
    EXPECT_EQ(Text::Upper("привет, išd i"), "ПРИВЕТ, IŠD I");
    EXPECT_EQ(Text::Lower("ÇA I \xFF"), "ça i \xFF");
}

TEST(Text, CutsWholeCodePoints) {
    const std::string text = "aé😀z";
    EXPECT_EQ(Text::Length(text), 4u);
    // The emoji takes a pair of UTF-16 units, so the sum is 1 + 1 + 2 + 1.
    EXPECT_EQ(Text::Utf16Length(text), 5u);
    EXPECT_EQ(Text::Cut(text, 3), "aé😀");
    // Three units would end inside the emoji's pair, so the cut falls back to the two whole
    // characters before it.
    EXPECT_EQ(Text::CutUtf16(text, 3), "aé");
    EXPECT_EQ(Text::CutUtf16(text, 4), "aé😀");
    EXPECT_EQ(Text::CutUtf16(text, 99), text);
    // A sequence that breaks off counts one for each of its bytes.
    EXPECT_EQ(Text::Length("\xF0\x9F\x98"), 3u);
}

TEST(Text, TakesTextsApartAndPutsThemTogether) {
    EXPECT_EQ(Text::Trim(" \t\u00A0two words\r\n"), "two words");
    EXPECT_EQ(Text::Trim("  "), "");
    EXPECT_THAT(Text::Split("a,,b,", ","), ElementsAre("a", "", "b", ""));
    EXPECT_THAT(Text::Split("", ","), ElementsAre(""));
    EXPECT_EQ(Text::Join(std::vector<std::string>{"", "a", "b"}, ", "), ", a, b");
    // The search runs from the left without overlapping: the first two letters become "b" and the
    // third is left over.
    EXPECT_EQ(Text::Replace("aaa", "aa", "b"), "ba");
    EXPECT_EQ(Text::Replace("abc", "", "x"), "abc");
}

TEST(Text, SortsNamesWhateverTheirCase) {
    std::vector<std::string> names{"b", "Ab", "a", "ab", "Я", "B", "я", "A"};
    std::ranges::sort(names, [](const std::string& left, const std::string& right) { return Text::Compare(left, right) < 0; });
    // Case decides only between names otherwise equal, so "a" still comes before "Ab". The
    // comparison has to settle "A" against "a" itself, as this sort doesn't keep the order of
    // equals.
    EXPECT_THAT(names, ElementsAre("A", "a", "Ab", "ab", "B", "b", "Я", "я"));
    EXPECT_TRUE(Text::EqualIgnoringCase("Кот", "кОТ"));
    EXPECT_FALSE(Text::EqualIgnoringCase("cat", "cats"));
}

TEST(Encoding, WritesBytesAsTextAndBack) {
    const std::pair<std::string, const char*> cases[] = {{"", ""},        {"f", "Zg=="},        {"fo", "Zm8="},
                                                         {"foo", "Zm9v"}, {"12.5", "MTIuNQ=="}, {"\xFF\xEF\xBE", "/+++"}};
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(ToBase64(bytes), text);
        EXPECT_EQ(FromBase64(text), bytes);
        EXPECT_EQ(FromHex(ToHex(bytes, HexCase::Upper)), bytes);
    }
    // These lack padding, have too much of it, have it in the middle, or contain a space.
    for (const char* wrong : {"Zg", "Zg=", "Z===", "Zm=v", "Zm 9", "===="}) EXPECT_FALSE(FromBase64(wrong)) << wrong;
    for (const char* wrong : {"a", "0g"}) EXPECT_FALSE(FromHex(wrong)) << wrong;
}

TEST(Hash, MatchesThePublishedDigests) {
    EXPECT_EQ(ToHex(Hash::Sha256("abc")), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(ToHex(Hash::Md5("abc"), HexCase::Upper), "900150983CD24FB0D6963F7D28E17F72");
}
