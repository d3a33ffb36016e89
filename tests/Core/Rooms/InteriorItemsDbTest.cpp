/*
 * Checks the furniture catalogue that is shipped, not the code alone: a wrong entry in the JSON
 * fails here. The fixture loads the file afresh for each test. The tests then walk through the
 * items of both rooms and hold them to rules that other code relies on, such as IDs that name
 * their room and shelves that give places. Items are printed by ID, so a failure points at the
 * entry to correct.
 */
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/Rarity.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/Texts.h"
#include "Source.h"
#include "engine/values/Text.h"

#include <gtest/gtest.h>

using namespace Wirecat;
using namespace Wirecat::Core::Databases;
using namespace Wirecat::Core::Databases::Interior;

namespace {

// The furniture as it is shipped.
struct InteriorItemsDbTest : testing::Test {
    std::shared_ptr<const InteriorItemsDb> Db;

    InteriorItemsDbTest() {
        Core::CostSystem::RegisterTypes();
        Db = CatalogueFile::Load<InteriorItemsDb>(BuiltAssets / "data/InteriorItems.json", ThrowJsonError);
    }
};

}

TEST_F(InteriorItemsDbTest, FindsTheRoomOfAnItem) {
    for (const Room room : {Room::Attic, Room::Office}) {
        // Without this an empty room would pass, as the loop below would check nothing.
        ASSERT_GT((*Db)[room].Count(), 0);
        for (const auto& item : (*Db)[room]) EXPECT_EQ(InteriorItemsDb::GetRoomById(item->ID), room) << item->ID;
    }
    // The room is read from the ID alone, and the case of its letters counts: neither "OF-001" nor
    // "or-001" is accepted.
    for (const char* id : {"OF-001", "or-001", ""}) EXPECT_THROW(InteriorItemsDb::GetRoomById(id), ArgumentException) << id;
}

// Without a shelf a room has no place for computers at all.
TEST_F(InteriorItemsDbTest, StartsEachRoomWithAShelfAndSellsLargerOnes) {
    for (const Room room : {Room::Attic, Room::Office}) {
        int own = 0, largest = 0;
        for (const auto& item : (*Db)[room]) {
            EXPECT_EQ(item->Type == "PCShelf", item->Capacity > 0) << item->ID;
            // Exactly one of the two holds: an item is either given from the start or has a price.
            EXPECT_NE(item->IsDefault, item->Price != nullptr) << item->ID;
            if (item->IsDefault) own = std::max(own, item->Capacity);
            largest = std::max(largest, item->Capacity);
        }
        EXPECT_GT(own, 0);
        // Anything larger than the best default shelf can't be a default itself, so by the rule
        // above it has a price.
        EXPECT_GT(largest, own);
    }
}

TEST_F(InteriorItemsDbTest, HasSetsThatCanBeCompleted) {
    for (const auto& [room, sets] : Db->SetBoost) {
        for (const auto& [set, boost] : sets) {
            // Counts kinds, not items, because a room has one slot for each kind. Two shelves and
            // a rug of one set make two towards RequiredItems, not three.
            std::set<std::string> types;
            for (const auto& item : (*Db)[room]) {
                if (item->Set == set) types.insert(item->Type);
            }
            EXPECT_GE(std::ssize(types), boost.RequiredItems) << set;
        }
    }
}

TEST_F(InteriorItemsDbTest, HasATextForEachName) {
    for (const Room room : {Room::Attic, Room::Office}) {
        for (const auto& item : (*Db)[room]) {
            EXPECT_NO_THROW(ComputerItems::RarityExtensions::GetRarity(item->Rarity)) << item->ID;
            for (const std::string& name : {item->Set, item->Model}) {
                // A name such as "Old Wood" would need the text CUSTOMIZATION/old_wood.
                ExpectText("CUSTOMIZATION/" + Text::Lower(Text::Replace(name, " ", "_")));
            }
        }
    }
}
