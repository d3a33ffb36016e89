/*
 * Checks how tags are told from plain text: StripTags removes what it knows as a tag, EscapeTags
 * makes text that stripping leaves alone, and FindLetter turns a count of letters into a byte
 * offset.
 */
#include "engine/text/RichText.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(RichText, TellsTagsFromText) {
    const std::pair<const char*, const char*> cases[] = {
        {"<color=#C5E949>Brindle</color>  Purr", "Brindle  Purr"},
        {"<color=red>1</color>/<color=\"#0000\">2</color><color=#E3E3E380>3", "1/23"},
        {"<b>bold</b> <i>and</i> <size=30>large</size><icon=cat>", "bold and large"},
        {"a < b > c, <unknown>, <color=nothing>, <size=huge>, <size=inf>, <icon>, <",
         "a < b > c, <unknown>, <color=nothing>, <size=huge>, <size=inf>, <icon>, <"},
    };
    for (const auto& [text, plain] : cases) {
        EXPECT_EQ(StripTags(text), plain);
        // Escaped text must hold nothing that still counts as a tag, so stripping it changes
        // nothing.
        EXPECT_EQ(StripTags(EscapeTags(text)), EscapeTags(text));
    }
}

TEST(RichText, CountsLettersAndIconsButNoTags) {
    const std::string text = "<b>Mü<color=red>ß</color></b>e<icon=cat>!";
    // The index is the number of letters: ü takes two bytes but counts once, an icon counts as
    // one, and tags that follow a letter are included with it.
    const char* beginnings[] = {"<b>",
                                "<b>M",
                                "<b>Mü<color=red>",
                                "<b>Mü<color=red>ß</color></b>",
                                "<b>Mü<color=red>ß</color></b>e",
                                "<b>Mü<color=red>ß</color></b>e<icon=cat>",
                                "<b>Mü<color=red>ß</color></b>e<icon=cat>!"};
    for (std::size_t letters = 0; letters < std::size(beginnings); ++letters) {
        EXPECT_EQ(text.substr(0, FindLetter(text, letters)), beginnings[letters]);
    }
    EXPECT_EQ(FindLetter(text, 100), text.size());
}
