/*
 * Checks the saved mining state and the formula for its pay: the exact JSON, the uniqueness of
 * place IDs, the tie between a place's computer and its start time, and the limits of the reward.
 */
#include "Core/Mining/MiningData.h"

#include "Core/Computer/Computer.h"
#include "Core/Mining/MiningMath.h"
#include "engine/data/Json.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::UserSystem::Mining;

TEST(MiningData, IsSavedInItsFixedForm) {
    MiningData data;
    data.Add(std::make_shared<PlaceInfo>("attic-1", true));
    data.Places[0]->Mining.SetStartTime(DateTime::Utc(2026, 3, 2));
    data.Stats.AddMiningCollects(7);
    const std::string text = R"({"stats":{"collects":7},"places":[{"id":"attic-1","isBought":true,"upgrdInf":{"prftLvl":1},)"
                             R"("miningInfo":{"computer":null,"startTime":"2026-03-02T00:00:00Z"}}],"roomLevel":1})";
    EXPECT_EQ(ToJson(data), text);
    // Writing again what was read shows whether a value got lost on the way.
    MiningData read;
    FromJson(text, read);
    EXPECT_EQ(ToJson(read), text);
}

TEST(MiningData, HasOnePlaceOfAnID) {
    MiningData data;
    const auto place = std::make_shared<PlaceInfo>("attic-1");
    EXPECT_TRUE(data.Add(place));
    // Only the ID decides; the place added first is kept.
    EXPECT_FALSE(data.Add(std::make_shared<PlaceInfo>("attic-1", true)));
    EXPECT_EQ(data["attic-1"], place);
    EXPECT_EQ(data["attic-2"], nullptr);
}

TEST(MiningData, MinesOnlyWithAComputer) {
    PlaceInfo place;
    std::string told;
    place.Mining.OnComputerChanged.Add([&](const auto& computer) { told += computer ? "computer " : "none "; });
    place.Mining.OnStartTimeChanged.Add([&](const auto& time) { told += time ? "start " : "stop "; });
    const DateTime now = DateTime::Utc(2026, 3, 2);
    place.Mining.SetComputer(std::make_shared<ComputerSystem::Computer>(), now);
    EXPECT_TRUE(place.Mining.IsWorking());
    place.Mining.SetStartTime(std::nullopt);
    EXPECT_TRUE(place.Mining.Computer());
    // The start time was empty already, yet its event is told again, hence the last "stop".
    place.Mining.SetComputer(nullptr, now);
    EXPECT_FALSE(place.Mining.StartTime());
    EXPECT_EQ(told, "computer start stop none stop ");
}

TEST(MiningMath, PaysForPartsAndTheirRarityWithinLimits) {
    // If four parts at 2.5 pay 100, twelve at 6.5 would pay 780 in proportion and three at 0.2
    // only 6. The limits make that 500 and 30, and a negative count pays nothing.
    EXPECT_EQ(MiningMath::RewardPerInterval(4, 2.5), 100);
    EXPECT_EQ(MiningMath::RewardPerInterval(12, 6.5), 500);
    EXPECT_EQ(MiningMath::RewardPerInterval(3, 0.2), 30);
    EXPECT_EQ(MiningMath::RewardPerInterval(-1, 3), 0);
}
