/*
 * Supplies the record types and the filled Player that the data tests read, write, copy and
 * compare. Records list their members in a static Members template, which takes whatever visitor
 * it is handed; CoinReward names its own and then calls its base. MakePlayer registers the reward
 * types first, since a Reward is written with its registered name. Defaults and the values set
 * there reappear as literal text in the tests, so a change here shows up in them.
 */
#pragma once

#include "engine/collections/OrderedMap.h"
#include "engine/data/Json.h"
#include "engine/data/Types.h"
#include "engine/values/DateTime.h"

// A small record tree with all that records are made of.
namespace Engine::Samples {

enum class Room { None = -1, Attic, Office };

// Apart from None and Drive, each member is one bit. Drive is the sum of SATA and M2, 32 + 512 =
// 544.
enum class Category : std::uint16_t { None = 0, CPU = 4, RAM = 8, SATA = 32, M2 = 512, Drive = 544 };
constexpr Category operator|(Category left, Category right) {
    return static_cast<Category>(static_cast<int>(left) | static_cast<int>(right));
}
// The argument only selects the enum by its type. Sums listed here count as names of their own, so
// 544 reads as Drive.
constexpr auto NamedSums(Category) { return std::array{Category::Drive}; }

struct Reward {
    virtual ~Reward() = default;
    virtual std::string Describe() const = 0;
    double Amount = 1;

    static void Members(auto& type) { type.Field("amount", &Reward::Amount, "Amount"); }
};

struct CoinReward : Reward {
    std::string Describe() const override { return "coins"; }
    std::string Currency = "SOFT";

    static void Members(auto& type) {
        type.Field("currency", &CoinReward::Currency, "Currency");
        // Called last, so currency comes before amount in the text.
        Reward::Members(type);
    }
};

struct PartReward : Reward {
    std::string Describe() const override { return "part"; }
};

// Never registered.
struct SecretReward : Reward {
    std::string Describe() const override { return "secret"; }
};

struct Slots {
    int GPU = 2;
    static void Members(auto& type) { type.Field("gpu", &Slots::GPU, "GPU"); }
};

struct Part {
    std::string Id;
    float Clock = 3.5f;
    Category Kind = Category::CPU;
    Samples::Slots Slots;

    static void Members(auto& type) {
        type.Field("id", &Part::Id, "Id")
            .Field("clock", &Part::Clock, "Clock")
            .Field("kind", &Part::Kind, "Kind")
            .Field("slots", &Part::Slots, "Slots");
    }
};

// Reads a plain number too, as its first version wrote it.
struct Energy {
    int Value = 50;
    std::vector<int> Log;

    static void Members(auto& type) { type.Field("value", &Energy::Value).Field("log", &Energy::Log); }
    void ReadJson(const JsonView& json) {
        // A plain 12 sets Value and leaves Log as it was; an object goes through the listed
        // members.
        if (json.Kind() == JsonKind::Number)
            Value = json.As<int>();
        else
            json.ReadMembers(*this);
    }
};

class Player {
public:
    int Level() const { return _level; }
    void SetLevel(int level) {
        // Thrown before the assignment, so _level keeps its old value and never falls below 1.
        if (level < 1) throw ArgumentException("No such level.");
        _level = level;
    }
    std::size_t PartCount() const { return Parts.size(); }

    std::string Name = "Player";
    std::vector<std::shared_ptr<Part>> Parts;
    OrderedMap<Room, std::vector<int>> Rooms;
    std::map<std::string, double> Wallet{{"SOFT", 30}};
    std::vector<std::shared_ptr<Reward>> Rewards;
    std::optional<DateTime> Born;
    TimeSpan Played;
    std::array<std::uint8_t, 3> Code{1, 2, 3};
    Samples::Energy Energy;
    std::vector<std::byte> Picture;
    std::shared_ptr<Player> Friend;
    // Not listed.
    int Session = 0;

    static void Members(auto& type) {
        // Merge and LeaveOutNull apply to the field named just before them: wallet is merged, and
        // born is left out when empty. partCount has no setter and can only be read. Session is
        // not listed, so it is neither written nor copied.
        type.Property("level", &Player::Level, &Player::SetLevel, "Level")
            .Property("partCount", &Player::PartCount)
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
            .Field("energy", &Player::Energy, "Energy")
            .Field("picture", &Player::Picture, "Picture")
            .Field("friend", &Player::Friend, "Friend");
    }

private:
    int _level = 1;
};

inline void RegisterTypes() {
    // MakePlayer comes here on each call, so registering the same type again has to be harmless.
    Types::Register<CoinReward, Reward>("Game.CoinReward");
    Types::Register<PartReward, Reward>("Game.PartReward");
}

inline Player MakePlayer() {
    RegisterTypes();
    Player player;
    player.SetLevel(7);
    player.Name = "Ann";
    player.Parts = {std::make_shared<Part>(), nullptr};
    player.Parts[0]->Kind = Category::CPU | Category::RAM;
    player.Rooms[Room::Office] = {1, 2};
    player.Rewards = {std::make_shared<CoinReward>(), std::make_shared<PartReward>()};
    player.Played = TimeSpan::FromSeconds(90);
    // The bytes 00 FF are AP8= in Base64, the form in which the picture is written.
    player.Picture = {std::byte(0), std::byte(255)};
    return player;
}

}
