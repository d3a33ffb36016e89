/*
 * Checks small data types and how they are written: numbers shortened for people, player
 * statistics with derived values, transforms that are saved and put back, and styles. It also
 * checks the converters that put a class name or a short tag into JSON, so that a pointer to a
 * base class is read back as the right derived class.
 */
#include "backend-data/core/Style.h"
#include "backend-data/models/NumberExtensions.h"
#include "backend-data/models/SerializableTransform.h"
#include "backend-data/models/Statistics.h"
#include "backend-data/models/StrongTypeConverter.h"
#include "engine/data/Json.h"
#include "engine/objects/World.h"

#include <gtest/gtest.h>

using namespace QUELVOAPI::Data;

namespace {

struct Lamp {
    // A virtual function is needed for the casts below, which look at the real class of an object.
    virtual ~Lamp() = default;
    int Watts = 5;
    static void Members(auto& type) { type.Field("watts", &Lamp::Watts); }
};
// Neon and Candle add no fields, so in JSON only the type entry can tell them apart.
struct Neon : Lamp {
    static void Members(auto& type) { Lamp::Members(type); }
};
struct Candle : Lamp {
    static void Members(auto& type) { Lamp::Members(type); }
};

}

TEST(NumberExtensions, WriteForPeople) {
    using namespace Extensions::NumberExtensions;
    // The suffix is chosen before rounding: 999.95 is below 1000, gets no K and is then rounded to
    // 1000. Past the last suffix the number itself grows, as in 1000T, and negative numbers stay
    // as they are. Digit groups are counted from the right on either side of the point, so the
    // decimals 0625 become "0 625".
    const std::vector<std::pair<std::string, std::string>> cases{
        {ToShort(999), "999"},
        {ToShort(999.95), "1000"},
        {ToShort(1500), "1.5K"},
        {ToShort(2.5e12), "2.5T"},
        {ToShort(1e15), "1000T"},
        {ToShort(-5000), "-5000"},
        {FormatLargeNumber(1234), "1.23K"},
        {FormatLargeNumber(1e21), "1000Qi"},
        {FormatLargeNumber(-5000), "-5000"},
        {SeparateByDigitGroups(1234567, ' '), "1 234 567"},
        {SeparateByDigitGroups(-1234, ','), "-1,234"},
        {SeparateByDigitGroups(999, ' '), "999"},
        {SeparateByDigitGroups(1234.0625f, ' '), "1 234.0 625"},
    };
    for (const auto& [written, expected] : cases) EXPECT_EQ(written, expected);
}

TEST(Statistics, TellTheirMeansAndSums) {
    UserSystem::Statistics statistics;
    // Without sessions or payments the means are 0 instead of a division by zero.
    EXPECT_EQ(statistics.MeanSessionTime(), 0);
    EXPECT_EQ(statistics.CommercialStats.AvgCheck(), 0);
    statistics.PlayTime = 10;
    statistics.Sessions = 4;
    statistics.CommercialStats.TotalSpend = 10;
    statistics.CommercialStats.PaymentsCount = 4;
    statistics.BuildingStats.InsertWrongPcByOrder = {{3, 2}, {7, 5}};
    const std::string json = Engine::ToJson(statistics);
    // 10 / 4 loses its fraction here and gives 2.0, while the average check below keeps it and
    // gives 2.5.
    EXPECT_NE(json.find(R"("playTime":10,"meanSessionTime":2.0,"sessions":4)"), json.npos) << json;
    EXPECT_NE(json.find(R"("avgCheck":2.5)"), json.npos) << json;
    // The count is the sum over the orders, 2 + 5 = 7, and not the number of entries.
    EXPECT_NE(json.find(R"("building":{"insertWrongPcByOrder":{"3":2,"7":5},"InsertWrongPcCount":7})"), json.npos) << json;

    UserSystem::Statistics read;
    // The text contains derived values too, and reading has to accept them without an error.
    // Writing it again shows that nothing was lost.
    EXPECT_TRUE(Engine::FromJson(json, read, Engine::ThrowJsonError));
    EXPECT_EQ(Engine::ToJson(read), json);
}

