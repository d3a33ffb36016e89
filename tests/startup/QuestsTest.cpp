/*
 * The quests are checked in two ways. Some tests walk through the loaded stories, characters and
 * places and ask whether each has its texts, pictures and valid rewards. The others play: they set
 * a quest's progress directly instead of doing the work, then press through comics, dialogs and
 * rewards as a player would, and some start a second game on the same Device to see what was kept.
 * Tests that need the comics and dialogs ask for them with the second argument of Play, as they
 * are off otherwise.
 */
#include "Play.h"

#include "Core/Catalogue/CatalogueFile.h"
#include "Core/City/LoreNotes.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Locks/Locks.h"
#include "Core/Quests/RequirementKinds.h"
#include "Core/Rewards/ItemRewards.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/Statistics/Statistics.h"
#include "backend/core/Device.h"
#include "engine/app/Driver.h"
#include "engine/data/EnumNames.h"
#include "engine/draw/Canvas.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/hud/MainUIController.h"
#include "screens/quests/DialogPanel.h"
#include "screens/quests/QuestsService.h"

using namespace Wirecat;
using Core::UserSystem::User;

namespace {

// Goes by what Translate gives for a key without a text: the key itself with a space after it. If
// that changes, each key passes for told.
bool IsTold(const std::string& key) { return QuelvoLocalization::Translate(key) != key + " "; }

// The quest that the player is at in the main story.
QuestsService::QuestPointer Current() { return QuestsService::Instance->ActiveQuests().front(); }

}

TEST(Quests, HaveAllTheirTextsPicturesAndRewards) {
    const Device device;
    Play play;
    play("wait for Play");
    const auto dialogs = Core::Databases::CatalogueFile::Load<DialogsDb>(QUELVOAPI::Device::Resources / "Dialogs.json");
    for (const auto& story : QuestsService::Instance->QuestsManager().Stories().Stories) {
        for (const auto& chapter : story->Chapters) {
            EXPECT_TRUE(IsTold("QUESTS/" + chapter->Identifier + "_done")) << chapter->UniqueId;
            for (const auto& quest : chapter->Quests) {
                EXPECT_TRUE(IsTold(quest->TranslationKey() + "_name")) << quest->Name;
                EXPECT_TRUE(IsTold(quest->TranslationKey() + "_description")) << quest->Name;
                EXPECT_TRUE(CharacterLook::Of(quest->Character)) << quest->Name;
                EXPECT_FALSE(quest->Requirements.empty()) << quest->Name;
                for (const auto& requirement : quest->Requirements) {
                    std::vector<std::string> args;
                    // The key is all that counts here. What GetTranslationKey puts into args for
                    // the sentence isn't looked at, but the call needs a place for it.
                    EXPECT_TRUE(IsTold(requirement->GetTranslationKey(args))) << quest->Name;
                }
                EXPECT_NO_THROW(Core::RewardsSystem::Reward::Check(quest->Rewards)) << quest->Name;
                EXPECT_NO_THROW(Core::RewardsSystem::Reward::Check(quest->InitialEquipment)) << quest->Name;
                // After the end of the tale nobody says anything for a while.
                EXPECT_EQ(!dialogs->GetDialog(*quest), quest->Name == "road.coin") << quest->Name;
                for (const std::string& ending : {"", DialogsDb::WhenDone}) {
                    const Dialog* dialog = dialogs->GetDialog(*quest, ending);
                    // A quest may lack a dialog for one of the endings. The null pointer then
                    // stops the loop before the size is asked for.
                    for (std::size_t line = 0; dialog && line < dialog->size(); line++) {
                        const std::string key =
                            DialogsDb::GetTranslationKey(Engine::Text::Upper(chapter->Identifier), quest->DialogName() + ending, line);
                        EXPECT_TRUE(IsTold(key)) << key;
                        EXPECT_TRUE(CharacterLook::Of((*dialog)[line].CharacterName)) << key;
                    }
                }
            }
        }
    }
    EXPECT_THAT(play.Errors, testing::IsEmpty());
}

TEST(Quests, AreToldByPeopleWithNamesAndFaces) {
    const Device device;
    Play play;
    play("wait for Play");
    using Core::Quests::Characters;
    for (const auto& person : EnumNames::Of<Characters>().Entries()) {
        const auto* look = CharacterLook::Of(static_cast<Characters>(person.Value));
        if (person.Value == 0) continue;
        // An assertion rather than an expectation, because the look is dereferenced below. The
        // entry with the value 0 has been passed over by then and needs no look.
        ASSERT_TRUE(look) << person.Name;
        EXPECT_TRUE(IsTold("NAME/" + Engine::Text::Lower(std::string(person.Name)))) << person.Name;
        EXPECT_TRUE(Canvas::Instance->Has(look->Face())) << person.Name;
        for (const auto& emotion : EnumNames::Of<Emotion>().Entries())
            EXPECT_TRUE(Canvas::Instance->Has(look->Bust(static_cast<Emotion>(emotion.Value)))) << person.Name << " " << emotion.Name;
    }
}

