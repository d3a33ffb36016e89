/*
 * Checks the helpers that work on types by their listed members and names: enum names, values read
 * from text, deep copies and member paths. The records come from Samples.h, and ToJson serves as
 * the yardstick for whether a copy matches and the original is untouched.
 */
#include "Samples.h"

#include "engine/data/DeepCopy.h"
#include "engine/data/MemberPath.h"
#include "engine/data/TextForm.h"

#include <gmock/gmock.h>

namespace Engine {

using namespace Samples;

TEST(EnumNames, KnowsTheMembersOfAnEnum) {
    EXPECT_EQ(NameOf(Room::None), "None");
    EXPECT_EQ(NameOf(Room::Office), "Office");
    EXPECT_EQ(NameOf(static_cast<Room>(7)), "7");
    EXPECT_EQ(NameOf(Category::M2), "M2");
    EXPECT_EQ(NameOf(Category::Drive), "Drive");
    EXPECT_EQ(NameOf(Category::Drive | Category::CPU), "CPU, Drive");
    // 5 is CPU, which is 4, plus a bit 1 that has no name, so the number is given instead of a
    // partial name.
    EXPECT_EQ(NameOf(static_cast<Category>(5)), "5");
    EXPECT_EQ(ParseEnum<Category>("cpu, Drive"), Category::CPU | Category::Drive);
    EXPECT_EQ(ParseEnum<Category>("544"), Category::Drive);
    // The enum is stored in 16 bits, and 70000 is above 65535.
    EXPECT_EQ(ParseEnum<Category>("70000"), std::nullopt);
    EXPECT_EQ(ParseEnum<Room>(""), std::nullopt);
}

TEST(TextForm, SetsValuesAsLayoutsWriteThem) {
    const auto read = []<class T>(T value, std::string_view text) {
        SetFromText(&value, TypeOf<T>(), text);
        return value;
    };
    EXPECT_TRUE(read(false, "True"));
    EXPECT_EQ(read(0, "-12"), -12);
    EXPECT_EQ(read(0.0f, "0.1"), 0.1f);
    EXPECT_EQ(read(std::string("old"), " as it is "), " as it is ");
    EXPECT_EQ(read(Room::None, "attic"), Room::Attic);
    EXPECT_EQ(read(Color(), "#FF000080"), (Color{255, 0, 0, 128}));
    EXPECT_EQ(read(Vec2(), "10, -2.5"), (Vec2{10, -2.5f}));
    EXPECT_EQ(read(Vec2(), "3"), (Vec2{3, 3}));
    EXPECT_EQ(read(std::optional<int>(), "3"), 3);
    for (const char* text : {"", "1 2 3", "1 x"}) EXPECT_THROW(read(Vec2(), text), ArgumentException) << text;
    for (const char* text : {"", "1.5", "99999999999", " 1"}) EXPECT_THROW(read(0, text), ArgumentException) << text;
}

TEST(DeepCopy, SharesNothingWithTheOriginal) {
    Player player = MakePlayer();
    player.Session = 3;
    player.Born = DateTime::Utc(2000, 1, 2);
    const std::string before = ToJson(player);
    Player copy = DeepCopy(player);
    EXPECT_EQ(ToJson(copy), before);
    // Session is not among the listed members, so the copy has the default 0 rather than 3.
    EXPECT_EQ(copy.Session, 0);

    copy.Parts[0]->Id = "changed";
    dynamic_cast<CoinReward&>(*copy.Rewards[0]).Currency = "HARD";
    EXPECT_EQ(ToJson(player), before);
}

TEST(MemberPath, LeadsToValuesThatCanBeCompared) {
    const Player player = MakePlayer();
    const auto compare = [](const auto& object, std::string_view path, const AnyValue& wanted) {
        // Stays empty unless Read reaches a value and calls back, which tells a path that leads
        // nowhere from values that cannot be ordered.
        std::optional<std::partial_ordering> order;
        MemberPath(path).Read(object, [&](const AnyValue& value) { order = value <=> wanted; });
        return order;
    };
    const Part& part = *player.Parts[0];
    EXPECT_EQ(compare(part, "Slots.GPU", AnyValue(2)), std::partial_ordering::equivalent);
    EXPECT_EQ(compare(part, "Slots.GPU", AnyValue(std::int64_t(3))), std::partial_ordering::less);
    // The text is read as a number: 2 is greater than 1, while x is no number and gives no order.
    EXPECT_EQ(compare(part, "Slots.GPU", AnyValue(std::string("1"))), std::partial_ordering::greater);
    EXPECT_EQ(compare(part, "Slots.GPU", AnyValue(std::string("x"))), std::partial_ordering::unordered);
    EXPECT_EQ(compare(player, "Played", AnyValue(TimeSpan::FromSeconds(91))), std::partial_ordering::less);
    // The member of a subclass, seen from its base.
    EXPECT_EQ(compare(*player.Rewards[0], "Currency", AnyValue(std::string("SOFT"))), std::partial_ordering::equivalent);
    // No such member, a null Friend, an empty Born and an empty path: none of them calls back.
    for (const char* path : {"Slots.RAM", "Friend.Name", "Born", ""}) EXPECT_EQ(compare(player, path, AnyValue(1)), std::nullopt) << path;
}

}
