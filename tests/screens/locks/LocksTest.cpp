/*
 * Builds small scenes out of layout text, then opens and closes parts of the game to see what
 * hangs on them change. A gate names the actions to run, and each action names the object it
 * changes, so one Lock or Unlock in the player's record reaches a whole group. The last test opens
 * the offer for such a part with the layouts from the assets folder.
 */
#include "screens/SessionTest.h"

#include "Core/Locks/Locks.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Control.h"
#include "screens/RegisterTypes.h"
#include "screens/locks/LockedMechanic.h"
#include "screens/locks/LockedMechanicPopUp.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace Wirecat {

namespace {

struct LocksTest : SessionTest {
    LocksTest() { RegisterScreenTypes(); }

    static float AlphaOf(const GameObject* object) { return object->GetComponent<CanvasGroup>()->Alpha(); }
};

}

TEST_F(LocksTest, AGateChangesItsObjectsWithItsPartOfTheGame) {
    auto& systems = *User->UnlockedSystemsData;
    // The shop is locked before the scene is built, so the gate has to find it closed from the
    // start.
    systems.Lock("shop");
    GameObject* root = Build(R"(
        <Object name="Shop" component="LockObject" _systemId="shop" _lockActions="Fade, Grey, Sign, Off" _unlockActions="Fade, Grey, Sign, Off"/>
        <Object name="Orders" component="LockObject" _systemId="orders" _lockActions="Away" _unlockActions="Away"/>
        <Object name="Fade" component="CanvasValueAction" _selectable="Group"/>
        <Object name="Grey" component="SelectableInteractableAction" _selectable="Key"/>
        <Object name="Sign" component="ObjectActiveAction" _target="Closed" _iverted="true"/>
        <Object name="Off" component="BehaviourEnableAction" _behaviour="Picture"/>
        <Object name="Away" component="ObjectActiveAction" _target="Board"/>
        <Object name="Group" component="CanvasGroup"><Key name="Key" width="100" height="100"/></Object>
        <Object name="Closed" active="false"/>
        <Image name="Picture"/>
        <Object name="Board" active="false"/>)");
    // All four of the shop's actions must agree. Closed means the group at alpha 0.2, a dead key
    // and no picture, while the sign shows because its action is inverted.
    const auto expectClosed = [&](bool isClosed) {
        EXPECT_EQ(AlphaOf(root->Find("Group")), isClosed ? 0.2f : 1);
        EXPECT_EQ(root->Find("Key")->GetComponent<Control>()->IsInteractable(), !isClosed);
        EXPECT_EQ(root->Find("Closed")->IsActive(), isClosed);
        EXPECT_EQ(root->Find("Picture")->GetComponent<Image>()->IsEnabled(), !isClosed);
    };
    expectClosed(true);
    EXPECT_FALSE(root->Find("Board")->IsActive()) << "What is open stays as its layout has it";
    systems.Unlock("shop");
    expectClosed(false);
    // Locking the orders must not touch what belongs to the shop.
    systems.Lock("orders");
    expectClosed(false);
    systems.Lock("shop");
    expectClosed(true);
}

TEST_F(LocksTest, APadlockJumpsOffWhatIsOpenAndComesBack) {
    auto& mechanics = *User->UnlockedMechanicsData;
    GameObject* root = Build(R"(
        <MechanicLock name="Lock" id="Shop" left="800" top="500"/>
        <Object name="Gate" component="MechanicLockObject" _mechanicId="Shop" _lockActions="Notice" _unlockActions="Notice"/>
        <Object name="Notice" component="ObjectActiveAction" _target="Closed" _iverted="true"/>
        <Object name="Closed"/>)");
    GameObject* lock = root->Find("Lock");
    // The sign is active in the layout, yet the open gate has already switched it off.
    EXPECT_FALSE(root->Find("Closed")->IsActive());
    // The picture is taken 0.1 seconds in; by 1.1 seconds the lock must be gone.
    Wait(0.1);
    Save("mechanic-lock");
    Wait(1);
    EXPECT_FALSE(lock->IsActive());
    mechanics.Lock("Mining");
    EXPECT_FALSE(lock->IsActive());
    mechanics.Lock("Shop");
    // Coming back takes no wait, unlike going away.
    EXPECT_TRUE(lock->IsActive());
    EXPECT_TRUE(root->Find("Closed")->IsActive());
    Wait(7);
    // It is only a picture of a lock as long as the player's record calls everything open.
    Tap(lock->Find("Key"));
    EXPECT_EQ(Driver::Find("LockedMechanicPopUp"), nullptr);
    mechanics.Unlock("Shop");
    Wait(1);
    EXPECT_FALSE(lock->IsActive());
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(LocksTest, WhatCanBeBoughtIsOfferedWithItsPrice) {
    Layout::SetFolder(Home / "assets/layouts");
    // The Ref turns false once the window is gone, which the last check relies on.
    const Ref<LockedMechanicPopUp> offer = LockedMechanicPopUp::Open("Shop");
    ASSERT_TRUE(offer);
    EXPECT_EQ(LockedMechanicPopUp::Open("Shop"), offer.Get()) << "There is one at a time";
    Wait(0.5);
    Save("mechanic-offer");
    EXPECT_NE(Driver::Find("\"JUNO’S SHOP\""), nullptr);
    // The expected price is formatted here too, so the test holds whatever sign groups the
    // thousands.
    EXPECT_EQ(offer->Object()->Find("Amount")->GetComponent<Label>()->Text(), Format("{0:N0}", 1500));
    Tap(Driver::Find("Unlock"));
    Wait(0.5);
    EXPECT_TRUE(offer) << "It is open already, so nothing was sold";
    EXPECT_THAT(Errors, ElementsAre("Mechanic 'Shop' is already unlocked."));
    Tap(Driver::Find("Close"));
    Wait(0.5);
    EXPECT_FALSE(offer);
}

}
