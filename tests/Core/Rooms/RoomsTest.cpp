/*
 * Checks furniture and computers together, through the managers that UserService builds for a
 * player and with the catalogue that is shipped. The furniture in a room's shelf slot decides how
 * many places the computer manager has there, and a room that isn't open has none. Most tests call
 * Begin first, which opens both rooms, then change furniture through Furniture() and read the
 * outcome from Places(). A long random run at last checks that no mixture of these steps loses or
 * doubles a computer.
 */
#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Locks/Locks.h"
#include "Core/PlayerTest.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Rooms/CustomizationManager.h"
#include "Core/Rooms/RoomSlots.h"
#include "Core/Rooms/RoomsInfo.h"
#include "Core/Session/UserService.h"
#include "Core/Wallet/Wallet.h"
#include "Source.h"
#include "engine/values/Random.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Rooms;
using Databases::Interior::InteriorItemsDb;

namespace {

// A new player among the furniture that is shipped.
struct RoomsTest : PlayerTest {
    // The catalogue and the service have to be there before a test calls Initialize, which sets up
    // the rooms of the player from them.
    RoomsTest() {
        CostSystem::RegisterTypes();
        InteriorItemsDb::Instance =
            Databases::CatalogueFile::Load<InteriorItemsDb>(BuiltAssets / "data/InteriorItems.json", ThrowJsonError);
        GameObject::Create("User")->AddComponent<UserService>();
        World::Update();
    }
    // The catalogue is static and would otherwise outlive this test and reach the next one.
    ~RoomsTest() override { InteriorItemsDb::Instance = nullptr; }

    // Both rooms are open.
    void Begin() {
        // Completed before Initialize, so that the office is open when the managers are set up.
        User->QuestsData->SilentlyCompleteQuest("office", "office.key");
        UserService::Instance->Initialize(User);
    }
    static Managers::ComputerManager& Computers() { return *UserService::Managers().ComputerManager; }
    static CustomizationManager& Furniture() { return *UserService::Managers().CustomizationManager; }
    static void Add(const char* id, Room room) {
        const auto computer = std::make_shared<ComputerSystem::Computer>();
        computer->ID = id;
        Computers().AddPC(computer, room);
    }
    // "AB__ C___": who stands where.
    static std::string Places() {
        std::string text;
        for (const Room room : {Room::Attic, Room::Office}) {
            if (!text.empty()) text += " ";
            for (const auto& computer : Computers()[room]) text += computer ? computer->ID : "_";
        }
        return text;
    }
};

}

TEST_F(RoomsTest, HaveASlotForEachKindOfFurniture) {
    std::set<std::string> ids;
    for (const Room room : {Room::Attic, Room::Office}) {
        std::set<std::string> kinds;
        const auto& items = (*InteriorItemsDb::Instance)[room];
        for (const FurnitureSlot& slot : RoomSlots(room)) {
            // Slot IDs are unique across both rooms, as ids is shared, while a kind has to be
            // unique just within its room.
            EXPECT_TRUE(ids.insert(slot.SlotId).second) << slot.SlotId;
            EXPECT_TRUE(kinds.insert(slot.PlaceModel).second) << slot.SlotId;
            if (slot.DefaultFurniture.empty()) continue;
            const auto item = items[slot.DefaultFurniture];
            EXPECT_TRUE(item && item->IsDefault && item->Type == slot.PlaceModel) << slot.SlotId;
        }
        // An item whose type has no slot could be bought but never placed.
        for (const auto& item : items) EXPECT_TRUE(kinds.contains(item->Type)) << item->ID;
    }
}

TEST_F(RoomsTest, GiveANewPlayerPlainFurnitureAndPlacesForComputers) {
    Begin();
    EXPECT_EQ(Places(), "____ ____");
    EXPECT_EQ(*(*User->RoomsData)[Room::Attic].ItemToPlace().Find("CSL-010"), "OR-001");
    EXPECT_EQ((*User->RoomsData)[Room::Office].ItemToPlace().Count(), 13);
    // Clearing a place stores an empty name for it. The second Begin finds that entry and so
    // doesn't put the default back.
    Furniture().SetNewItems(Room::Attic, {{"CSL-005", ""}, {"CSL-003", ""}});
    Begin();
    EXPECT_EQ(*(*User->RoomsData)[Room::Attic].ItemToPlace().Find("CSL-003"), "") << "What was cleared stays so";
}

