/*
 * Checks picking from lists, by weight and evenly, and the short form of large numbers.
 */
#include "foundation/helpers/ListExtensions.h"

#include <gtest/gtest.h>

using namespace Wirecat;

TEST(ListExtensions, WeighsWhatItPicks) {
    Random random(1);
    const std::vector<int> weights{0, 1, 0, 3, 0};
    std::map<int, int> picked;
    for (int i = 0; i < 4'000; ++i) {
        // The result must stay a reference into the list, because its address gives the index.
        const int& item = ListExtensions::GetRandomByWeight(
            weights, [](int weight) { return weight; }, random);
        ++picked[static_cast<int>(&item - weights.data())];
    }
    EXPECT_EQ(picked.size(), 2u);
    // Index 3 holds 3 of the total weight of 4, hence 3000 of 4000.
    EXPECT_NEAR(picked[3], 3'000, 150);
}

TEST(ListExtensions, PicksNothingFromAnEmptyList) {
    // An empty list yields the default value, here a null pointer.
    EXPECT_EQ(ListExtensions::URandom(std::vector<std::shared_ptr<int>>()), nullptr);
    EXPECT_EQ(ListExtensions::URandom(std::list{7}), 7);
}

TEST(ListExtensions, ShortensLargeNumbers) {
    // The decimals are chosen before rounding, so 9.999 becomes "10.00K" and 999.999 becomes
    // "1000K".
    const std::vector<std::pair<std::int64_t, std::string>> cases{
        {999, "999"},
        {-5'000, "-5000"},
        {1'000, "1.00K"},
        {9'999, "10.00K"},
        {12'345, "12.3K"},
        {999'999, "1000K"},
        {2'500'000, "2.50M"},
        {250'000'000, "250M"},
        {1'500'000'000, "1.50B"},
        {12'340'000'000, "12.3B"},
        {250'000'000'000, "250B"},
    };
    for (const auto& [number, text] : cases) EXPECT_EQ(ListExtensions::ToShort(number), text);
}
