/*
 * Checks how Url::Parse() takes an address apart and which addresses it refuses, and how
 * Url::Encode() writes text for use in a path.
 */
#include "engine/http/Url.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Url, SplitsAddressesAndSeesThroughDisguisedHosts) {
    struct Case {
        std::string Text, Scheme, Host;
        int Port;
        std::string Path, Query;
    };
    // Scheme and host become lower case, a missing port follows from the scheme, and a missing
    // path becomes "/". What stands before "@" is no host, the query stays encoded, and the part
    // after "#" is dropped.
    for (const Case& wanted : {Case{"http://127.0.0.1:8080/api/v1?a=b%20c#part", "http", "127.0.0.1", 8080, "/api/v1", "a=b%20c"},
                               {"HTTPS://Example.com", "https", "example.com", 443, "/", ""},
                               {"http://backend@elsewhere.org/", "http", "elsewhere.org", 80, "/", ""},
                               {"file:///home/player/a.png", "file", "", 0, "/home/player/a.png", ""}}) {
        const auto url = Url::Parse(wanted.Text);
        ASSERT_TRUE(url) << wanted.Text;
        EXPECT_EQ(url->Scheme, wanted.Scheme) << wanted.Text;
        EXPECT_EQ(url->Host, wanted.Host) << wanted.Text;
        EXPECT_EQ(url->Port, wanted.Port) << wanted.Text;
        EXPECT_EQ(url->Path, wanted.Path) << wanted.Text;
        EXPECT_EQ(url->Query, wanted.Query) << wanted.Text;
    }
    for (const char* wrong : {"", "/api/v1", "http://", "http://host:port/"}) EXPECT_FALSE(Url::Parse(wrong)) << wrong;
}

// The letter é is two bytes in UTF-8, C3 and A9, and each is encoded by itself.
TEST(Url, EncodesWhateverCouldBreakOutOfASegment) { EXPECT_EQ(Url::Encode("a-b_c.~/?&é %"), "a-b_c.~%2F%3F%26%C3%A9%20%25"); }
