/*
 * Two tables pin down what Redact masks and what it must leave as it is. A mask swallows the whole
 * value, with its quotes and the spaces before it, but keeps the key and whatever follows.
 */
#include "foundation/telemetry/Redaction.h"

#include <gtest/gtest.h>

using Wirecat::Redact;

TEST(Redaction, HidesWhatNobodyElseMayKnow) {
    // A run of 64 characters is masked without any key beside it; the 32 in the item's name
    // further down are not.
    const std::string token(64, 'a');
    const std::pair<std::string, std::string> cases[] = {
        {"Can't reach anna.b+games@example.com, trying again", "Can't reach ***, trying again"},
        {"Für jürgen@müller.de", "Für ***"},
        {"GET /find?mail=anna%40example.com&page=2", "GET /find?mail=***&page=2"},
        {"email -> anna\nlevel -> 3", "email ->***\nlevel -> 3"},
        {"login : Anna Maria", "login :***"},
        {R"({"Password":"a\"b c","level":3})", R"({"Password":***,"level":3})"},
        {R"({\"refresh_token\": \"abc\", \"level\":3})", R"({\"refresh_token\":***, \"level\":3})"},
        {R"(cut off: "accessToken":"ab)", R"(cut off: "accessToken":***)"},
        {"password=correct horse", "password=***"},
        {"Authorization: Bearer ab.cd", "Authorization:***"},
        {"Refused " + token + " twice", "Refused *** twice"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(Redact(text), expected);
}

TEST(Redaction, LeavesEverythingElseAlone) {
    // Near misses: a number under "ArcadeToken", a word like "login_finished", an "@" without an
    // address.
    for (const std::string text : {
             "item AB-12-0123456789abcdef0123456789abcdef, 30 % off @ noon",
             R"({"SOFT":5,"ArcadeToken":7,"STAR":9})",
             "Token::GetToken backend/security/Token.cpp:21",
             "login_finished\nsource -> main",
             "The password is wrong",
             "",
         })
        EXPECT_EQ(Redact(text), text);
}
