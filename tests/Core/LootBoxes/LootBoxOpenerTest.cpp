/*
 * Draws many loot boxes of six types from a fixed random seed and compares how often the rarity
 * tiers come up with the chances shown to the player, then exchanges single boxes against a
 * player's inventory. The first part needs only the opener and the catalogue. The second goes
 * through the manager, which takes the box, puts its parts into the inventory and hands them back.
 * A box whose parts don't fit stays where it is.
 */
#include "Core/LootBoxes/LootBoxOpener.h"

#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/PlayerTest.h"
#include "Source.h"
#include "engine/values/Random.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::LootBoxes;
using Databases::ComputerItemsDb;
using Databases::ItemCategory;
using testing::IsEmpty;
using UserSystem::LootBoxInfo;
using UserSystem::LootBoxType;

namespace {

// The types are registered before the static is first loaded; later calls share the same
// catalogue.
std::shared_ptr<const ComputerItemsDb> Catalogue() {
    Databases::RegisterTypes();
    static const auto db = ComputerItemsDb::Load(Source / "assets/data/ComputerItems.json");
    return db;
}

}

// OPENINGS=1000000 build/dev/test-Core --gtest_filter=LootBoxOpener.*
TEST(LootBoxOpener, KeepsTheChancesThatThePlayerIsShown) {
    Random::Global() = Random(11);
    const LootBoxOpener opener(*Catalogue());
    const char* askedFor = std::getenv("OPENINGS");
    const int openings = askedFor ? std::atoi(askedFor) : 200'000;
    for (const LootBoxType type :
         {LootBoxType::Basic, LootBoxType::Common, LootBoxType::Rare, LootBoxType::Unique, LootBoxType::Epic, LootBoxType::Legendary}) {
        std::array<int, 6> tiers{};
        int drives = 0;
        // The shares below are taken of parts, not of boxes.
        const int count = openings * LootBoxOpener::GetRewardsCount(type);
        for (int i = 0; i < openings; ++i) {
            for (const auto& item : opener.OpenBox(LootBoxOpener::GetRewardsCount(type), type)) {
                ++tiers[static_cast<std::size_t>(TierOf(*item))];
                drives += item->Category() == ItemCategory::SATA;
            }
        }
        EXPECT_NEAR(100.0 * drives / count, 23.95, 0.2);
        const auto& chances = LootBoxOpener::GetChances(type);
        // Dividing by the sum turns the shown percentages into shares of 1, even if they don't
        // total exactly 100.
        const double sum = std::accumulate(chances.begin(), chances.end(), 0.0);
        // With a chance of 0.5 and 200,000 parts the tolerance is 4 * sqrt(0.25 / 200000), about
        // 0.0045; four times as many parts halve it.
        for (std::size_t i = 0; i < chances.size(); ++i) {
            // Four times what chance alone would leave open.
            const double chance = chances[i] / sum, tolerance = 4 * std::sqrt(chance * (1 - chance) / count);
            EXPECT_NEAR(static_cast<double>(tiers[i]) / count, chance, tolerance) << NameOf(type) << " " << i;
            if (askedFor)
                std::cout << NameOf(type) << " box, " << NameOf(static_cast<RarityTier>(i)) << ": shown " << chances[i] << "%, drawn "
                          << 100.0 * tiers[i] / count << "%\n";
        }
    }
}

namespace {

struct LootBoxesTest : PlayerTest {
    Managers::ComputerItemsManager Items{Session, Catalogue()};
    Managers::LootBoxesManager Boxes{Session};

    std::shared_ptr<LootBoxInfo> Give(LootBoxInfo box) {
        User->Inventory->LootBoxes.Add(std::make_shared<LootBoxInfo>(std::move(box)));
        return User->Inventory->LootBoxes.ToVector().back();
    }
    int CountParts() const { return User->Inventory->ComputerItems.Count(); }
};

}

TEST_F(LootBoxesTest, ABoxIsExchangedForItsPartsOnce) {
    const auto box = Give({LootBoxType::Epic, false, {}});
    const int parts = CountParts();
    const auto found = Boxes.Exchange(box, Items, *Catalogue());
    EXPECT_EQ(found.size(), 5U);
    EXPECT_TRUE(std::ranges::is_sorted(found, {}, [](const auto& item) { return TierOf(*item); })) << "the best comes last";
    // The test still holds the box, but it has left the inventory, so nothing more is given for
    // it.
    EXPECT_THAT(Boxes.Exchange(box, Items, *Catalogue()), IsEmpty());
    EXPECT_EQ(CountParts(), parts + 5);
    EXPECT_EQ(Boxes.CountFreeLootBoxes(LootBoxType::Epic), 0);
}

TEST_F(LootBoxesTest, ABoxStaysWhenItsPartsFindNoRoom) {
    const auto box = Give({LootBoxType::Basic, false, {}});
    // Leaves room for four more parts, which is fewer than the box gives.
    User->Inventory->ComputerItems.SetCapacity(CountParts() + 4);
    EXPECT_THAT(Boxes.Exchange(box, Items, *Catalogue()), IsEmpty());
    EXPECT_EQ(Boxes.CountFreeLootBoxes(LootBoxType::Basic), 1);

    using QUELVOAPI::Data::Identifier;
    // Three IDs are listed and one is unknown, so two parts come out and fit into the four free
    // places. They are ordered by tier, which puts CS-04 first although it is listed last.
    const auto known = Give({LootBoxType::Rare, true, {Identifier("GP-01"), Identifier("XX-99"), Identifier("CS-04")}});
    const auto found = Boxes.Exchange(known, Items, *Catalogue());
    ASSERT_EQ(found.size(), 2U) << "what the catalogue doesn't know is left out";
    EXPECT_EQ(found[0]->ID, "CS-04");

    User->Inventory->ComputerItems.SetCapacity(100);
    // The only listed ID is unknown, which would leave nothing, so five other parts are given. The
    // raised capacity makes room for them.
    const auto unknown = Give({LootBoxType::Rare, true, {Identifier("XX-99")}});
    EXPECT_EQ(Boxes.Exchange(unknown, Items, *Catalogue()).size(), 5U) << "no box is empty";
}
