/*
 * Checks how text is measured, broken into lines, cut, given carets and turned into quads whose
 * pictures lie on the pages of a glyph atlas. Most tests fill a request, have a Typesetter set or
 * measure it, and compare the block's size, lines, quads or carets with those of a related
 * request, so few numbers depend on the fonts. Each test gets a Typesetter of its own through the
 * fixture.
 */
#include "engine/text/Typesetter.h"

#include "engine/values/Log.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using namespace testing;

namespace {

class TypesetterTest : public Test {
protected:
    TextBlock Set(const TextRequest& request) {
        TextBlock block;
        Letters.Set(request, block);
        return block;
    }

    Typesetter Letters{std::filesystem::canonical("/proc/self/exe").parent_path() / "assets/fonts"};
};

constexpr std::string_view Story = "It is nine in the evening in an attic above a city that loves cats: one warm lamp, blue-green shadows.";

}

TEST_F(TypesetterTest, GivesAllDigitsOneWidth) {
    for (const char* font : {"Inter", "Inter Display"})
        for (const int weight : {500, 600, 700, 800}) {
            const TextStyle style{.Font = font, .Weight = weight, .Tracking = -0.01f};
            const float width = Letters.Measure({.Text = "00:00 000.0 ms", .Style = style}).X;
            for (const char* text : {"11:11 111.1 ms", "23:45 678.9 ms", "17:47 414.7 ms"})
                EXPECT_EQ(Letters.Measure({.Text = text, .Style = style}).X, width) << font << weight << text;
        }
    // They share a shape, but not their pictures.
    const auto picture = [&](std::string_view text) { return Set({.Text = text}).Quads.front().Source; };
    // "19" and "1" begin with the same digit and must lead to one place in the atlas; "91" must
    // not, though it is as wide as "19".
    EXPECT_EQ(picture("19"), picture("1"));
    EXPECT_EQ(picture("91"), picture("9"));
    EXPECT_NE(picture("91"), picture("19"));
}

TEST_F(TypesetterTest, KnowsWhichLettersNobodyHas) {
    for (const char* text : {"Mina 9", "Zoë Łukasz", "Мурка", ""}) EXPECT_TRUE(Letters.CanShow(text)) << text;
    for (const char* text : {"猫", "Mina 猫"}) EXPECT_FALSE(Letters.CanShow(text)) << text;
}

TEST_F(TypesetterTest, BreaksLinesBetweenWordsAndLosesNoLetter) {
    // Story is plain ASCII, so its bytes are its letters, and blanks get no quad.
    const std::size_t letters = Story.size() - std::ranges::count(Story, ' ');
    for (const float width : {1.0f, 60.0f, 240.0f, 441.7f, 900.0f}) {
        const TextBlock block = Set({.Text = Story, .MaxWidth = width, .Wrap = true});
        EXPECT_EQ(block.Quads.size(), letters) << width;
        // A width of 1 is less than a single letter, which then sticks out rather than being
        // dropped.
        EXPECT_TRUE(width == 1 || block.Size.X <= width + 0.1f) << width;
    }
    // What was measured fits in what was measured.
    const Vec2 size = Letters.Measure({.Text = Story, .MaxWidth = 300, .Wrap = true});
    EXPECT_EQ(Letters.Measure({.Text = Story, .MaxWidth = size.X, .Wrap = true}), size);
    // A word that changes its colour stays whole; a line may end in a hyphen.
    EXPECT_EQ(Set({.Text = "wide wi<color=red>de</color>", .MaxWidth = 90, .Wrap = true}).Lines.size(), 2);
    EXPECT_EQ(Set({.Text = "blue-green", .MaxWidth = 90, .Wrap = true}).Lines[0].Width, Letters.Measure({.Text = "blue-"}).X);
    // The lines are "a", an empty one, "b" and the empty one that the last line break opens.
    EXPECT_EQ(Set({.Text = "a\n\nb\n"}).Lines.size(), 4);
}