TEST_F(RoomsTest, HaveNoPlacesUntilTheyAreOpen) {
    UserService::Instance->Initialize(User);
    // The closed office has no places at all, so nothing follows the space.
    EXPECT_EQ(Places(), "____ ");
    EXPECT_FALSE(Furniture().IsRoomOpened(Room::Office));
    Add("A", Room::Office);
    User->Change([](auto& user) { user.UnlockedSystemsData->Unlock("office"); });
    // A had asked for the closed office and was given the attic. Opening the office adds its four
    // places at once, without another Initialize, and leaves A where it is.
    EXPECT_EQ(Places(), "A___ ____");
}

TEST_F(RoomsTest, KeepTheirComputersWhenTheShelfIsReplaced) {
    Begin();
    Add("A", Room::Attic);
    Add("B", Room::Office);
    // OR-101 isn't bought yet, so the plain shelf with its four places stays.
    Furniture().SetNewItems(Room::Attic, {{"CSL-010", "OR-101"}});
    EXPECT_EQ(Places(), "A___ B___") << "It isn't the player's";
    (*User->RoomsData)[Room::Attic].AddBoughtItem("OR-101");
    Furniture().SetNewItems(Room::Attic, {{"CSL-010", "OR-101"}, {"CSL-011", ""}});
    // The larger shelf adds a fifth place to the attic. B was behind the attic's places in the
    // common list and still stays in the office.
    EXPECT_EQ(Places(), "A____ B___");
    EXPECT_EQ(*(*User->RoomsData)[Room::Attic].ItemToPlace().Find("CSL-011"), "");
    Furniture().SetNewItems(Room::Attic, {{"CSL-010", ""}});
    EXPECT_EQ(Places(), "A____ B___") << "A room needs a shelf";
}

// Old saves may name what is no longer made.
TEST_F(RoomsTest, CountAnUnknownShelfAsThePlainOne) {
    Begin();
    (*User->RoomsData)[Room::Attic].AddBoughtItem("OR-999");
    (*User->RoomsData)[Room::Attic].SetNewItem("CSL-010", "OR-999");
    EXPECT_EQ(Places(), "____ ____");
}

TEST_F(RoomsTest, TellThePlayerWhyAComputerCantBeMoved) {
    Begin();
    for (const char* id : {"A", "B", "C", "D"}) Add(id, Room::Office);
    // The four computers fill the office, so the move is refused even though this one already
    // stands there.
    Computers().MovePC(Computers().Computers().front(), Room::Office);
    EXPECT_EQ(Toasts.size(), 1u);
}

