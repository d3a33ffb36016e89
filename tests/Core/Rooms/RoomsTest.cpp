#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/Locks/Locks.h"
#include "Core/PlayerTest.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Rooms/CustomizationManager.h"
#include "Core/Rooms/RoomSlots.h"
#include "Core/Rooms/RoomsInfo.h"
#include "Core/Session/UserService.h"
#include "Source.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Rooms;
using Databases::Interior::InteriorItemsDb;

namespace {

// A new player among the furniture that is shipped.
struct RoomsTest : PlayerTest {
    RoomsTest() {
        CostSystem::RegisterTypes();
        InteriorItemsDb::Instance =
            Databases::CatalogueFile::Load<InteriorItemsDb>(BuiltAssets / "data/InteriorItems.json", ThrowJsonError);
        GameObject::Create("User")->AddComponent<UserService>();
        World::Update();
    }
    ~RoomsTest() override { InteriorItemsDb::Instance = nullptr; }

    void Begin() { UserService::Instance->Initialize(User); }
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
            EXPECT_TRUE(ids.insert(slot.SlotId).second) << slot.SlotId;
            EXPECT_TRUE(kinds.insert(slot.PlaceModel).second) << slot.SlotId;
            if (slot.DefaultFurniture.empty()) continue;
            const auto item = items[slot.DefaultFurniture];
            EXPECT_TRUE(item && item->IsDefault && item->Type == slot.PlaceModel) << slot.SlotId;
        }
        for (const auto& item : items) EXPECT_TRUE(kinds.contains(item->Type)) << item->ID;
    }
}

TEST_F(RoomsTest, GiveANewPlayerPlainFurnitureAndPlacesForComputers) {
    Begin();
    EXPECT_EQ(Places(), "____ ____");
    EXPECT_EQ(*(*User->RoomsData)[Room::Attic].ItemToPlace().Find("CSL-010"), "OR-001");
    EXPECT_EQ((*User->RoomsData)[Room::Office].ItemToPlace().Count(), 13);
    Furniture().SetNewItems(Room::Attic, {{"CSL-005", ""}, {"CSL-003", ""}});
    Begin();
    EXPECT_EQ(*(*User->RoomsData)[Room::Attic].ItemToPlace().Find("CSL-003"), "") << "What was cleared stays so";
}

TEST_F(RoomsTest, HaveNoPlacesUntilTheyAreOpen) {
    User->UnlockedSystemsData->Lock("office");
    Begin();
    EXPECT_EQ(Places(), "____ ");
    EXPECT_FALSE(Furniture().IsRoomOpened(Room::Office));
    Add("A", Room::Office);
    User->Change([](auto& user) { user.UnlockedSystemsData->Unlock("office"); });
    EXPECT_EQ(Places(), "A___ ____");
}

TEST_F(RoomsTest, KeepTheirComputersWhenTheShelfIsReplaced) {
    Begin();
    Add("A", Room::Attic);
    Add("B", Room::Office);
    Furniture().SetNewItems(Room::Attic, {{"CSL-010", "OR-101"}});
    EXPECT_EQ(Places(), "A___ B___") << "It isn't the player's";
    (*User->RoomsData)[Room::Attic].AddBoughtItem("OR-101");
    Furniture().SetNewItems(Room::Attic, {{"CSL-010", "OR-101"}, {"CSL-011", ""}});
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
    Computers().MovePC(Computers().Computers().front(), Room::Office);
    EXPECT_EQ(Toasts.size(), 1u);
}