TEST(Quests, CallPlacesWhatTheirSignsInTheCitySay) {
    const Device device;
    Play play;
    play("wait for Play");
    for (const char* language : {"en", "de"}) {
        QuelvoLocalization::ChangeLanguage(language);
        for (const auto& place : EnumNames::Of<Core::City::LoreNotes>().Entries()) {
            Core::Quests::MapActivityOpen visit;
            visit.Place = static_cast<Core::City::LoreNotes>(place.Value);
            // Any stands for no single place, so there is no sign to compare with.
            if (visit.Place == Core::City::LoreNotes::Any) continue;
            std::vector<std::string> none;
            const std::string wish = QuelvoLocalization::Translate(visit.GetTranslationKey(none));
            // The last word is the one that isn't bent in a sentence.
            const std::string sign = Engine::Text::Split(QuelvoLocalization::Translate(TranslationKeyOf(visit.Place)), " ").back();
            EXPECT_THAT(Engine::Text::Lower(wish), testing::HasSubstr(Engine::Text::Lower(sign))) << language;
        }
    }
}

TEST(Quests, GiveANewPlayerThePartsForTheFirstCustomerAndGoOnWhenTheyAreHandedIn) {
    const Device device;
    {
        Play play({}, true);
        play("wait for Play");
        EXPECT_EQ(Current()->UniqueId, "attic.letter");
        const auto& parts = User::Instance->Inventory->ComputerItems;
        EXPECT_TRUE(std::ranges::any_of(parts, [](const auto& part) { return part->DatabaseID() == "RM-02"; }));
        EXPECT_FALSE(User::Instance->UnlockedSystemsData->IsUnlocked("office"));
        // Two things stand before the room, and each is left with its own Escape: first the one
        // with the Scrim, then the dialog with Next. MainQuestBtn is awaited after both.
        play("tap Play");
        play("wait for Scrim");
        play("wait 4");
        play("key Escape");
        play("wait for Next");
        play("wait 4");
        play("key Escape");
        play("wait for MainQuestBtn");
        // Sets the progress by hand, so that the computer needn't be repaired at the bench before
        // the quest can be collected.
        User::Instance->Change([](auto& user) { user.QuestsData->SetQuestProgress("attic.letter", "co_progress", 1); });
        play("wait 1");
        play("tap MainQuestBtn");
        play("wait for Collect");
        play("wait 0.5");
        play.Picture("quest-done");
        play("tap Collect");
        // Nobody can be quicker than the one who asks them.
        while (!Driver::Find("Next")) {
            EXPECT_EQ(Driver::Find("MainQuestBtn"), nullptr);
            play("wait 0");
        }
        EXPECT_EQ(Current()->UniqueId, "attic.chair");
        // A new player has 30 coins and the quest pays 300.
        EXPECT_EQ(Play::Coins(), 330);
        EXPECT_THAT(play.Errors, testing::IsEmpty());
    }
    // Whoever left in the middle of a dialog hears it again, and has lost nothing.
    Play again({}, true);
    again("wait for Play");
    EXPECT_EQ(Play::Coins(), 330 + 100) << "With tonight's gift";
    again("tap Play");
    again("wait for Next");
    EXPECT_THAT(again.Errors, testing::IsEmpty());
}

TEST(Quests, TheirStoriesTakeEachPressAndLetNoneThrough) {
    const Device device;
    Play play({}, true);
    play("wait for Play");
    play("tap Play");
    play("wait for TurnPage");
    // Presses a place, not a thing: unlike a tap on a name, it reaches whatever lies there at the
    // moment, or nothing. The wait between pressing and releasing lets the game see the pointer
    // held down.
    const auto press = [&play](Vec2 place) {
        PointerInput& pointer = *PointerInput::Instance;
        pointer.Move(place);
        pointer.Press();
        play("wait 0");
        pointer.Release();
    };
    // The thing has to be on the screen when it is asked for. The place is kept as plain
    // coordinates and can still be pressed after the thing has gone.
    const auto placeOf = [](const char* key) { return Driver::Find(key)->Transform.RootRect().Center(); };
    // The first picture has just come. The press counts once there has been time to look at it.
    const Vec2 turnPage = placeOf("TurnPage");
    play("wait 0.8");
    // This single press mustn't be lost. House isn't there right after it, but has to be a second
    // later without another press.
    press(turnPage);
    EXPECT_FALSE(Driver::Find("House"));
    play("wait 1");
    EXPECT_TRUE(Driver::Find("House"));
    while (Driver::Find("TurnPage")) {
        press(turnPage);
        play("wait 0.2");
    }
    // Between the comic and the dialog no key comes back.
    while (!Driver::Find("Next")) {
        // The main screen has to stay wholly unseen at each step until the dialog is there.
        EXPECT_EQ(MainUIController::Instance->GetComponent<CanvasGroup>()->Alpha(), 0);
        play("wait 0");
    }
    const Vec2 next = placeOf("Next");
    // The panel's Instance is null once the dialog has closed, which ends the presses.
    while (DialogPanel::Instance) {
        press(next);
        play("wait 0.2");
    }
    // Where they have just pressed, the key to the city comes back.
    for (int habit = 0; habit < 5; ++habit) {
        play("wait 0.2");
        press(next);
    }
    play("wait 1.5");
    EXPECT_FALSE(Driver::Find("Home"));
    // Makes sure that the key really lies under the old place of Next. Otherwise the check before
    // would prove nothing, and the press after it would miss.
    ASSERT_TRUE(Driver::Find("City")->Transform.RootRect().Contains(next));
    press(next);
    play("wait 1.5");
    EXPECT_TRUE(Driver::Find("Home"));
}

