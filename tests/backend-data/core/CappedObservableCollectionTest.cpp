/*
 * Checks a list with an upper limit on its items, and a variant whose limit is worked out from a
 * level. The tests follow the limit through adding, through the events for changed items, capacity
 * and level, and through JSON in both directions.
 */
#include "backend-data/core/UpgradableCappedCollection.h"
#include "engine/data/Json.h"

#include <gmock/gmock.h>

using namespace QUELVOAPI::Data;
using testing::ElementsAre;
using testing::Pair;

namespace {

using Changes = std::vector<std::pair<int, int>>;

}

TEST(CappedObservableCollection, TakesAllOrNothingUnlessForced) {
    CappedObservableCollection<int> list(5);
    int told = 0;
    list.CollectionChanged.Add([&] { ++told; });
    list.ForceAdd({1, 2, 3});
    // 3 + 3 is more than 5, so nothing is taken, not even the two that would fit. 3 + 2 fills the
    // list exactly.
    EXPECT_FALSE(list.TryAdd({4, 5, 6}));
    EXPECT_TRUE(list.TryAdd({4, 5}));
    EXPECT_FALSE(list.TryAdd(6));
    EXPECT_FALSE(list.CanAddCount(1));
    EXPECT_TRUE(list.CanAddCount(0));
    // ForceAdd and the successful TryAdd told once each, however many items they brought; refused
    // calls tell nothing.
    EXPECT_EQ(told, 2);
    list.ForceAdd(6);
    EXPECT_THAT(list, ElementsAre(1, 2, 3, 4, 5, 6));
}

TEST(CappedObservableCollection, ALowerCapacityKeepsTheItems) {
    CappedObservableCollection<int> list;
    Changes changes;
    list.CapacityChanged.Add([&](int old, int now) { changes.emplace_back(old, now); });
    list.ForceAdd({1, 2, 3});
    // Without a limit of its own the list has that of int. With three items in it, a plain sum of
    // 3 and the maximum would overflow, so the second check must get by without it.
    EXPECT_TRUE(list.CanAddCount(std::numeric_limits<int>::max() - 3));
    EXPECT_FALSE(list.CanAddCount(std::numeric_limits<int>::max()));
    list.SetCapacity(2);
    list.SetCapacity(2);
    // Setting 2 again changes nothing and is not told.
    EXPECT_THAT(changes, ElementsAre(Pair(std::numeric_limits<int>::max(), 2)));
    EXPECT_EQ(list.Count(), 3);
}

TEST(UpgradableCappedCollection, GrowsWithItsLevel) {
    const auto capacityOf = [](int level) { return 20 + 10 * level; };
    UpgradableCappedCollection<int> list;
    // Level 1 gives 20 + 10 = 30. Nobody listens yet, so this step is missing from the changes
    // below.
    list.SetLevel(1, capacityOf);
    Changes capacities, levels;
    list.CapacityChanged.Add([&](int old, int now) { capacities.emplace_back(old, now); });
    list.LevelChanged.Add([&](int old, int now) { levels.emplace_back(old, now); });
    list.IncreaseLevel(capacityOf);
    list.SetLevel(2, capacityOf);
    // Level 2 gives 40. Setting it again tells of the level once more, as 2 to 2, but not of the
    // capacity.
    EXPECT_THAT(capacities, ElementsAre(Pair(30, 40)));
    EXPECT_THAT(levels, ElementsAre(Pair(1, 2), Pair(2, 2)));
}

TEST(CappedObservableCollection, SavesNoCapacityUntilItWasAskedFor) {
    CappedObservableCollection<int> list;
    EXPECT_EQ(Engine::ToJson(list), R"({"items":[],"capacity":null})");
    // TryAdd needs the capacity, and from then on the number is written in place of null.
    list.TryAdd(7);
    const std::string saved = Engine::ToJson(list);
    EXPECT_EQ(saved, R"({"items":[7],"capacity":2147483647})");
    CappedObservableCollection<int> read(5);
    // The null also replaces the 5 from the constructor, so it means no limit rather than no
    // change.
    EXPECT_TRUE(Engine::FromJson(R"({"items":[1,2],"capacity":null})", read));
    EXPECT_THAT(read, ElementsAre(1, 2));
    EXPECT_EQ(read.Capacity(), std::numeric_limits<int>::max());
}

TEST(UpgradableCappedCollection, ReadsItsOwnFormAndThatOfOldProfiles) {
    // The second text has no level and no inner object. Both are written back in the nested form.
    for (const char* text : {R"({"items":{"items":[7],"capacity":40},"level":2})", R"({"items":[7],"capacity":40})"}) {
        UpgradableCappedCollection<int> list;
        EXPECT_TRUE(Engine::FromJson(text, list));
        EXPECT_THAT(list, ElementsAre(7));
        EXPECT_EQ(list.Capacity(), 40);
        EXPECT_EQ(Engine::ToJson(list), R"({"items":{"items":[7],"capacity":40},"level":)" + std::to_string(list.Level()) + "}");
    }
}