TEST_F(TypesetterTest, CutsWhatIsTooLongSoThatTheEllipsisFits) {
    const float whole = Letters.Measure({.Text = Story}).X;
    const float dots = Letters.Measure({.Text = "…"}).X;
    EXPECT_EQ(Set({.Text = Story, .MaxWidth = whole, .Ellipsis = "…"}).Size.X, whole);
    // The loop widens the room by 7.3 at a time and last keeps the previous count, so the number
    // of quads must not fall as the room grows.
    std::size_t last = 0;
    for (float width = 0; width < whole; width += 7.3f) {
        const TextBlock block = Set({.Text = Story, .MaxWidth = width, .Ellipsis = "…"});
        EXPECT_LE(block.Size.X, std::max(width, dots) + 0.1f);
        // A letter more or a blank is all that is left free.
        EXPECT_GT(block.Size.X, width - 50);
        EXPECT_GE(block.Quads.size(), std::exchange(last, block.Quads.size()));
    }

    const TextRequest lines{.Text = Story, .MaxWidth = 300, .MaxLines = 2, .Wrap = true, .Ellipsis = "..."};
    const TextBlock block = Set(lines);
    EXPECT_EQ(block.Lines.size(), 2);
    EXPECT_LE(block.Size.X, 300.1f);
    EXPECT_EQ(block.Quads.back().Source.Size(), Set({.Text = "."}).Quads.back().Source.Size());
    TextRequest low = lines;
    low.MaxLines = 100;
    // Two and a half lines of height hold two whole ones, so the cut must fall as with MaxLines 2.
    low.MaxHeight = 2.5f * low.Style.Size * low.Style.LineHeight;
    EXPECT_EQ(Set(low).Quads.size(), block.Quads.size());
}

TEST_F(TypesetterTest, KeepsThePlaceOfLettersThatAreNotShownYet) {
    const std::string_view text = "<b>One</b> <icon=cat> two";
    const TextBlock whole = Set({.Text = text}), part = Set({.Text = text, .Shown = 5});
    EXPECT_EQ(part.Size, whole.Size);
    // The five letters shown are O, n, e, the blank and the icon. The blank has no quad, which
    // leaves four, the icon's last.
    EXPECT_EQ(part.Quads.size(), 4);
    EXPECT_EQ(part.Quads.back().Place, whole.Quads[3].Place);
    EXPECT_EQ(Set({.Text = text, .Shown = 0}).Quads.size(), 0);
}

TEST_F(TypesetterTest, HasACaretBetweenAnyTwoLetters) {
    // An arrow that is drawn for two signs, and accents that belong to the letter before them.
    const std::string_view text = "<b> ->e\u0301 7\n";
    const TextBlock block = Set({.Text = text, .Rich = false, .Carets = true});
    std::vector<std::size_t> offsets;
    for (const Caret& caret : block.Carets) offsets.push_back(caret.Offset);
    // The accent fills bytes 7 and 8, so no caret stands there, while byte 5 inside the arrow has
    // one. Offset 11 ends the first line and 12 begins the second.
    EXPECT_THAT(offsets, ElementsAre(0, 1, 2, 3, 4, 5, 6, 9, 10, 11, 12));
    for (std::size_t i = 1; i + 1 < offsets.size(); ++i) EXPECT_GT(block.Carets[i].X, block.Carets[i - 1].X) << i;
    EXPECT_NEAR(block.Carets[9].X, block.Size.X, 0.01f);
    EXPECT_EQ(block.Carets.back().X, 0);
    EXPECT_EQ(block.Carets.back().Line, 1);
    EXPECT_EQ(Set({.Carets = true}).Carets.size(), 1);
}