TEST(SerializableTransform, BringsAnObjectBack) {
    using EngineConverters::SerializableTransform;
    Engine::GameObject* room = Engine::GameObject::Create("Room");
    room->Transform.SetPosition({100, 50});
    room->Transform.SetRotation(90);
    Engine::GameObject* lamp = Engine::GameObject::Create("Lamp", room);
    lamp->Transform.SetPosition({30, 0});
    lamp->Transform.SetRotation(-30);
    const auto local = SerializableTransform::CustomLocal(lamp->Transform), global = SerializableTransform::CustomGlobal(lamp->Transform);
    EXPECT_EQ(local.Position, (EngineConverters::SerializableVector3{30, 0, 0}));
    // The room's 90 degrees and the lamp's own -30 add up to 60.
    EXPECT_NEAR(global.Rotation.ToDegrees(), 60, 0.001);

    // Moves the lamp away, so that what follows can only come from SetGlobal. That has to work
    // back through the room: 60 - 90 = -30, at the old place within it.
    lamp->Transform.SetPosition({});
    lamp->Transform.SetRotation(0);
    global.SetGlobal(lamp->Transform);
    EXPECT_NEAR(lamp->Transform.Position().X, 30, 0.001);
    EXPECT_NEAR(lamp->Transform.Position().Y, 0, 0.001);
    EXPECT_NEAR(lamp->Transform.Rotation(), -30, 0.001);

    // Saved values are not tied to the object they came from.
    local.SetLocal(room->Transform);
    EXPECT_NEAR(room->Transform.Rotation(), -30, 0.001);
    EXPECT_EQ(room->Transform.Position(), (Engine::Vec2{30, 0}));
    SerializableTransform read;
    Engine::FromJson(Engine::ToJson(local), read);
    EXPECT_EQ(read, local);
    Engine::World::Clear();
}

TEST(StrongTypeConverter, NamesClassesInJson) {
    using namespace JsonConverters;
    EXPECT_EQ(GetTypeNAssemblyName(typeid(Style)), "QUELVOAPI.Data.Style, quelvo-api-data");

    StrongTypeObfuscatedConverter::Register<Neon, Lamp>("ne");
    // A tag stands for one class only, so a second class under the same tag is refused.
    EXPECT_THROW((StrongTypeObfuscatedConverter::Register<Candle, Lamp>("ne")), Engine::ArgumentException);
    const std::shared_ptr<Lamp> neon = std::make_shared<Neon>();
    const std::string json = Engine::ToJson(neon);
    EXPECT_EQ(json, R"({"$t":"!ne, !q","watts":5})");
    std::shared_ptr<Lamp> read;
    Engine::FromJson(json, read);
    // The pointer is declared as Lamp, so the cast succeeds only if the tag chose the class.
    EXPECT_TRUE(std::dynamic_pointer_cast<Neon>(read));
    EXPECT_THROW(Engine::FromJson(R"({"$t":"!ca, !q"})", read, Engine::ThrowJsonError), Engine::JsonException);

    StrongTypeConverter::Register<Candle, Lamp>();
    const std::shared_ptr<Lamp> candle = std::make_shared<Candle>();
    // At this point read still holds the Neon, which must be replaced and not just filled in.
    Engine::FromJson(Engine::ToJson(candle), read);
    EXPECT_TRUE(std::dynamic_pointer_cast<Candle>(read));
}

TEST(Style, IsEqualToOneThatLooksTheSame) {
    const Style style{"power", {"FF0000", "00FF00"}, 1.5f};
    EXPECT_EQ(Engine::ToJson(style), R"({"l":"power","c":["FF0000","00FF00"],"d":1.5})");
    // The order of the colours counts.
    EXPECT_NE(style, (Style{"power", {"00FF00", "FF0000"}, 1.5f}));
}
