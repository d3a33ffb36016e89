/*
 * Checks conversion between two enums, by name or by number, and a dictionary kept as a list that
 * may hold a key twice.
 */
#include "foundation/helpers/CustomDictionary.h"
#include "foundation/helpers/EnumBridge.h"

#include "engine/data/Json.h"

#include <gtest/gtest.h>

using namespace Wirecat;
using namespace Wirecat::Core::Helpers;

namespace {

enum class Ours { Once, Always, Rent, Lost = 9 };
// The numbers differ from those in Ours on purpose of the test, and two names differ only in case,
// so a match by name must be exact.
enum class Theirs { Rent, Once, always, Always };
using Bridge = EnumBridge<Ours, Theirs>;
using BridgeByValue = EnumBridgeByValue<Ours, Theirs>;

template <class Bridge> Ours ToOurs(Bridge bridge) { return bridge; }
template <class Bridge> Theirs ToTheirs(Bridge bridge) { return bridge; }

}

TEST(EnumBridge, LeadsToTheSameNameOrNumber) {
    EXPECT_EQ(ToTheirs(Bridge(Ours::Rent)), Theirs::Rent);
    EXPECT_EQ(ToTheirs(Bridge(Ours::Always)), Theirs::Always);
    EXPECT_EQ(ToOurs(Bridge(Theirs::Once)), Ours::Once);
    // Ours has no name for 3, so the bare number is carried over, while the named Lost without a
    // partner throws.
    EXPECT_EQ(ToTheirs(Bridge(static_cast<Ours>(3))), static_cast<Theirs>(3));
    EXPECT_THROW(ToTheirs(Bridge(Ours::Lost)), ArgumentException);
    EXPECT_THROW(ToOurs(Bridge(Theirs::always)), ArgumentException);

    // Rent is 2 in Ours, and 2 in Theirs is always.
    EXPECT_EQ(ToTheirs(BridgeByValue(Ours::Rent)), Theirs::always);
    EXPECT_EQ(ToOurs(BridgeByValue(Theirs::Rent)), Ours::Once);
    EXPECT_THROW(ToTheirs(BridgeByValue(Ours::Lost)), ArgumentException);
    EXPECT_THROW(ToOurs(BridgeByValue(Theirs::Always)), ArgumentException);
}

TEST(CustomDictionary, IsAListInWhichTheFirstOfEqualKeysCounts) {
    CustomDictionary<std::string, int> table;
    FromJson(R"({"dictionary":[{"key":"attic","value":1},{"key":"cellar","value":2}]})", table);
    // The map is taken while the keys are still unique, and it keeps attic at 1 through the later
    // changes.
    const OrderedMap<std::string, int> map = table.ReturnOrdenaryDictionary();
    table.Add("attic", 3);
    // Set changes the first attic and leaves the added one at 3; for the unknown tower it adds
    // nothing.
    table.Set("attic", 4);
    table.Set("tower", 5);
    EXPECT_EQ(table.Count(), 3);
    EXPECT_EQ(table["attic"], 4);
    EXPECT_EQ(table["tower"], 0);
    EXPECT_EQ(*map.Find("attic"), 1);
    EXPECT_THROW(table.ReturnOrdenaryDictionary(), ArgumentException);
    EXPECT_EQ(ToJson(table), R"({"dictionary":[{"key":"attic","value":4},{"key":"cellar","value":2},{"key":"attic","value":3}]})");
}
