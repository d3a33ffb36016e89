/*
 * Furnishes the rooms through the customization panel and compares what is seen with what is
 * saved. A test usually goes Open, Choose for a place, Take for a piece, perhaps Buy, then Close.
 * Seen reads the sprite in the attic and Placed the player's room data; the two may differ while a
 * piece is merely being tried. The last test goes round the panel and puts the catalogue's sets
 * straight onto the places for pictures.
 */
#include "screens/rooms/ComputersTest.h"

#include "Core/Rooms/RoomsInfo.h"
#include "Core/Wallet/Wallet.h"
#include "screens/rooms/CustomizationPanel.h"
#include "screens/rooms/DirtyItemView.h"

using testing::ElementsAre;

namespace Wirecat {

namespace {

struct CustomizationPanelTest : ComputersTest {
    void Open() {
        PrefabsService::OpenUI("CustomizationPanel", PrefabType::Local);
        Wait(1);
    }
    void Choose(const char* place) {
        for (const GameObject* key : Find("Kinds")->Children()) {
            // A key may have no place behind it, hence the null check before the names are
            // compared.
            const auto* handler = key->GetComponent<CategoryButton>()->Place();
            if (handler && handler->Object()->Name == place) Tap(key);
        }
        Wait(0.5);
    }
    void Take(const std::string& furnitureId) {
        for (auto* tile : Find("List")->GetComponentsInChildren<CustomizationButton>()) {
            // A tile without an item counts as the empty id, so Take("") picks the one that leaves
            // the place bare.
            if ((tile->Item() ? tile->Item()->ID : "") != furnitureId) continue;
            // The tile may lie outside the visible part of the list, so it is scrolled into view
            // and given time to settle before the tap.
            Find("Items")->GetComponent<ScrollView>()->Reveal(*tile->Object());
            Wait(0.5);
            Tap(tile->Object());
        }
        Wait(0.5);
    }
    void Close() { Tap(Find("Close")), Wait(1); }
    static std::string Seen(const char* place) { return Find("AtticRoom")->Find(place)->Find("Model")->GetComponent<Sprite>()->Name(); }
    // The result of Find is dereferenced at once, so the slot must already have an entry.
    std::string Placed(const char* slot) { return *(*User->RoomsData)[Room::Attic].ItemToPlace().Find(slot); }
};

}

TEST_F(CustomizationPanelTest, ShowsAtOnceWhatIsTriedAndKeepsWhatIsBought) {
    // OR-202 costs 3800, so 200 coins are left. Taking it again later must not charge a second
    // time, which the check near the end proves.
    User->Wallet->SOFT.SetValue(4000);
    Open();
    Save("furnish-begin");
    Choose("OSTable");
    Take("OR-202");
    EXPECT_EQ(Seen("OSTable"), "interior-OR-202");
    Save("furnish-try");
    Tap(Find("Buy"));
    Wait(0.5);
    Save("furnish-bought");
    EXPECT_FALSE(Find("Info")->IsActive());
    Take("OR-402");
    Tap(Find("Info"));
    Wait(1);
    EXPECT_TRUE(Find("SetInfo")->IsActive());
    Save("furnish-set");
    // The set's window goes away by itself: it is there one second after the tap and gone after
    // another 3.5.
    Wait(3.5);
    EXPECT_FALSE(Find("SetInfo")->IsActive());
    Take("OR-202");
    EXPECT_EQ(User->Wallet->SOFT.Value(), 200);
    Choose("Chair");
    // Tried but not bought, so Close has to bring the old chair back.
    Take("OR-204");
    Close();
    EXPECT_EQ(Seen("OSTable"), "interior-OR-202");
    EXPECT_EQ(Seen("Chair"), "interior-OR-004") << "It was never bought";
    EXPECT_EQ(Placed("CSL-009"), "OR-202");
}

TEST_F(CustomizationPanelTest, KeepsWhatWasBoughtWhenTheGameIsLeft) {
    User->Wallet->SOFT.SetValue(4000);
    Open();
    Choose("OSTable");
    Take("OR-202");
    Tap(Find("Buy"));
    // The game is left while the panel is still open, so the purchase must reach the room data
    // without the help of Close.
    Program->OnQuit();
    EXPECT_EQ(Placed("CSL-009"), "OR-202");
    Close();
}

TEST_F(CustomizationPanelTest, IsLedByTapsOnFurniture) {
    Open();
    Tap(Find("AtticRoom")->Find("Rug")->Find("Model"));
    Wait(0.5);
    EXPECT_TRUE(Find("Strip")->IsActive());
    Take("");
    EXPECT_EQ(Seen("Rug"), "");
    Save("furnish-empty");
    Close();
    // An emptied place is saved as an empty id, not as a missing entry.
    EXPECT_EQ(Placed("CSL-011"), "");
}

TEST_F(CustomizationPanelTest, IsLedByTapsOnEmptyPlacesToo) {
    const auto chosen = [this](const char* place) {
        Tap(Find("AtticRoom")->Find(place)->Find("Free"));
        Wait(0.5);
        const auto isOn = [&](GameObject* key) { return key->Name == place && key->Find("Cap")->IsActive(); };
        // Read before the tap on the wall, which drops the choice again so that the next place
        // starts from nothing chosen.
        const bool isChosen = std::ranges::any_of(Find("Kinds")->Children(), isOn);
        // The wall means none of the furniture.
        UiTest::Tap(Eye().ToRoot({420, 100}));
        Wait(0.5);
        return isChosen;
    };
    Open();
    for (const char* place : {"TopNeon", "NightStandPoster", "WallShelf", "Carpet", "Nightstand"}) EXPECT_TRUE(chosen(place)) << place;
    EXPECT_FALSE(Driver::Find("ExceptionPanel"));
    // The trunk covers a place, so the tap opens no strip of furniture and is answered with the
    // reason instead.
    Tap(Driver::Find("trash-trunk"));
    Wait(0.5);
    EXPECT_FALSE(Find("Strip")->IsActive());
    EXPECT_TRUE(Driver::Find("\"In the way: Trunk. Clear it up first.\""));
    Save("furnish-covered");
}

TEST_F(CustomizationPanelTest, StaysInTheRoomWhenSomebodyTapsBesideIt) {
    const auto tapTwice = [this] {
        const float size = Eye().Size();
        // One frame between the taps makes them a double tap; the size of the view tells
        // afterwards whether it moved nearer.
        for (int i = 0; i < 2; ++i) UiTest::Tap({1780, 640}), Frames(1);
        Wait(1.5);
        return Eye().Size() != size;
    };
    Open();
    EXPECT_FALSE(tapTwice());
    Close();
    // The same taps without the panel do change the view, which shows that the first check did not
    // pass just because they missed.
    EXPECT_TRUE(tapTwice()) << "Otherwise that is how one comes nearer";
}

TEST_F(CustomizationPanelTest, KeepsAShelfThatTheComputersNeed) {
    (*User->RoomsData)[Room::Attic].AddBoughtItem("OR-101");
    (*User->RoomsData)[Room::Attic].SetNewItem("CSL-010", "OR-101");
    // Five computers are more than the four places the attic starts with, so going back to OR-001
    // is refused with a message and the bigger shelf stays.
    for (int i = 0; i < 5; ++i) Add("CS-04", Room::Attic);
    Open();
    Choose("PCShelf");
    Take("OR-001");
    EXPECT_EQ(Seen("PCShelf"), "interior-OR-101");
    Save("furnish-shelf");
    EXPECT_TRUE(Driver::Find("ExceptionPanel"));
}

// Each set in the room, to look at.
TEST_F(CustomizationPanelTest, HasAPlaceForEveryPieceOfTheCatalogue) {
    // Dirt and its signs are hidden so that the pictures show the furniture.
    for (auto* piece : World::SceneRoot()->GetComponentsInChildren<DirtyItemView>()) piece->Object()->SetActive(false);
    for (const char* sign : {"AtticDirt", "OfficeDirt"}) Find(sign)->SetActive(false);
    for (const Room room : {Room::Attic, Room::Office}) {
        Focus().Focus(Of(room).FocusData(), false, 0);
        Wait(1.1);
        const auto& controller = *Of(room).GetComponent<CustomizationController>();
        for (const char* set : {"START SETUP", "SCANDINAVIAN SETUP", "RETRO SETUP", "INDUSTRIAL SETUP", "CYBERPUNK SETUP"}) {
            for (const auto& item : (*Core::Databases::Interior::InteriorItemsDb::Instance)[room]) {
                // Nothing is cleared between sets: a place for which a set has no piece keeps what
                // it showed before.
                if (item->Set != set) continue;
                const auto place =
                    std::ranges::find(controller.Places(), item->Type, [](const auto& known) { return known->Object()->Name; });
                // A piece whose type matches no place ends the test here with its id, before the
                // iterator is dereferenced.
                ASSERT_NE(place, controller.Places().end()) << item->ID;
                (*place)->Show(item->ID);
            }
            Frames(2);
            // Five letters are enough to tell the sets apart: "SCANDINAVIAN SETUP" in the attic
            // becomes set-SCAND-attic.
            Save(std::string("set-") + std::string(set).substr(0, 5) + (room == Room::Attic ? "-attic" : "-office"));
        }
    }
    EXPECT_THAT(Errors, ElementsAre());
}

}
