/*
 * Checks the clearing of rubbish from rooms: what it costs, what has to go first, and which
 * furniture it leaves to the player. The fixture loads the built furniture data and stacks three
 * managers, each made with the one before it, on the session. Remove goes through the cleaning
 * manager, which either takes the money and clears the item or records a refusal that the tests
 * read by its text.
 */
#include "Core/Costs/RegisterTypes.h"
#include "Core/PlayerTest.h"
#include "Core/Rooms/CleaningManager.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Rooms/RoomsInfo.h"
#include "Core/Wallet/Wallet.h"
#include "Source.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Rooms;
using Databases::Interior::InteriorItemsDb;
using testing::ElementsAre;

namespace {

struct CleaningTest : PlayerTest {
    // Each manager is handed the one above it, and members are destroyed from the last to the
    // first, so this order keeps the earlier ones alive long enough.
    std::unique_ptr<Managers::ComputerManager> Computers;
    std::unique_ptr<CustomizationManager> Customization;
    std::unique_ptr<CleaningManager> Cleaning;

    CleaningTest() {
        CostSystem::RegisterTypes();
        InteriorItemsDb::Instance = InteriorItemsDb::Load(BuiltAssets / "data/InteriorItems.json");
        Computers = std::make_unique<Managers::ComputerManager>(
            Session, [this](Room room) { return CustomizationManager::GetRoomPCsCapacity(*User, room); });
        Customization = std::make_unique<CustomizationManager>(Session, *Computers, std::vector<RoomLockInfo>());
        Cleaning = std::make_unique<CleaningManager>(Session, *Customization);
        User->Wallet->SOFT.SetValue(100);
    }
    ~CleaningTest() override { InteriorItemsDb::Instance = nullptr; }

    // The id has to be one of the attic's. The result points at the entry in the list itself,
    // which is what RemoveTrash asks for.
    static const DirtyItem* Item(std::string_view id) { return &*std::ranges::find(DirtyItems(Room::Attic), id, &DirtyItem::Id); }
    bool Remove(std::string_view id, const std::string& place = {}) { return Cleaning->RemoveTrash(Room::Attic, Item(id), place); }
};

}

TEST_F(CleaningTest, BringsFurnitureToLightForAPrice) {
    EXPECT_TRUE(Remove("Laundry", "CSL-000"));
    // The laundry costs 60 of the 100 coins. The second attempt is refused before anything is
    // paid.
    EXPECT_EQ(User->Wallet->SOFT.Value(), 40);
    EXPECT_EQ(*(*User->RoomsData)[Room::Attic].ItemToPlace().Find("CSL-000"), "OR-005");
    EXPECT_FALSE(Remove("Laundry", "CSL-000"));
    EXPECT_EQ(User->Wallet->SOFT.Value(), 40);
    EXPECT_THAT(Refusals->Reasons, ElementsAre("Already cleaned"));
}

TEST_F(CleaningTest, TellsWhatHasToGoFirst) {
    EXPECT_FALSE(Remove("Trunk"));
    EXPECT_TRUE(Remove("Pizza boxes"));
    EXPECT_FALSE(Remove("Trunk"));
    EXPECT_TRUE(Remove("Newspapers"));
    EXPECT_FALSE(Remove("Trunk"));
    // What lies in the way is named before the price is looked at. The lack of money therefore
    // shows only at the third attempt, after the other two have been paid for.
    EXPECT_THAT(Refusals->Reasons, ElementsAre("Should clean <b>\"Pizza boxes, Newspapers\"</b> before",
                                               "Should clean <b>\"Newspapers\"</b> before", "Not enough money"));
}

TEST_F(CleaningTest, RefusesWhatIsNotInTheRoom) {
    // The copy is equal in every member, but items are recognised by their address, so it isn't
    // found.
    const DirtyItem copy = *Item("Laundry");
    EXPECT_FALSE(Cleaning->RemoveTrash(Room::Attic, nullptr, ""));
    EXPECT_FALSE(Cleaning->RemoveTrash(Room::Attic, &copy, ""));
    EXPECT_FALSE(Cleaning->RemoveTrash(Room::Office, Item("Laundry"), ""));
    EXPECT_THAT(Refusals->Reasons, ElementsAre("Null passed", "Not found", "Not found"));
}

// In whatever order it lets the player go about it, all rubbish can go, and what comes to light is the player's.
TEST_F(CleaningTest, EndsWithACleanRoom) {
    User->Wallet->SOFT.SetValue(10000);
    for (const Room room : {Room::Attic, Room::Office}) {
        EXPECT_FALSE(Cleaning->IsRoomCleaned(room));
        EXPECT_EQ(DirtyItems(room).size(), 8u);
        // As long as no items block each other in a circle, each round clears at least one, so
        // eight rounds are enough for eight items.
        for (int round = 0; round < 8; ++round) {
            for (const DirtyItem& item : DirtyItems(room)) {
                // Asks only for what is still there and free to go. With money enough for
                // everything, a single refusal would mean that Blockers and RemoveTrash disagree.
                if (!Cleaning->IsTrashCleaned(room, item) && Cleaning->Blockers(room, item).empty()) Cleaning->RemoveTrash(room, &item, "");
                const auto furniture = (*InteriorItemsDb::Instance)[room][item.ReplacementFurnitureId];
                // Furniture named by an item must exist in this room's catalogue and be a default
                // piece, which the player owns without buying it.
                EXPECT_TRUE(item.ReplacementFurnitureId.empty() || (furniture && furniture->IsDefault)) << item.Id;
            }
        }
        EXPECT_TRUE(Cleaning->IsRoomCleaned(room));
    }
    EXPECT_THAT(Refusals->Reasons, ElementsAre());
}
