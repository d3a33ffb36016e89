/*
 * Tries single managers on a test user, mostly with requests they have to refuse. A refusal shows
 * in up to three ways: the call returns false, the reason lands in Refusals, and a text for the
 * player lands in Toasts. Both lists are compared in order and in full, so one message too many
 * fails as well.
 */
#include "Core/Inventory/Inventory.h"
#include "Core/Locks/UnlockMechanincsManager.h"
#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/PlayerTest.h"
#include "Core/Profile/Information.h"
#include "Core/Profile/InformationManager.h"
#include "Core/Session/ActionNotify.h"
#include "Core/Story/EncryptedStoryManager.h"
#include "Core/Wallet/Wallet.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Managers;
using testing::ElementsAre;
using testing::IsEmpty;

using ManagersTest = PlayerTest;

TEST_F(ManagersTest, TellThePlayerWhyWhereHeHasToKnow) {
    // Only the key is given; the toast shows it under ROOMS.
    ActionNotify().Notify("room_has_no_space");
    // Without the texts a key stands for itself.
    EXPECT_THAT(Toasts, ElementsAre("ROOMS/room_has_no_space "));
}

TEST_F(ManagersTest, RefuseSilentlyWithoutASink) {
    // A session put together by hand, with a null pointer in place of the sink. The refusal must
    // still come back as false.
    EncryptedStoryManager story({User, {}, nullptr});
    EXPECT_FALSE(story.SetFloppyDecrypted("F1"));
}

TEST_F(ManagersTest, DecryptAFloppyOnceItIsFound) {
    EncryptedStoryManager story(Session);
    // Not found yet, which gives the first of the two reasons below; adding the floppy a second
    // time gives the other.
    EXPECT_FALSE(story.SetFloppyDecrypted("F1"));
    story.AddFloppy("F1");
    story.AddFloppy("F1");
    EXPECT_TRUE(story.SetFloppyDecrypted("F1"));
    // The answer isn't wanted here. Asking resets it, so the next question is about the second
    // decryption alone, which succeeds but has nothing new to save.
    WasSaved();
    EXPECT_TRUE(story.SetFloppyDecrypted("F1"));
    EXPECT_FALSE(WasSaved());
    EXPECT_THAT(Refusals->Reasons, ElementsAre("floppy_not_found", "floppy_already_added"));
}

TEST_F(ManagersTest, TakeANicknameOfThreeToTwentyCharacters) {
    InformationManager information(Session);
    // The first has three characters in four bytes, as the last one takes two.
    const std::string three = "Bo\xC3\xB6", twenty(20, 'a');
    EXPECT_TRUE(information.SetNickName(three));
    EXPECT_TRUE(information.SetNickName(twenty));
    // An emoji counts as two.
    for (const std::string& name : {std::string(), std::string("Bo"), twenty + "a", std::string(18, 'a') + "b\xF0\x9F\x90\xB1"})
        EXPECT_FALSE(information.SetNickName(name)) << name;
    // None of the refused names has replaced the last good one.
    EXPECT_EQ(User->Information->NickName, twenty);
    // One toast for each refused name, in order. The last comes to 18 + 1 + 2 = 21, one too many,
    // though it has only 20 characters.
    EXPECT_THAT(Toasts, ElementsAre("GLOBAL_UI/empty_nickname ", "GLOBAL_UI/short_nickname ", "GLOBAL_UI/long_nickname ",
                                    "GLOBAL_UI/long_nickname "));
}

TEST_F(ManagersTest, PutAPictureTogetherFromItsLayers) {
    using Layer = InformationManager::Layer;
    InformationManager information(Session);
    // Gives the sprites from back to front, whatever order a change names its layers in.
    const auto sprites = [](const UserSystem::ProfilePicture& picture) {
        return std::array{InformationManager::GetSprite(picture, Layer::Background), InformationManager::GetSprite(picture, Layer::Avatar),
                          InformationManager::GetSprite(picture, Layer::Frame)};
    };
    // Whoever has chosen nothing has a face, but no frame.
    EXPECT_THAT(sprites(User->Information->ProfilePicture), ElementsAre("back-plain", "face-mina", ""));
    // The background isn't mentioned and so stays as it was.
    information.ChangePicture({{Layer::Avatar, "3"}, {Layer::Frame, "1"}});
    EXPECT_THAT(sprites(User->Information->ProfilePicture), ElementsAre("back-plain", "ava-soot", "frame-ears"));
    // Background 2 exists, as the last check shows, but the avatar is refused and the whole change
    // with it.
    EXPECT_THROW(information.ChangePicture({{Layer::Background, "2"}, {Layer::Avatar, ""}}), ArgumentException);
    EXPECT_THAT(sprites(User->Information->ProfilePicture), ElementsAre("back-plain", "ava-soot", "frame-ears"));
    // Read from a text with the layers in order: an unknown avatar and a missing frame give no
    // sprite instead of an error.
    EXPECT_THAT(sprites(UserSystem::ProfilePicture("2:from later")), ElementsAre("back-rays", "", ""));
}

TEST_F(ManagersTest, OpenAFreeLootBoxOnce) {
    using enum UserSystem::LootBoxType;
    LootBoxesManager boxes(Session);
    for (const auto type : {Rare, Epic, Rare}) User->Inventory->LootBoxes.Add(std::make_shared<UserSystem::LootBoxInfo>(type));
    EXPECT_EQ(boxes.CountFreeLootBoxes(Rare), 2);
    EXPECT_EQ(boxes.GetFreeLootBox(Basic), nullptr);
    const auto box = boxes.GetFreeLootBox(Rare);
    // An equal copy won't do: the box must be the very object that the user holds.
    EXPECT_FALSE(boxes.OpenFreeLootBox(std::make_shared<UserSystem::LootBoxInfo>(*box)));
    EXPECT_TRUE(boxes.OpenFreeLootBox(box));
    EXPECT_FALSE(boxes.OpenFreeLootBox(box));
    // Of two, one was opened; the refused attempts took none.
    EXPECT_EQ(boxes.CountFreeLootBoxes(Rare), 1);
}

TEST_F(ManagersTest, SellNoMechanicThatIsOpen) {
    using UnLockMechanics::UnlockMechanincsManager;
    UnlockMechanincsManager mechanics(Session);
    // Plenty of money, so no refusal can be for want of it.
    User->Wallet->SOFT.SetValue(1e6);
    EXPECT_FALSE(mechanics.UnlockMechanic("Shop"));
    EXPECT_FALSE(mechanics.UnlockMechanic("Cellar"));
    EXPECT_TRUE(mechanics.LockMechanic("Shop"));
    // Neither the refusals nor the locking moved any money.
    EXPECT_EQ(User->Wallet->SOFT, 1e6);
    EXPECT_THAT(Refusals->Reasons, ElementsAre("Mechanic 'Shop' is already unlocked.", "Mechanic 'Cellar' not found."));
    EXPECT_EQ(UnlockMechanincsManager::GetMechanicInfo("DarkMarket")->NameTranslationKey(), "LOCKED_MECHANIC/dark_market.name");
}
