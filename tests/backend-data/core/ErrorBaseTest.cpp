/*
 * Checks the printed form of errors, how an error reaches a sink for plain keys, and the helpers
 * that build snake case keys and recognise Base64.
 */
#include "backend-data/core/IErrorNotify.h"
#include "backend-data/core/StringExtensions.h"
#include "engine/values/Exception.h"

#include <gtest/gtest.h>

using namespace QUELVOAPI::Data;

TEST(ErrorBase, PrintsItsValuesAndIsNeverChanged) {
    const ErrorBase error("not_found");
    EXPECT_EQ(error.ToString(), "[not_found] ");
    // AddArg and SetDevMessage hand back a changed copy, so the same error can be used for each
    // line. An empty message leaves its space behind, hence the two before the bar.
    EXPECT_EQ(error.AddArg(3).AddArg("x").ToString(), "[not_found]  | Args: 3, x");
    EXPECT_EQ(error.AddArg(3).SetDevMessage("Gone").ToString(), "[not_found] Gone | Args: 3");
    EXPECT_TRUE(error.Args().empty());
}

TEST(ErrorBase, GivesItsKeyToASinkThatOnlyTakesKeys) {
    struct Sink : IErrorNotify {
        using IErrorNotify::Notify;
        // This override alone would hide the overload that takes an ErrorBase; the using line
        // keeps it callable.
        void Notify(const std::string& reason) override { Last = reason; }
        std::string Last;
    } sink;
    sink.Notify(ErrorBase("not_enough_money", "No money"));
    EXPECT_EQ(sink.Last, "not_enough_money");
}

TEST(StringExtensions, BuildsKeysFromNames) {
    using namespace StringExtensions;
    // A capital after a small letter or a digit starts a word, one after another capital does not.
    for (const auto& [word, key] : std::map<std::string, std::string>{
             {"OpenRoom", "open_room"}, {"_maxValue2X", "max_value2_x"}, {"HTMLPage", "htmlpage"}, {"_", ""}})
        EXPECT_EQ(WordToSnakeCase(word), key);
    EXPECT_THROW(WordToSnakeCase(""), Engine::ArgumentException);
    // Only the first letter of a word is made small here, and each space gives an underscore of
    // its own.
    for (const auto& [phrase, key] :
         std::map<std::string, std::string>{{"Open Room_Two", "open_room_two"}, {"Big CPU", "big_cPU"}, {"A  b", "a__b"}, {"", ""}})
        EXPECT_EQ(PhraseToLowerSnakeCase(phrase), key);
}

TEST(StringExtensions, KnowsBase64) {
    // The length must be a multiple of four, with = only at the end and at most twice.
    for (const auto& [text, isBase64] :
         std::map<std::string, bool>{{"QQ==", true}, {"Q+/=", true}, {"Q===", false}, {"QQ=A", false}, {"abc", false}, {"", false}})
        EXPECT_EQ(StringExtensions::IsBase64String(text), isBase64) << text;
}
