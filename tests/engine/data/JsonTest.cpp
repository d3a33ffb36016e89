/*
 * Checks how records become JSON text and come back, mainly with Player from Samples.h. ToJson and
 * FromJson go by the members a type lists and hand problems to a callback: ThrowJsonError turns
 * them into exceptions, while ErrorsOf collects path and message so that reading can go on.
 * Reading fills an existing object, so the tests look both at what changed and at what was kept.
 * The last test uses JsonValue, which holds data of no fixed type.
 */
#include "Samples.h"

#include "engine/data/JsonValue.h"

#include <gmock/gmock.h>

namespace Engine {

using namespace Samples;
using testing::ElementsAre;

namespace {

// What is reported while a text is read into a value.
template <class T> std::vector<std::string> ErrorsOf(std::string_view text, T& value) {
    std::vector<std::string> errors;
    FromJson(text, value, [&](const JsonException& error) { errors.push_back(error.Path + ": " + error.Message()); });
    return errors;
}

}

TEST(Json, WritesARecordInTheOrderOfItsMembersAndReadsItBack) {
    const Player player = MakePlayer();
    const std::string text = ToJson(player, JsonLayout::Compact, ThrowJsonError);
    // Enums are written as numbers when they are values and as names when they are keys: kind is 4
    // + 8 = 12, while rooms has Office. An empty Born is left out, but an empty friend is written
    // as null.
    EXPECT_EQ(text, R"({"level":7,"partCount":2,"name":"Ann","parts":[{"id":"","clock":3.5,"kind":12,"slots":{"gpu":2}},null],)"
                    R"("rooms":{"Office":[1,2]},"wallet":{"SOFT":30.0},)"
                    R"("rewards":[{"$t":"Game.CoinReward","currency":"SOFT","amount":1.0},{"$t":"Game.PartReward","amount":1.0}],)"
                    R"("played":"00:01:30","code":[1,2,3],"energy":{"value":50,"log":[]},"picture":"AP8=","friend":null})");
    Player copy;
    EXPECT_TRUE(FromJson(text, copy, ThrowJsonError));
    EXPECT_EQ(ToJson(copy), text);
    EXPECT_EQ(copy.Rewards.at(0)->Describe(), "coins");

    const Member& name = *TypeOf<Player>().FindMember("Name");
    EXPECT_EQ(MemberJson(&player, name), R"("Ann")");
}

TEST(Json, IndentsATextForPeople) {
    EXPECT_EQ(ToJson(std::map<std::string, std::vector<int>>{{"a", {1, 2}}, {"b", {}}}, JsonLayout::Indented),
              "{\n  \"a\": [\n    1,\n    2\n  ],\n  \"b\": []\n}");
}

TEST(Json, FillsAnObjectInPlace) {
    Player player = MakePlayer();
    const std::shared_ptr<Part> part = player.Parts[0];
    player.Friend = std::make_shared<Player>();
    player.Friend->Name = "Bob";
    player.Friend->Session = 5;
    // Names are matched without regard to case, a quoted number is taken as a number and an
    // unknown member is passed over. The wallet is merged, rooms are replaced, and parts and name
    // stay because the text does not mention them.
    EXPECT_THAT(
        ErrorsOf(R"({"LEVEL":"8","unknown":[{}],"wallet":{"HARD":2},"rooms":{"attic":[3]},"friend":{"level":3},"energy":12,"code":[9]})",
                 player),
        ElementsAre());
    EXPECT_EQ(player.Level(), 8);
    EXPECT_EQ(player.Name, "Ann");
    EXPECT_EQ(player.Parts[0], part);
    EXPECT_EQ(player.Wallet, (std::map<std::string, double>{{"SOFT", 30}, {"HARD", 2}}));
    EXPECT_FALSE(player.Rooms.Contains(Room::Office));
    EXPECT_TRUE(player.Rooms.Contains(Room::Attic));
    // The friend that is already there is filled, not replaced: Bob and the unlisted Session 5
    // survive.
    EXPECT_EQ(player.Friend->Level(), 3);
    EXPECT_EQ(player.Friend->Name, "Bob");
    EXPECT_EQ(player.Friend->Session, 5);
    EXPECT_EQ(player.Energy.Value, 12);
    EXPECT_EQ(player.Code[0], 9);
}

TEST(Json, PassesOverWhatItCantReadAndSaysWhere) {
    RegisterTypes();
    const struct {
        std::string_view Text;
        std::string_view Error;
    } cases[] = {
        {R"({"level":"x"})", "level: \"x\" is no int."},
        {R"({"level":0})", "level: No such level."},
        {R"({"level":99999999999})", "level: \"99999999999\" is no int."},
        {R"({"level":null})", "level: Expected a single value, found null."},
        {R"({"name":[]})", "name: Expected a single value, found a list."},
        {R"({"parts":{}})", "parts: Expected a list, found an object."},
        {R"({"parts":[{},{"slots":{"gpu":[]}}]})", "parts[1].slots.gpu: Expected a single value, found a list."},
        {R"({"parts":[{"kind":-1}]})", "parts[0].kind: \"-1\" is no Category."},
        {R"({"rooms":{"Cellar":[]}})", "rooms.Cellar: \"Cellar\" is no Room."},
        {R"({"code":[1,2,300]})", "code[2]: \"300\" is no unsigned char."},
        {R"({"code":[1,2,3,4]})", "code[3]: There is only room for 3."},
        {R"({"born":"yesterday"})", "born: \"yesterday\" is no DateTime."},
        {R"({"rewards":[{"amount":2}]})", "rewards[0]: Missing $t field."},
        {R"({"rewards":[{"$t":" "}]})", "rewards[0]: Missing $t field."},
        {R"({"rewards":[{"$t":"std::string"}]})", "rewards[0]: Unknown type: std::string"},
        {R"([])", ": Expected an object, found a list."},
        {R"({"name":"Eve")", ": No JSON: incomplete JSON at character 13."},
        {R"({"name":"Eve"} x)", ": No JSON: extra data at character 15."},
    };
    // The two broken texts at the end carry a valid name, yet Name stays Player: syntax errors are
    // found before anything is stored. Positions count from 0, so {"name":"Eve" with its 13
    // characters ends at 13.
    for (const auto& [text, error] : cases) {
        Player player;
        EXPECT_THAT(ErrorsOf(text, player), ElementsAre(error)) << text;
        EXPECT_EQ(player.Level(), 1);
        EXPECT_EQ(player.Name, "Player");
        EXPECT_THROW(FromJson(text, player, ThrowJsonError), JsonException) << text;
    }
    Player player;
    // The one error comes from {}, which has no $t. That element is dropped and reading goes on,
    // which leaves 2 rewards. The type name is also accepted without Game. in front.
    EXPECT_THAT(ErrorsOf(R"({"rewards":[{"$t":"PartReward"},{},{"$t":"Game.CoinReward","amount":5}],"name":"Eve"})", player),
                testing::SizeIs(1));
    EXPECT_EQ(player.Rewards.size(), 2);
    EXPECT_EQ(player.Name, "Eve");
}

TEST(Json, TakesNothingFromAnEmptyTextAndSaysSo) {
    Player player;
    EXPECT_FALSE(FromJson(" \n", player, ThrowJsonError));
    EXPECT_EQ(player.Name, "Player");
}

TEST(Json, SurvivesDamagedTexts) {
    const std::string text = ToJson(MakePlayer());
    const auto ignore = [](const JsonException&) {};
    for (std::size_t at = 0; at < text.size(); ++at) {
        Player player;
        // Nothing is expected of the result; the test holds as long as no call crashes or lets an
        // exception out. The cuts run from no characters to all but the last.
        FromJson(text.substr(0, at), player, ignore);
        for (const char letter : std::string_view("\"\\{}[]:,0-\xFF")) {
            std::string damaged = text;
            damaged[at] = letter;
            // The same player goes through all the damaged texts of one position, so later ones
            // meet a record that is already partly filled. Writing it afterwards covers odd bytes
            // such as 0xFF that may have got into its strings.
            FromJson(damaged, player, ignore);
            ToJson(player, JsonLayout::Compact, ignore);
        }
    }
}

TEST(Json, SurvivesTextsThatAreNestedWithoutEnd) {
    for (const char* open : {"[", "{\"friend\":"}) {
        std::string text;
        // Recursion through 100,000 levels could use up the stack, so the depth has to end in a
        // single reported error.
        for (int level = 0; level < 100'000; ++level) text += open;
        Player player;
        EXPECT_EQ(ErrorsOf(text, player).size(), 1);
    }
}

TEST(Json, LeavesOutWhatItCantWrite) {
    auto player = std::make_shared<Player>(MakePlayer());
    // The record now holds itself. Writing must notice the loop, and the reset at the end is
    // needed because a shared_ptr cycle is never freed.
    player->Friend = player;
    player->Rewards = {std::make_shared<SecretReward>(), std::make_shared<PartReward>()};
    std::vector<std::string> errors;
    const std::string text = ToJson(player, JsonLayout::Compact, [&](const JsonException& error) {
        errors.push_back(dynamic_cast<const JsonLoopException*>(&error) ? "loop" : error.Message());
    });
    EXPECT_THAT(errors, ElementsAre("Not registered for Reward: Engine::Samples::SecretReward", "loop"));
    EXPECT_THAT(text, testing::HasSubstr(R"("rewards":[{"$t":"Game.PartReward","amount":1.0}],)"));
    EXPECT_THAT(text, testing::EndsWith(R"("picture":"AP8="})"));
    player->Friend.reset();
}

TEST(Json, KeepsNumbersAndTextsExactly) {
    const std::vector<double> numbers{0.1, 1.0 / 3, 5e-324, 1.7976931348623157e308, -0.25, 1e22, 123456789012345680.0};
    std::vector<double> readNumbers;
    EXPECT_TRUE(FromJson(ToJson(numbers), readNumbers, ThrowJsonError));
    EXPECT_EQ(readNumbers, numbers);

    const std::pair<std::int64_t, std::uint64_t> limits{std::numeric_limits<std::int64_t>::min(),
                                                        std::numeric_limits<std::uint64_t>::max()};
    std::int64_t lowest = 0;
    std::uint64_t highest = 0;
    FromJson(ToJson(limits.first), lowest, ThrowJsonError);
    FromJson(ToJson(limits.second), highest, ThrowJsonError);
    EXPECT_EQ(std::pair(lowest, highest), limits);

    // 0.1f is written with the digits a float needs, not as the 0.10000000149 it becomes when
    // widened to double. JSON has no number for NaN or infinity, so they become strings.
    EXPECT_EQ(ToJson(std::vector<float>{30, 0.1f, NAN, -INFINITY}), R"([30.0,0.1,"NaN","-Infinity"])");

    const std::vector<std::string> texts{"\"\\/\b\f\n\r\t\x01\x1f", std::string("\0", 1), "\xC3\xA9\xF0\x9F\x98\xB8", "", "plain"};
    std::vector<std::string> readTexts;
    EXPECT_TRUE(FromJson(ToJson(texts), readTexts, ThrowJsonError));
    EXPECT_EQ(readTexts, texts);
    // Half a character would make the document unreadable for others.
    EXPECT_EQ(ToJson(std::string("a\xC3")), "\"a\xEF\xBF\xBD\"");
}

TEST(JsonValue, KeepsFreeFormDataAndChangesIt) {
    const std::string text = R"({"version":3,"big":18446744073709551615,"exact":0.10,"items":[1,"a",null,true,{}]})";
    JsonValue value;
    ASSERT_TRUE(FromJson(text, value, ThrowJsonError));
    // Numbers keep their spelling: 0.10 does not turn into 0.1, and the large one, 2^64 - 1, is
    // not rounded.
    EXPECT_EQ(ToJson(value), text);

    EXPECT_EQ(value["version"].As<int>(), 3);
    value["version"] = 4;
    value["items"].Add(JsonValue::Of("b"));
    // Asking for a missing member creates it, so both levels of new appear. The enum is stored as
    // its number 1.
    value["new"]["deep"] = Room::Office;
    value.Remove("big");
    EXPECT_EQ(value.Find("big"), nullptr);
    EXPECT_EQ(ToJson(value), R"({"version":4,"exact":0.10,"items":[1,"a",null,true,{},"b"],"new":{"deep":1}})");
    EXPECT_THROW(value["items"].As<int>(), JsonException);
}

}