TEST_F(TypesetterTest, SetsOtherScriptsInTheirOwnDirection) {
    std::vector<std::string> said;
    const int sink = Log::AddSink([&](LogKind, std::string_view text) { said.emplace_back(text); });
    for (const char* text : {"Привет", "Γειά", "नमस्ते", "สวัสดี", "مرحبا", "⚡"}) EXPECT_FALSE(Set({.Text = text}).Quads.empty()) << text;
    EXPECT_THAT(said, IsEmpty());

    // Hebrew words follow each other to the left, the digits of a number between them to the right.
    const TextBlock block = Set({.Text = "אב 12 גד", .Carets = true});
    // The offset must be the start of a letter, or no caret is found. Hebrew letters take two
    // bytes, so the words begin at 0 and 8 and the digits are at 5 and 6.
    const auto x = [&](std::size_t offset) { return std::ranges::find(block.Carets, offset, &Caret::Offset)->X; };
    EXPECT_GT(x(0), x(2));
    EXPECT_GT(x(2), x(5));
    EXPECT_LT(x(5), x(6));
    EXPECT_GT(x(5), x(8));
    EXPECT_GT(x(8), x(10));

    // A letter that no font has is a box, said once.
    EXPECT_EQ(Set({.Text = "漢漢"}).Quads.size(), 2);
    EXPECT_THAT(said, ElementsAre("No font has the letter U+6F22."));
    // Broken text is no reason to fail.
    EXPECT_EQ(Set({.Text = "a\xFF\xC3", .Carets = true}).Carets.size(), 4);
    Log::RemoveSink(sink);
}

TEST_F(TypesetterTest, PacksLettersSideBySideAndPlacesThemOnWholePixels) {
    std::vector<std::pair<int, Rect>> pictures;
    for (const float scale : {0.6667f, 1.0f, 2.0f})
        for (float size = 24; size < 110; size += 9)
            for (const GlyphQuad& quad :
                 Set({.Text = "Sphinx of black quartz, judge my vow: 0123456789", .Style{.Size = size}, .Scale = scale}).Quads) {
                // Place times scale is in pixels of the screen, and Source in those of the atlas,
                // so whole positions and equal widths let a picture be drawn without being
                // resampled.
                EXPECT_NEAR(quad.Place.X * scale, std::round(quad.Place.X * scale), 0.01f);
                EXPECT_NEAR(quad.Place.Y * scale, std::round(quad.Place.Y * scale), 0.01f);
                EXPECT_NEAR(quad.Place.Width * scale, quad.Source.Width, 0.01f);
                const std::pair picture(quad.Page, quad.Source);
                // Repeated letters share a picture, and counting it twice would look like an
                // overlap below.
                if (std::ranges::find(pictures, picture) == pictures.end()) pictures.push_back(picture);
            }
    GlyphAtlas& atlas = Letters.Atlas();
    EXPECT_GT(atlas.PageCount(), 1);
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const auto& [page, place] = pictures[i];
        EXPECT_TRUE(place.Right() <= GlyphAtlas::PageSize && place.Bottom() <= GlyphAtlas::PageSize);
        for (std::size_t j = 0; j < i; ++j) ASSERT_FALSE(pictures[j].first == page && pictures[j].second.Overlaps(place));
    }

    // The painter takes a new page whole, then only what is drawn anew.
    EXPECT_EQ(atlas.TakeDirty(0), (std::vector<Rect>{{0, 0, GlyphAtlas::PageSize, GlyphAtlas::PageSize}}));
    EXPECT_TRUE(atlas.TakeDirty(0).empty());
    atlas.Trim();
    EXPECT_EQ(atlas.PageCount(), 0);
    Set({.Text = "a"});
    atlas.TakeDirty(0);
    const GlyphQuad quad = Set({.Text = "b"}).Quads.front();
    // Taking clears the list, so after "a" was taken exactly the place of "b" is left.
    EXPECT_EQ(atlas.TakeDirty(0), std::vector{quad.Source});
    // An index into rows of PageSize pixels: the row at half the letter's height, one pixel in
    // from its left edge, where the stem of the b has ink.
    const std::size_t middle =
        static_cast<std::size_t>(quad.Source.Center().Y) * GlyphAtlas::PageSize + static_cast<std::size_t>(quad.Source.X) + 1;
    EXPECT_GT(atlas.Pixels(quad.Page)[middle], 0);
}
