/*
 * Checks the number type that wallets are made of: its encoded form in a save, its events, and its
 * arithmetic, comparisons and conversions. The tests of events gather pairs of old and new values
 * and so fix which calls tell of a change and which stay silent.
 */
#include "Core/Wallet/SValue.h"

#include <gmock/gmock.h>

using namespace Wirecat::Core::UserSystem;
using testing::ElementsAre;
using testing::Pair;

namespace {

constexpr float NaN = std::numeric_limits<float>::quiet_NaN();

}

TEST(SValue, IsSavedInItsEncodedFormAlone) {
    // A value that was never set is saved as an empty text, not as an encoded 0.
    EXPECT_EQ(Engine::ToJson(SValue<float>()), R"({"_encodedValue":""})");
    // Stands for 30.0.
    EXPECT_EQ(Engine::ToJson(SValue<float>(30)), R"({"_encodedValue":"MzAuMA=="})");
    SValue<float> value(7);
    // Reading a save must not count as a change, so any call fails the test.
    value.OnValueChanged.Add([] { ADD_FAILURE(); });
    ASSERT_TRUE(Engine::FromJson(R"({"_encodedValue":"MzAuMA=="})", value));
    EXPECT_EQ(value.Value(), 30);
}

TEST(SValue, ReadsBackWhatItWasGiven) {
    // NaN passes too, because SValue counts it as equal to itself, unlike a plain float.
    for (const float number : {0.0f, -2.5f, 0.1f, 16777216.0f, 1e-30f, 3.4e38f, std::numeric_limits<float>::infinity(), NaN})
        EXPECT_EQ(SValue<float>(number), number);
}

TEST(SValue, TellsOfEachChangeOnce) {
    SValue<float> value;
    std::vector<std::pair<float, float>> changes;
    value.OnValueChanged.Add([&](float old, float now) { changes.emplace_back(old, now); });
    // The first 0 is told although the value already reads as 0, since nothing had been set
    // before; the second is silent.
    for (const float number : {0.0f, 0.0f, 30.0f, 30.0f, 31.0f}) value.SetValue(number);
    EXPECT_THAT(changes, ElementsAre(Pair(0, 0), Pair(0, 30), Pair(30, 31)));
}

TEST(SValue, CountsLikeANumber) {
    SValue<float> value(7);
    std::vector<std::pair<float, float>> changes;
    value.OnValueChanged.Add([&](float old, float now) { changes.emplace_back(old, now); });
    (value += 5) -= 2.5;
    // Clear tells of 0 and 0, not of the 9.5 that was there.
    value.Clear();
    EXPECT_EQ(value, 0);
    EXPECT_THAT(changes, ElementsAre(Pair(7, 12), Pair(12, 9.5), Pair(0, 0)));

    SValue<int> whole(2);
    // 3.5 is rounded to the even 4.
    whole += 1.5;
    EXPECT_EQ(whole, 4);
    EXPECT_THROW(whole += 1e10, Engine::OverflowException);
}

TEST(SValue, IsntReadFromADamagedSave) {
    for (const char* encoded : {"no base64", "e30=", "dGVu"}) {
        SValue<float> value(5);
        const std::string json = R"({"_encodedValue":")" + std::string(encoded) + R"("})";
        EXPECT_THROW(Engine::FromJson(json, value, Engine::ThrowJsonError), Engine::JsonException) << encoded;
        // A failed read leaves the old value in place.
        EXPECT_EQ(value, 5) << encoded;
    }
}

TEST(SValue, ComparesLikeANumber) {
    const SValue<float> five(5);
    EXPECT_TRUE(five == 5 && five != 6 && five > 4.5 && five <= std::int64_t{5} && five < SValue<float>(6));
    const SValue<float> none(NaN);
    // NaN sorts below every number, even -1e300.
    EXPECT_TRUE(none == SValue<float>(NaN) && none < five && none < -1e300 && five > NaN);
}

TEST(SValue, BecomesAWholeNumberOrSaysThatItCant) {
    // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
    const std::pair<float, int> cases[] = {{2.5f, 2}, {3.5f, 4}, {-2.5f, -2}, {7.4f, 7}};
    for (const auto& [number, whole] : cases) EXPECT_EQ(static_cast<int>(SValue<float>(number)), whole);
    // The float nearest to 1e12 is 999999995904, and the conversion keeps it exactly.
    EXPECT_EQ(static_cast<std::int64_t>(SValue<float>(1e12f)), 999999995904);
    // 2147483648 is one more than an int can hold.
    for (const float number : {NaN, 2147483648.0f}) EXPECT_THROW((void)static_cast<int>(SValue<float>(number)), Engine::OverflowException);
}
