// How long a player's profile takes to text and back into objects, beside the bare parsing of the same text.
#include "engine/data/Json.h"
#include "engine/collections/OrderedMap.h"
#include "engine/values/DateTime.h"
#include "engine/values/Random.h"

#include <benchmark/benchmark.h>
#include <boost/json.hpp>

namespace {

using namespace Engine;

// Times three kinds of work on one made-up profile: writing it as JSON, reading that text back
// into objects, and letting Boost.JSON parse it into a document of its own. The types list their
// fields by name and member pointer in Members, and MakeProfile fills them. Both reading
// benchmarks make their text before the timed loop, so the gap between them shows what it costs to
// end with objects instead of a bare document.
enum class Rarity { Common, Rare, Epic };

struct Overclock {
    float Voltage = 1.1f;
    float CoreClock = 3600;
    static void Members(auto& type) { type.Field("voltage", &Overclock::Voltage).Field("coreClock", &Overclock::CoreClock); }
};

struct OwnedPart {
    std::string Id;
    std::string Parent;
    std::string Source = "shop";
    float Wear = 0;
    double Price = 0;
    bool IsBroken = false;
    Rarity Kind = Rarity::Rare;
    Overclock Clock;
    // MakeProfile leaves this null in all parts, so the benchmarks cover an empty pointer beside
    // the filled Clock.
    std::shared_ptr<Overclock> Boost;

    // The names in the text are set here and needn't match the members: Kind goes under "rarity"
    // and Clock under "overclock".
    static void Members(auto& type) {
        type.Field("id", &OwnedPart::Id)
            .Field("parent", &OwnedPart::Parent)
            .Field("source", &OwnedPart::Source)
            .Field("wear", &OwnedPart::Wear)
            .Field("price", &OwnedPart::Price)
            .Field("isBroken", &OwnedPart::IsBroken)
            .Field("rarity", &OwnedPart::Kind)
            .Field("overclock", &OwnedPart::Clock)
            .Field("boost", &OwnedPart::Boost);
    }
};

struct Order {
    std::string Id;
    std::string Text = "My computer makes a strange noise, could you have a look at it?";
    int Stars = 3;
    DateTime Taken = DateTime::Utc(2024, 5, 17, 12, 30);
    std::vector<int> Steps{1, 2, 3, 5, 8, 13, 21};
    std::vector<std::shared_ptr<OwnedPart>> Parts;

    static void Members(auto& type) {
        type.Field("id", &Order::Id)
            .Field("text", &Order::Text)
            .Field("stars", &Order::Stars)
            .Field("taken", &Order::Taken)
            .Field("steps", &Order::Steps)
            .Field("parts", &Order::Parts);
    }
};

struct Profile {
    int Version = 7;
    std::vector<std::shared_ptr<OwnedPart>> Inventory;
    std::vector<std::shared_ptr<Order>> Orders;
    OrderedMap<std::string, double> Counters;

    static void Members(auto& type) {
        type.Field("version", &Profile::Version)
            .Field("inventory", &Profile::Inventory)
            .Field("orders", &Profile::Orders)
            .Field("counters", &Profile::Counters);
    }
};

// Makes 1600 parts for the inventory and 6 for each of 120 orders, 2320 in all. The fixed seed
// repeats the same draws on each call, so the benchmarks share the same data; adding or moving a
// draw changes the values after it.
Profile MakeProfile() {
    Random random(1);
    const auto makePart = [&] {
        auto part = std::make_shared<OwnedPart>();
        // At most 900 different numbers for 2320 parts, so ids repeat.
        part->Id = "CPU-" + std::to_string(random.Int(100, 999)) + "-0123456789abcdef0123456789abcdef";
        part->Parent = "MB-104-0123456789abcdef0123456789abcdef";
        part->Wear = random.Float(0.0f, 1.0f);
        // Drawn in hundredths: 12345 becomes 123.45. Dividing by 100.0 instead of 100 keeps the
        // fraction.
        part->Price = random.Int(0, 100'000) / 100.0;
        part->Clock.Voltage = random.Float(0.8f, 1.5f);
        return part;
    };
    Profile profile;
    for (int index = 0; index < 1600; ++index) profile.Inventory.push_back(makePart());
    for (int index = 0; index < 120; ++index) {
        auto order = std::make_shared<Order>();
        order->Id = "order-" + std::to_string(index);
        for (int part = 0; part < 6; ++part) order->Parts.push_back(makePart());
        profile.Orders.push_back(std::move(order));
    }
    for (int index = 0; index < 1000; ++index) profile.Counters["counter_" + std::to_string(index)] = random.Int(0, 10'000);
    return profile;
}

void ToText(benchmark::State& state) {
    const Profile profile = MakeProfile();
    for (auto _ : state) benchmark::DoNotOptimize(ToJson(profile));
    // Converted once more after the loop, so that taking the size adds nothing to the time.
    state.counters["KB"] = static_cast<double>(ToJson(profile).size()) / 1000;
}

void IntoObjects(benchmark::State& state) {
    const std::string text = ToJson(MakeProfile());
    for (auto _ : state) {
        // New in each pass, so that FromJson starts from empty lists. Making and destroying it is
        // part of the time.
        Profile profile;
        FromJson(text, profile, ThrowJsonError);
        benchmark::DoNotOptimize(profile);
    }
}

// The yardstick: a document of Boost.JSON, without any object of ours.
void BareParsing(benchmark::State& state) {
    const std::string text = ToJson(MakeProfile());
    for (auto _ : state) {
        // Gives its memory back all at once when it ends. One for each pass keeps it from growing
        // over the run, and it outlives the parsed document, a temporary of the next line.
        boost::json::monotonic_resource memory;
        benchmark::DoNotOptimize(boost::json::parse(text, &memory));
    }
}

BENCHMARK(BareParsing)->Unit(benchmark::kMillisecond);
BENCHMARK(ToText)->Unit(benchmark::kMillisecond);
BENCHMARK(IntoObjects)->Unit(benchmark::kMillisecond);

}

BENCHMARK_MAIN();
