/*
 * Checks how two values are compared under an operator chosen at run time, and how a range with
 * both ends included behaves as a test and as a key. Evaluate throws when it can't answer, while
 * TryEvaluate returns no answer and gives the reason as text.
 */
#include "foundation/helpers/ComparisonOperatorSelector.h"
#include "foundation/helpers/Range.h"

#include "engine/collections/OrderedMap.h"
#include "engine/data/Json.h"
#include "engine/values/DateTime.h"

#include <gtest/gtest.h>

using namespace Wirecat;
using Comparisons::ComparisonOperator;
using Comparisons::ComparisonOperatorSelector;
using Core::Helpers::IntRange;

namespace {

// It defines no comparison, so it stands for a value that can't be put in order.
struct Shelf {
    static void Members(auto&) {}
};

}

TEST(ComparisonOperatorSelector, ComparesThePlayersValueWithTheConditions) {
    struct Case {
        ComparisonOperator Op;
        std::array<bool, 3> WhenLessEqualGreater;
    };
    const std::vector<Case> cases{
        {ComparisonOperator::Less, {true, false, false}},    {ComparisonOperator::LessOrEqual, {true, true, false}},
        {ComparisonOperator::Greater, {false, false, true}}, {ComparisonOperator::GreaterOrEqual, {false, true, true}},
        {ComparisonOperator::Equal, {false, true, false}},   {ComparisonOperator::NotEqual, {true, false, true}},
    };
    for (const auto& [op, expected] : cases) {
        // The left value runs through 0, 1 and 2 against a fixed 1, so the index picks the answer
        // for less, equal and greater.
        for (int i = 0; i < 3; ++i) {
            EXPECT_EQ(ComparisonOperatorSelector{op}.Evaluate(i, 1), expected[i]);
            EXPECT_EQ(ComparisonOperatorSelector{op}.Evaluate(DateTime(i), DateTime(1)), expected[i]);
        }
    }
    // The operator is written as its number, so moving an enumerator would change the meaning of
    // stored conditions.
    EXPECT_EQ(ToJson(ComparisonOperatorSelector{ComparisonOperator::GreaterOrEqual}), R"({"Op":3})");
    EXPECT_THROW(ComparisonOperatorSelector{static_cast<ComparisonOperator>(9)}.Evaluate(1, 1), ArgumentException);
}

TEST(ComparisonOperatorSelector, SaysWhyItCannotCompare) {
    const auto ask = [](ComparisonOperator op, std::optional<AnyValue> left, std::optional<AnyValue> right) {
        std::string error;
        const std::optional<bool> answer = ComparisonOperatorSelector{op}.TryEvaluate(left, right, error);
        // An empty answer means the comparison wasn't possible, and the error text takes its
        // place.
        return answer ? *answer ? "yes" : "no" : error;
    };
    const AnyValue three(3), name(std::string("Soot")), shelf{Shelf()};
    // An int is compared with a float without losing the fraction; cut to 3, the right side would
    // give "no".
    EXPECT_EQ(ask(ComparisonOperator::Less, three, AnyValue(3.5f)), "yes");
    EXPECT_EQ(ask(ComparisonOperator::GreaterOrEqual, name, AnyValue(std::string("Tom"))), "no");
    // Two missing values count as equal, and a missing one differs from 3. Only the ordering
    // operators need both.
    EXPECT_EQ(ask(ComparisonOperator::NotEqual, std::nullopt, std::nullopt), "no");
    EXPECT_EQ(ask(ComparisonOperator::NotEqual, three, std::nullopt), "yes");
    EXPECT_EQ(ask(ComparisonOperator::Less, three, std::nullopt), "Ordering comparison requires non-null values.");
    EXPECT_EQ(ask(ComparisonOperator::Less, shelf, shelf),
              "Type 'Shelf' does not implement IComparable or a compatible IComparable<T> for 'Shelf'.");
    EXPECT_EQ(ask(static_cast<ComparisonOperator>(9), three, three),
              "IComparable.CompareTo failed: ArgumentException: There is no comparison 9");
}

TEST(Range, IncludesBothEndsAndServesAsAKey) {
    const IntRange range(2, 4);
    EXPECT_TRUE(range.IsInRange(2) && range.IsInRange(4));
    EXPECT_FALSE(range.IsInRange(1) || range.IsInRange(5));
    // The ends may not be reversed, but they may be equal, as in the range from 5 to 5 below.
    EXPECT_THROW(IntRange(6, 5), ArgumentException);
    // Sharing the single number 4 is enough, and so is enclosing the whole range.
    EXPECT_TRUE(range.Overlaps({4, 8}) && range.Overlaps({1, 9}));
    EXPECT_FALSE(range.Overlaps({5, 8}) || range.Overlaps({0, 1}));
    EXPECT_EQ(ToJson(range), R"({"From":2,"To":4})");
    // From is compared first: 1 comes before 2, although 9 is greater than 3.
    EXPECT_LT(IntRange(1, 9), IntRange(2, 3));
    const OrderedMap<IntRange, int> map{{range, 1}, {IntRange(5, 5), 2}};
    EXPECT_EQ(*map.Find(IntRange(5, 5)), 2);
}
