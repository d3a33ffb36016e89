#include "engine/data/Json.h"
#include "engine/collections/OrderedMap.h"
#include "engine/data/Types.h"
#include "engine/values/DateTime.h"

#include <gmock/gmock.h>

namespace Engine {

namespace {

enum class Room { None = -1, Attic, Office };
enum class Category : std::uint16_t { None = 0, CPU = 4, RAM = 8, SATA = 32, M2 = 512, Drive = 544 };
constexpr Category operator|(Category left, Category right) {
    return static_cast<Category>(static_cast<int>(left) | static_cast<int>(right));
}
constexpr auto NamedSums(Category) { return std::array{Category::Drive}; }

struct Reward {
    virtual ~Reward() = default;
    double Amount = 1;
    static void Members(auto& type) { type.Field("amount", &Reward::Amount, "Amount"); }
};
struct CoinReward : Reward {
    std::string Currency = "SOFT";
    static void Members(auto& type) {
        type.Field("currency", &CoinReward::Currency, "Currency");
        Reward::Members(type);
    }
};

struct Part {
    std::string Id;
    float Clock = 3.5f;
    Category Kind = Category::CPU;
    static void Members(auto& type) {
        type.Field("id", &Part::Id, "Id").Field("clock", &Part::Clock, "Clock").Field("kind", &Part::Kind, "Kind");
    }
};

class Player {
public:
    int Level() const { return _level; }
    void SetLevel(int level) {
        if (level < 1) throw Exception("No such level.");
        _level = level;
    }

    std::string Name = "Player";
    std::vector<std::shared_ptr<Part>> Parts;
    OrderedMap<Room, std::vector<int>> Rooms;
    std::map<std::string, double> Wallet{{"SOFT", 30}};
    std::vector<std::shared_ptr<Reward>> Rewards;
    std::optional<DateTime> Born;
    TimeSpan Played;
    std::array<std::uint8_t, 3> Code{1, 2, 3};
    std::shared_ptr<Player> Friend;

    static void Members(auto& type) {
        type.Property("level", &Player::Level, &Player::SetLevel)
            .Field("name", &Player::Name, "Name")
            .Field("parts", &Player::Parts, "Parts")
            .Field("rooms", &Player::Rooms, "Rooms")
            .Field("wallet", &Player::Wallet, "Wallet")
            .Merge()
            .Field("rewards", &Player::Rewards, "Rewards")
            .Field("born", &Player::Born, "Born")
            .LeaveOutNull()
            .Field("played", &Player::Played, "Played")
            .Field("code", &Player::Code, "Code")
            .Field("friend", &Player::Friend, "Friend");
    }

private:
    int _level = 1;
};

TEST(Json, WritesARecordInTheOrderOfItsMembersAndReadsItBack) {
    Types::Register<CoinReward, Reward>("Game.CoinReward");
    Player player;
    player.SetLevel(7);
    player.Name = "Ann \"A\"\n\xC3\xA9\xFF";
    player.Parts = {std::make_shared<Part>(), nullptr};
    player.Parts[0]->Kind = Category::CPU | Category::RAM;
    player.Rooms[Room::Office] = {1, 2};
    player.Rewards = {std::make_shared<CoinReward>()};
    player.Played = TimeSpan::FromSeconds(90);
    const std::string text = ToJson(player);
    EXPECT_EQ(text, R"({"level":7,"name":"Ann \"A\"\né�","parts":[{"id":"","clock":3.5,"kind":12},null],"rooms":{"Office":[1,2]},)"
                    R"("wallet":{"SOFT":30.0},"rewards":[{"$t":"Game.CoinReward","currency":"SOFT","amount":1.0}],"played":"00:01:30",)"
                    R"("code":[1,2,3],"friend":null})");
    Player copy;
    EXPECT_TRUE(FromJson(text, copy, ThrowJsonError));
    EXPECT_EQ(ToJson(copy), text);
}

}

}
