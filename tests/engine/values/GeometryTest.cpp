/*
 * Reads colors of six or eight hex digits, with or without "#", and takes six as opaque. Writing
 * always puts the "#" in front.
 */
#include "engine/values/Geometry.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Color, ReadsTheFormsThatRichTextAndLayoutsUse) {
    EXPECT_EQ(Color::Parse("#C5E949"), (Color{0xC5, 0xE9, 0x49, 0xFF}));
    EXPECT_EQ(Color::Parse("0B1B2280"), (Color{0x0B, 0x1B, 0x22, 0x80}));
    for (const char* wrong : {"", "#12345", "#GG0000", "#112233445", "red"}) EXPECT_FALSE(Color::Parse(wrong)) << wrong;
    EXPECT_EQ((Color{0x0B, 0x1B, 0x22, 0x80}).ToText(), "#0B1B2280");
}
