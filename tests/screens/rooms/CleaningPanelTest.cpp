/*
 * Plays through the attic's clean-up panel by taps and compares three things: the wallet, the
 * sprites in the room and the saved list of cleaned trash. Open brings the panel up, and Clear
 * depends on it, because the trash keys it taps belong to the panel. Some tests call Enter instead
 * and look at what the room itself offers.
 */
#include "screens/rooms/ComputersTest.h"

#include "Core/Rooms/DirtyItems.h"
#include "Core/Rooms/RoomsInfo.h"
#include "Core/Wallet/Wallet.h"
#include "foundation/ui/ExceptionPanel.h"

using testing::ElementsAre;

namespace Wirecat {

namespace {

struct CleaningPanelTest : ComputersTest {
    static GameObject* Piece(const char* name) { return Find("AtticRoom")->Find(name); }
    void Open() {
        Tap(Driver::Find("ClearUp"));
        Wait(1);
    }
    void Clear(const char* piece) {
        // The first tap picks the piece and the second answers Clean, so the question needs its
        // moment to appear in between.
        Tap(Driver::Find(std::string("trash-") + piece));
        Wait(0.3);
        Tap(Find("Clean"));
        Wait(0.5);
    }
};

}

TEST_F(CleaningPanelTest, TakesAwayWhatIsTappedAndPaidFor) {
    User->Wallet->SOFT.SetValue(100);
    Add("CS-01", Room::Attic);
    Save("clean-sign");
    Open();
    EXPECT_EQ(Piece("Chair")->Find("Model")->GetComponent<Sprite>()->Name(), "grey://interior-OR-004");
    Tap(Driver::Find("trash-pizza"));
    Wait(0.3);
    Save("clean-ask");
    Tap(Find("Clean"));
    Wait(0.5);
    EXPECT_FALSE(Piece("pizza")->IsActive());
    Save("clean-found");
    EXPECT_EQ(User->Wallet->SOFT.Value(), 70);
    Clear("laundry");
    EXPECT_EQ(Piece("ArmChair")->Find("Model")->GetComponent<Sprite>()->Name(), "grey://interior-OR-005");
    // Pizza took 30 of the 100 coins and laundry 60 of the remaining 70, which leaves 10 for the
    // papers.
    Clear("papers");
    EXPECT_TRUE(Piece("papers")->IsActive()) << "Ten coins are not enough";
    Tap(Find("Close"));
    Wait(1);
    Save("clean-end");
    EXPECT_EQ(Piece("Chair")->Find("Model")->GetComponent<Sprite>()->Name(), "interior-OR-004");
    EXPECT_EQ((*User->RoomsData)[Room::Attic].CleanedTrash().Count(), 2);
}

TEST_F(CleaningPanelTest, LeavesWhatLiesBelowSomethingElse) {
    User->Wallet->SOFT.SetValue(1000);
    Open();
    // With 1000 coins money cannot be the obstacle: the drip stays until the laundry above it is
    // gone.
    Clear("drip");
    EXPECT_TRUE(Piece("drip")->IsActive());
    Clear("laundry");
    Clear("drip");
    EXPECT_FALSE(Piece("drip")->IsActive());
}

TEST_F(CleaningPanelTest, IsStillOfferedBesideAToast) {
    Enter();
    ExceptionPanel::SpawnGoodNews("A floppy.");
    Wait(0.5);
    EXPECT_TRUE(Driver::Find("ExceptionPanel"));
    EXPECT_TRUE(Driver::Find("ClearUp"));
}

TEST_F(CleaningPanelTest, IsNoLongerOfferedInACleanRoom) {
    // Marked before Enter, so that the scene is entered with nothing left to clear.
    for (const auto& item : Core::Rooms::DirtyItems(Room::Attic)) (*User->RoomsData)[Room::Attic].SetTrashCleaned(item.Id);
    Enter();
    EXPECT_FALSE(Driver::Find("ClearUp"));
    EXPECT_FALSE(Piece("pizza")->IsActive());
    Save("clean-room");
    EXPECT_THAT(Errors, ElementsAre());
}

}