TEST(Quests, TheLastOneOfAChapterIsCollectedWithAMomentToBeGlad) {
    const Device device;
    Play play;
    play("wait for Play");
    // A reference into the loaded stories, not a copy: cutting the chapter to one quest makes
    // attic.letter its last one for this game. The address serves again at the end, to see that
    // the player has moved on to another chapter.
    auto& chapter = *Current()->ParentChapter;
    chapter.Quests.resize(1);
    play("tap Play");
    play("wait for MainQuestBtn");
    User::Instance->Change([](auto& user) { user.QuestsData->SetQuestProgress("attic.letter", "co_progress", 1); });
    play("wait 1");
    play("tap MainQuestBtn");
    play("wait for Collect");
    play("tap Collect");
    play("wait for Ok");
    play("wait 0.5");
    play.Picture("quest-chapter-done");
    // Collect alone pays nothing at the end of a chapter. The 300 coins come with Ok, and 30
    // become 330.
    EXPECT_EQ(Play::Coins(), 30) << "not before it is taken";
    play("tap Ok");
    play("wait for MainQuestBtn");
    EXPECT_EQ(Play::Coins(), 330);
    EXPECT_NE(Current()->ParentChapter, &chapter);
    EXPECT_THAT(play.Errors, testing::IsEmpty());
}

TEST(Quests, KeepACustomersComputerInABoxWhereAllPlacesAreTaken) {
    const Device device;
    {
        Play play;
        play("wait for Play");
        User::Instance->Change([](auto& user) {
            const auto& stories = QuestsService::Instance->QuestsManager().Stories();
            // Puts three chapters behind the player without playing them. Current() is asked after
            // the loop, when their quests are marked as done.
            for (const char* chapter : {"attic", "office", "cleaning"}) {
                for (const auto& quest : stories.GetChapter(chapter)->Quests)
                    user.QuestsData->SilentlyCompleteQuest(chapter, quest->UniqueId);
            }
            user.QuestsData->SetQuestCollected(Current()->Place());
            user.UnlockedSystemsData->Unlock("office");
        });
        auto& computers = *Core::UserService::Managers().ComputerManager;
        // Fills up with empty computers, named "0", "1" and so on to keep their IDs apart, until
        // the manager has no free place left for the customer's one.
        for (int i = 0; computers.HasFreePlaces(); ++i) {
            const auto computer = std::make_shared<Core::ComputerSystem::Computer>();
            computer->ID = std::to_string(i);
            computers.AddPC(computer);
        }
    }
    // The second start is there to show that the computer isn't delivered twice: the count of
    // boxes has to stay at 1.
    for (int start = 0; start < 2; ++start) {
        Play again;
        again("wait for Play");
        EXPECT_EQ(Current()->UniqueId, "ninth.tram");
        EXPECT_EQ(User::Instance->Inventory->ComputerBoxes.Count(), 1);
        again("tap Play");
        again("tap MainQuestBtn");
        again("wait for \"In a box, among your parts. Make room for it and unpack it.\"");
        again.Picture("quest-boxed");
    }
}

TEST(Quests, GiveAllThatTheFirstOwnComputerNeeds) {
    const Device device;
    Play play;
    play("wait for Play");
    const auto quest = QuestsService::Instance->QuestsManager().Stories().GetQuest({"ninth-life", "attic", "attic.hum"});
    std::vector<QUELVOAPI::Data::Identifier> parts;
    for (const auto& reward : quest->InitialEquipment) {
        // Casts to a reference, so a reward of another kind throws and fails the test instead of
        // being overlooked.
        const auto& given = dynamic_cast<const Core::RewardsSystem::ComputerItemsReward&>(*reward);
        // A part is listed as often as it is given: a Count of 2 adds its ID twice. What starts
        // with TG- isn't built into the computer.
        if (!given.ItemId.starts_with("TG-"))
            parts.insert(parts.end(), static_cast<std::size_t>(given.Count), QUELVOAPI::Data::Identifier(given.ItemId));
    }
    // The reward is used here as a builder that makes a computer of the listed parts. Its score
    // has to reach the target of the quest's first requirement.
    const auto computer = Core::RewardsSystem::ComputerReward("", parts).GetPC();
    EXPECT_GE(Core::ComputerSystem::ComputerExtensions::GetTotalScore(*computer).Points, quest->Requirements.front()->TargetValue());
}
