/*
 * Checks that a seeded generator repeats its sequence and keeps to its bounds, and that an id
 * survives the way through both of its text forms. The seeded tests draw fixed sequences, so their
 * tolerances give the same verdict on each run, while SecureInt and Guid::New take no seed and are
 * judged by range, shape and inequality.
 */
#include "engine/values/Random.h"
#include "engine/values/Guid.h"

#include <gmock/gmock.h>

using namespace Engine;

TEST(Random, RepeatsItselfWithTheSameSeedOnEveryMachine) {
    Random random(42);
    EXPECT_EQ(random.Next(), 0x15780B2E0C2EC716u);
    std::vector<int> numbers;
    for (int count = 0; count < 5; ++count) numbers.push_back(random.Int(-10, 10));
    std::vector<int> cards{1, 2, 3, 4, 5, 6, 7};
    random.Shuffle(cards);

    Random again(42);
    // The first object has spent one draw on Next, so this one must spend one too before the
    // numbers line up.
    again.Next();
    for (const int number : numbers) EXPECT_EQ(again.Int(-10, 10), number);
    std::vector<int> sameCards{1, 2, 3, 4, 5, 6, 7};
    again.Shuffle(sameCards);
    EXPECT_EQ(sameCards, cards);
    EXPECT_THAT(cards, testing::UnorderedElementsAre(1, 2, 3, 4, 5, 6, 7));
}

TEST(Random, KeepsToItsBoundsAndReachesThem) {
    Random random(0);
    std::array<int, 4> hits{};
    // The upper bound is left out: -2 to 1 makes four values, which adding 2 maps to slots 0 to 3.
    for (int count = 0; count < 4000; ++count) ++hits[random.Int(-2, 2) + 2];
    for (const int hit : hits) EXPECT_NEAR(hit, 1000, 150);
    EXPECT_EQ(random.Int(5, 5), 5);
    EXPECT_EQ(random.Int(std::numeric_limits<int>::max() - 1, std::numeric_limits<int>::max()), std::numeric_limits<int>::max() - 1);

    double sum = 0;
    for (int count = 0; count < 10000; ++count) {
        const float value = random.Float(2, 4);
        ASSERT_TRUE(value >= 2 && value <= 4);
        sum += value;
    }
    EXPECT_NEAR(sum / 10000, 3, 0.05);
    for (int count = 0; count < 100; ++count) {
        const int secure = Random::SecureInt(1, 4);
        ASSERT_TRUE(secure >= 1 && secure < 4);
    }
}

TEST(Guid, HasTwoFormsAndReadsBoth) {
    const Guid id = Guid::New();
    EXPECT_NE(id, Guid::New());
    EXPECT_THAT(id.Digits(), testing::MatchesRegex("[0-9a-f]{32}"));
    EXPECT_THAT(id.Dashed(), testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
    EXPECT_EQ(Guid::Parse(id.Digits()), id);
    EXPECT_EQ(Guid::Parse(id.Dashed()), id);
    EXPECT_EQ(Guid::Parse("00112233-4455-6677-8899-AABBCCDDEEFF")->Digits(), "00112233445566778899aabbccddeeff");
    // The third has 36 characters but its first dash one place late; the fourth has 32, one of
    // them a space.
    for (const char* wrong : {"", "0011", "001122334-455-6677-8899-AABBCCDDEEFF", "0011223344556677 899aabbccddeeff"})
        EXPECT_FALSE(Guid::Parse(wrong)) << wrong;
}
