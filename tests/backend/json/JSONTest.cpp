/*
 * Checks which JSON values JSON::Redact masks, and the text that chained Add calls on JSON::Object
 * give.
 */
#include "backend/json/JSON.h"

#include <gtest/gtest.h>

using namespace QUELVOAPI;

TEST(JSON, HidesSecretsOfWhateverItLogs) {
    // Names match in either case and inside longer ones such as refreshToken. A name counts only
    // once a colon follows it, and a value cut off before its closing quote is masked too.
    for (const auto& [text, shown] : std::map<std::string, std::string>{
             {R"({"ID":"A","token" : "x\"y","n":1})", R"({"ID":"A","token" : ***,"n":1})"},
             {R"([{"refreshToken":"abc"},{"PASSWORD":12}])", R"([{"refreshToken":***},{"PASSWORD":***}])"},
             {R"({"deviceID":"cut off)", R"({"deviceID":***)"},
             {R"("token")", R"("token")"},
             {R"({"token")", R"({"token")"},
             {R"({"token":)", R"({"token":***)"},
         })
        EXPECT_EQ(JSON::Redact(text), shown);
}

TEST(JSON, WritesObjectsThatNoTypeStandsFor) {
    const std::string text =
        JSON::Object().Add("a\"b", 1).Add("in", JSON::Object().Add("c", std::string("d"))).Add("none", JSON::Object()).Text();
    EXPECT_EQ(text, R"({"a\"b":1,"in":{"c":"d"},"none":{}})");
}
