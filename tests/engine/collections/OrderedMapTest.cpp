/*
 * Checks that a removed entry leaves a free place which a later new entry takes, so the order is
 * that of insertion only until something is removed. The tests remove, add and then compare the
 * whole walk, for the map, its copies and the set.
 */
#include "engine/collections/OrderedMap.h"
#include "engine/collections/OrderedSet.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::Pair;

TEST(OrderedMap, GivesTheNextEntryThePlaceLastFreed) {
    OrderedMap<std::string, int> map{{"a", 1}, {"b", 2}, {"c", 3}, {"d", 4}};
    EXPECT_TRUE(map.Remove("b"));
    EXPECT_TRUE(map.Remove("d"));
    EXPECT_FALSE(map.Remove("d"));
    EXPECT_THAT(map, ElementsAre(Pair("a", 1), Pair("c", 3)));

    // The place of d was freed last, so e takes it and f takes that of b. No free place is left
    // for g, which goes to the end.
    map["e"] = 5;
    map["f"] = 6;
    map["g"] = 7;
    EXPECT_THAT(map, ElementsAre(Pair("a", 1), Pair("f", 6), Pair("c", 3), Pair("e", 5), Pair("g", 7)));
}

TEST(OrderedMap, CopiesAreApartAndGoOnAlike) {
    OrderedMap<std::string, int> map{{"a", 1}, {"b", 2}, {"c", 3}};
    map.Remove("a");
    OrderedMap<std::string, int> copy = map;
    map.Clear();
    copy["d"] = 4;
    EXPECT_THAT(copy, ElementsAre(Pair("d", 4), Pair("b", 2), Pair("c", 3)));
    EXPECT_TRUE(map.IsEmpty());

    const OrderedMap<std::string, int> moved = std::move(copy);
    EXPECT_EQ(moved.Count(), 3);
    EXPECT_EQ(*moved.Find(std::string_view("c")), 3);
    EXPECT_EQ(moved.Find("a"), nullptr);
}

TEST(OrderedMap, KeepsValuesInPlaceWhileItGrowsAndIsWalked) {
    OrderedMap<int, std::string> map;
    std::string& first = map[0];
    for (int key = 1; key < 1000; ++key) map[key] = std::to_string(key);
    first = "zero";
    EXPECT_EQ(*map.Find(0), "zero");
    EXPECT_FALSE(map.Add(0, "another"));

    int seen = 0;
    for (auto& [key, value] : map) {
        ++seen;
        // Key 0 removes 999, key 1 removes 998, and so on to 499, which removes 500. The walk thus
        // meets 500 keys, and 499 remain because key 10 removes itself as well.
        map.Remove(999 - key);
        if (key == 10) map.Remove(key);
    }
    EXPECT_EQ(seen, 500);
    EXPECT_EQ(map.Count(), 499);
}

TEST(OrderedSet, KeepsTheOrderOfItsElements) {
    OrderedSet<std::string> set{"b", "a", "b", "c"};
    EXPECT_THAT(set, ElementsAre("b", "a", "c"));
    set.Remove("b");
    EXPECT_TRUE(set.Add("d"));
    EXPECT_FALSE(set.Add("c"));
    EXPECT_THAT(set, ElementsAre("d", "a", "c"));
    EXPECT_TRUE(set.Contains(std::string_view("a")));
}