// A smaller shelf, a full room, an order's computer, a move: whatever happens, each computer is in exactly one place.
TEST_F(RoomsTest, NeverLoseAComputer) {
    Begin();
    for (const Room room : {Room::Attic, Room::Office}) {
        // Owning everything lets each shelf below be placed, so the shelves really change size
        // during the run.
        for (const auto& item : (*InteriorItemsDb::Instance)[room]) (*User->RoomsData)[room].AddBoughtItem(item->ID);
    }
    // The empty name tries to take the shelf away, which has to leave the places as they are.
    const std::vector<const char*> atticShelves{"OR-001", "OR-101", "OR-201", ""}, officeShelves{"Of-001", "Of-101", "Of-401", ""};
    for (int seed = 0; seed < 20; ++seed) {
        Random random(seed);
        // Computers left over from the last seed are still there, so the expected set starts from
        // them. New IDs begin with the seed, as in "3-17", and can't clash with theirs.
        std::set<std::string> owned;
        for (const auto& computer : Computers().Computers()) owned.insert(computer->ID);
        for (const auto& computer : User->Inventory->ComputerBoxes) owned.insert(computer->ID);
        for (int step = 0; step < 150; ++step) {
            const auto standing = Computers().Computers();
            // Picking from an empty list is avoided here; the steps that need a computer then do
            // nothing.
            const auto any = standing.empty() ? nullptr : random.Pick(standing);
            const Room room = random.Int(0, 2) ? Room::Attic : Room::Office;
            const int what = random.Int(0, 7);
            if (what < 2) {
                const bool isAttic = room == Room::Attic;
                Furniture().SetNewItems(room, {{isAttic ? "CSL-010" : "OSL-007", random.Pick(isAttic ? atticShelves : officeShelves)}});
            } else if (what < 4) {
                const std::string id = Format("{0}-{1}", seed, step);
                Add(id.c_str(), room);
                owned.insert(id);
            } else if (what == 4 && any) {
                Computers().MovePC(any, room);
            } else if (what == 5 && any) {
                // Taken out before the call, so a removal that was refused would show up as a
                // computer too many.
                owned.erase(any->ID);
                random.Int(0, 2) ? Computers().Remove(any) : Computers().Disassemble(any);
            } else if (what == 6 && User->Inventory->ComputerBoxes.Count() > 0) {
                // The computer comes from a box and goes back into one if both rooms are full.
                // Either way it is still owned.
                Computers().AddPC(User->Inventory->ComputerBoxes[0], room);
            }
            // A multiset keeps duplicates, so a computer that is both in a room and in a box
            // appears twice and fails. Both sets are sorted alike, which lets them be compared in
            // order.
            std::multiset<std::string> found;
            for (const auto& computer : Computers().Computers()) found.insert(computer->ID);
            for (const auto& computer : User->Inventory->ComputerBoxes) found.insert(computer->ID);
            ASSERT_THAT(found, testing::ElementsAreArray(owned)) << "seed " << seed << ", step " << step << ", " << what;
            ASSERT_LE(std::ssize(Computers().Computers()), Computers().GetTotalPCsCapacity());
        }
    }
}

TEST_F(RoomsTest, FollowTheQuestThatOpensThem) {
    UserService::Instance->Initialize(User);
    // The lock names the quest "cleared" of "office". Each manager below lives for one statement:
    // what it opens is kept with the player, which is why the service's own manager sees it.
    const std::vector<RoomLockInfo> locks{{Room::Office, "office", "cleared", "office"}};
    { CustomizationManager(Session, Computers(), locks); }
    EXPECT_FALSE(Furniture().IsRoomOpened(Room::Office));
    User->QuestsData->SilentlyCompleteQuest("office", "cleared");
    { CustomizationManager(Session, Computers(), locks); }
    EXPECT_TRUE(Furniture().IsRoomOpened(Room::Office));
    // Whoever has a room keeps it, whatever opens it for others.
    const std::vector<RoomLockInfo> later{{Room::Office, "office", "another", "office"}};
    { CustomizationManager(Session, Computers(), later); }
    EXPECT_TRUE(Furniture().IsRoomOpened(Room::Office));
}

TEST_F(RoomsTest, TakeThePriceOfFurnitureOnce) {
    Begin();
    const auto shelf = InteriorItemsDb::Instance->Attic["OR-101"], given = InteriorItemsDb::Instance->Attic["OR-001"];
    User->Wallet->SOFT.SetValue(3300);
    EXPECT_TRUE(Furniture().BuyItem(Room::Attic, *shelf));
    EXPECT_FALSE(Furniture().BuyItem(Room::Attic, *shelf));
    EXPECT_FALSE(Furniture().BuyItem(Room::Attic, *given));
    EXPECT_FALSE(Furniture().BuyItem(Room::Attic, *InteriorItemsDb::Instance->Attic["OR-102"]));
    // The shelf took 3200 of the 3300. The second purchase, the default shelf and OR-102 are
    // refused without touching the remaining 100.
    EXPECT_EQ(User->Wallet->SOFT.Value(), 100);
    EXPECT_TRUE(Furniture().IsItemBought(Room::Attic, *shelf));
}
