/*
 * Plays the stories through the real screens, quest after quest, and then compares what was
 * finished and heard with the catalogue. Reader looks up the first active quest, turns its
 * requirements into taps or into direct changes of the user, and collects the reward. Between
 * these steps it clears comics, dialogs and news off the screen, because they would be in the way
 * of the next tap. The second test puts a user into the middle of the tale by changing their data,
 * starts the game again and lets the quest rules carry on from there without tapping through the
 * quests.
 */
#include "Play.h"

#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Quests/PreparedOrder.h"
#include "Core/Quests/RequirementKinds.h"
#include "Core/Rewards/ItemRewards.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Rooms/DirtyItems.h"
#include "Core/Session/UserService.h"
#include "Core/Story/EncryptedStoryManager.h"
#include "Core/Story/Floppies.h"
#include "backend/core/Device.h"
#include "engine/app/Driver.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/quests/ComicsBase.h"
#include "screens/quests/DialogPanel.h"
#include "screens/quests/QuestsService.h"

using namespace Wirecat;
using namespace Core::Quests;
using Core::UserSystem::User;

namespace {

// A player who wants to know how it ends. They have a computer and money that others have after some weeks.
class Reader {
public:
    Reader() {
        Do({"wait for Play"});
        // Done before Play is tapped, so the rooms are entered with the money and the computer
        // already there. Bring relies on that computer later.
        User::Instance->Change([](auto& user) {
            user.Wallet->SOFT.SetValue(20'000);
            std::vector<QUELVOAPI::Data::Identifier> parts;
            for (const char* part : {"CS-15", "MB-18", "CP-18", "CL-11", "RM-16", "GP-18", "ST-14", "PS-09"}) parts.emplace_back(part);
            Core::RewardsSystem::Reward::Apply({std::make_shared<Core::RewardsSystem::ComputerReward>("", parts)}, user,
                                               {.Source = "test"});
        });
        Do({"tap Play", "wait 2"});
    }

    // The first of those that they are at; null at the end of all stories.
    QuestsService::QuestPointer Next() {
        const auto quests = QuestsService::Instance->ActiveQuests();
        return quests.empty() ? nullptr : quests.front();
    }
    // Listens before the first requirement and again after each one, since a dialog or a comic
    // could cover the buttons that Meet taps. A requirement that already holds is passed over, so
    // what was fulfilled along the way isn't done twice.
    void Finish(const QuestsService::QuestPointer& quest) {
        Listen();
        for (const auto& requirement : quest->Requirements) {
            if (!requirement->CheckCompletion()) Meet(*requirement);
            EXPECT_TRUE(requirement->CheckCompletion()) << quest->UniqueId;
            Listen();
        }
        // Both stories may have something ready.
        while (std::ranges::count(User::Instance->QuestsData->ActiveQuests(), quest->Place()) > 0) {
            // One round collects one reward, and it needn't be the one of this quest: Ready may
            // open the other story's first. The loop goes round until the place of this quest is
            // no longer among the active ones.
            Do({"tap Ready", "wait for Collect", "wait 0.6"});
            _play.Picture("tale-" + quest->UniqueId);
            Do({"tap Collect", "wait 1"});
            Listen();
        }
    }

    std::vector<std::string>& Errors() { return _play.Errors; }
    // Whatever anybody has said to them, word for word.
    const std::set<std::string>& Heard() const { return _heard; }
    int Comics() const { return _comics; }
    // Whether the lamp over the door burns, as one sees it from the first tram.
    bool SeesLamp() {
        // Has to start at home, where City can be tapped, and comes back there, so it can be put
        // between two quests.
        Do({"tap City", "wait for Home", "wait 1"});
        const bool isLit = Driver::Find("LitDoorLamp") != nullptr;
        Do({"tap Home", "wait for City", "wait 1.5"});
        return isLit;
    }

private:
    // Searches from the root of the scene. Null means that nothing of this type is there, and the
    // loops below end on that.
    template <class T> static T* See() { return World::SceneRoot()->GetComponentInChildren<T>(); }

    void Do(const std::vector<std::string>& commands) {
        for (const std::string& command : commands) {
            try {
                _play(command);
            } catch (const std::exception& error) {
                // The picture is taken before the exception leaves, while the screen still shows
                // what the command got stuck at. The command is put in front of the message, and
                // the rest of the list is dropped.
                _play.Picture("tale-stuck");
                throw Exception(command + ": " + error.what());
            }
        }
    }

    // Hears everybody out, and looks at all that is shown, until there is nothing more.
    void Listen() {
        // Ends after four waits of 0.7 in a row with nothing new, about 2.8 seconds. Something
        // shown sets quiet to 0 and the loop raises it to 1, so the wait of that round counts as
        // the first of the four. A shorter silence could fall between a dialog and the news that
        // follows it.
        for (int quiet = 0; quiet < 4; ++quiet) {
            if (See<ComicsBase>())
                Watch(), quiet = 0;
            else if (See<DialogPanel>())
                HearOut(), quiet = 0;
            for (const char* news : {"ReputationPanel", "QuestCollect"}) {
                if (!Driver::Find(news)) continue;
                Do({"wait for Ok", "wait 0.5"});
                _play.Picture("tale-news-" + std::to_string(++_news));
                Do({"tap Ok", "wait 1"});
                quiet = 0;
            }
            Do({"wait 0.7"});
        }
    }
    void Watch() {
        // The number is raised once for a comic and not for its pages, which are told apart by the
        // press. The test compares this count at the end.
        const std::string name = "tale-comic-" + std::to_string(++_comics);
        for (int press = 1; See<ComicsBase>(); ++press) {
            Do({"wait 2.5"});
            _play.Picture(name + "-" + std::to_string(press));
            // Asked again because the comic may have gone during the wait or with the last page. A
            // press would then land on whatever lies behind it.
            if (See<ComicsBase>()) PressPage();
        }
    }
    void PressPage() {
        PointerInput& pointer = *PointerInput::Instance;
        pointer.Move({960, 1060});
        pointer.Press();
        // The game has to run for a moment while the pointer is down. Without this wait it would
        // get the press and the release together.
        Do({"wait 0.05"});
        pointer.Release();
        Do({"wait 0.5"});
    }
    void HearOut() {
        while (See<DialogPanel>()) {
            const auto* line = Driver::Find("Line");
            while (line && !line->GetComponent<TextAppearing>()->AllTextShowed()) Do({"wait 0.3"});
            // The panel can be there without a line. Control goes back to Listen then, which
            // starts counting anew and looks again.
            if (!line) return Do({"wait 0.5"});
            // Taken after the whole text has appeared, because the test looks for the complete
            // translation. A sentence heard twice leaves the size of the set as it is: with 12
            // sentences known, hearing one of them again writes tale-line-12 once more.
            _heard.insert(line->GetComponent<Label>()->Text());
            _play.Picture("tale-line-" + std::to_string(_heard.size()));
            Do({"tap Next", "wait 0.6"});
        }
    }

    // Chooses the way by the actual type of the requirement. Places, floppies, dirt and the
    // prepared order are played on the screen; orders that are merely counted, and money, are
    // booked directly, as playing them would take long and tell no story. A type that isn't listed
    // here does nothing, and the check in Finish then fails for that quest.
    void Meet(Requirement& requirement) {
        if (const auto* place = dynamic_cast<const MapActivityOpen*>(&requirement))
            Do({"tap City", "wait for Home", "wait 1", "tap " + NameOf(place->Place), "wait 1.5", "tap Ok", "wait 1", "tap Home",
                "wait for City", "wait 1.5"});
        else if (const auto* trash = dynamic_cast<const CleanTrash*>(&requirement))
            Clean(trash->TargetRoom, trash->TrashId);
        else if (const auto* floppy = dynamic_cast<const FloppyDecrypt*>(&requirement))
            Read(floppy->FloppyId);
        else if (const auto* power = dynamic_cast<const PcPowerInRoom*>(&requirement))
            Bring(power->TargetRoom);
        else if (dynamic_cast<const PreparedOrder*>(&requirement))
            AddMemory();
        else if (const auto* served = dynamic_cast<const CompleteOrders*>(&requirement))
            for (int i = 0; i < served->Count; ++i) User::Instance->OrdersData2->OnOrderCollect(nullptr);
        else if (const auto* earned = dynamic_cast<const AccumulateCurrency*>(&requirement))
            User::Instance->Change([&](auto& user) { user.Wallet->Change(earned->Currency); });
    }
    void Clean(Core::Databases::Interior::Room room, const std::string& id) {
        const bool isAway = room == Core::Databases::Interior::Room::Office;
        // The office is reached through the city. Dirt in another room is expected to be in sight
        // already.
        if (isAway) Do({"tap City", "wait for Home", "wait 1", "tap OfficeSign", "wait 2"});
        // The requirement knows the id, but the button carries the name, so the entry is looked up
        // in the list of the room. The id has to be in that list, as the entry found is used at
        // once.
        const auto& trash = Core::Rooms::DirtyItems(room);
        Do({"tap ClearUp", "wait 1", "tap trash-" + std::ranges::find(trash, id, &Core::Rooms::DirtyItem::Id)->Name, "wait 0.5",
            "tap Clean", "wait 1", "tap Close", "wait 1"});
        // From the office the way home leads through the city again. The next commands count on
        // starting at home.
        if (isAway) Do({"tap City", "wait for Home", "wait 1", "tap Home", "wait for City", "wait 1.5"});
    }
    void Read(const std::string& floppy) {
        // A floppy that the player owns already is not searched for, since it no longer lies
        // anywhere to be tapped.
        if (!User::Instance->EncryptedStory->Contains(floppy)) Find(floppy);
        Bring(Core::Databases::Interior::Room::Attic);
        Do({"wait 1", "tap Case", "wait for PowerOn", "wait 1", "tap PowerOn", "wait 3"});
        // From the second time on it has a system.
        if (Driver::Find("Start"))
            Do({"tap Start"});
        else
            Do({"tap \"Moth\"", "wait 6", "tap Install", "wait 10"});
        // Leaves the decoder and the desktop, switches the computer off and closes it. The next
        // floppy begins with a tap on Case again and needs it in that state.
        Do({"wait for \"Decoder\"", "wait 1", "tap \"Decoder\"", "wait 1", "tap " + floppy, "wait 0.5", "tap Act", "wait 7", "key Escape",
            "wait 1", "key Escape", "wait 1", "tap Power", "wait 2", "tap Close", "wait 1.5"});
    }
    // The first one is under the rug, the others in the city.
    void Find(const std::string& floppy) {
        // The number is the position in the list of floppies, counted from one: the third entry is
        // 2 away from the beginning and gives Floppy3. This works because Find returns a pointer
        // into the same list that All returns.
        const std::string place = Format("Floppy{0}", Core::Story::Floppy::Find(floppy) - Core::Story::Floppy::All().data() + 1);
        if (place == "Floppy1") return Do({"tap Floppy1", "wait 5"});
        Do({"tap City", "wait for Home", "wait 2"});
        _play.Picture("tale-" + floppy);
        Do({"tap " + place, "wait 3", "tap Home", "wait for City", "wait 1.5"});
    }
    // To the customer's computer. Their own one makes room.
    void AddMemory() {
        Bring(Core::Databases::Interior::Room::Office);
        Do({"wait 1", "tap MainQuestBtn", "wait for Pin", "wait 1", "tap Pin", "wait 0.5"});
        _play.Picture("tale-order");
        // If pinning has failed, this tells it here, before one of the later taps gets stuck for a
        // reason that is harder to see.
        EXPECT_TRUE(Core::OrdersService::Instance->PinedOrder);
        Do({"tap Close", "wait 1", "tap Case", "wait for Wishes", "wait 1", "tap Edit", "wait for Finish", "wait 1.5", "tap \"Memory\"",
            "wait for HWButton", "wait 1", "tap HWButton", "wait 1.5", "tap Close", "wait 1", "tap Finish", "wait for Orders", "wait 2"});
        // The computer leads to the person whom it is for.
        Do({"tap Case", "wait for HandOver", "wait 1", "tap HandOver", "wait for Collect", "wait 0.5", "tap Close", "wait 1"});
    }
    void Bring(Core::Databases::Interior::Room room) {
        auto& computers = *Core::UserService::Managers().ComputerManager;
        // Moves the first computer without touching the screen. There has to be one, which the
        // constructor sees to.
        computers.MovePC(computers.Computers().front(), room);
    }

    // Declared before the Play, so that it is set up first and taken down last. The game needs the
    // device for as long as it runs.
    const Device _home;
    Play _play{{}, true};
    std::set<std::string> _heard;
    int _comics = 0, _news = 0;
};

}

TEST(Tale, IsToldToItsEnd) {
    Reader reader;
    std::vector<std::string> finished;
    // A null quest ends the loop. Finish has to bring the quest out of the active ones, or the
    // same one would come up again.
    while (const auto quest = reader.Next()) {
        reader.Finish(quest);
        finished.push_back(quest->UniqueId);
        // Between these two it is paid for.
        if (quest->UniqueId == "attic.air") EXPECT_FALSE(reader.SeesLamp());
        if (quest->UniqueId == "office.window") EXPECT_TRUE(reader.SeesLamp());
    }
    const auto& stories = QuestsService::Instance->QuestsManager().Stories().Stories;
    const auto dialogs = Core::Databases::CatalogueFile::Load<DialogsDb>(QUELVOAPI::Device::Resources / "Dialogs.json");
    for (const auto& story : stories) {
        EXPECT_TRUE(story->IsCompleted(*User::Instance->QuestsData)) << story->UniqueId;
        for (const auto& chapter : story->Chapters) {
            for (const auto& quest : chapter->Quests) {
                // Catches a quest that the game has counted as done or has left out without the
                // reader ever being given it.
                EXPECT_THAT(finished, testing::Contains(quest->UniqueId));
                // Whoever has done it already is told so in other words.
                const auto isHeard = [&](const std::string& ending) {
                    const Dialog* dialog = dialogs->GetDialog(*quest, ending);
                    for (std::size_t line = 0; dialog && line < dialog->size(); ++line) {
                        // The key is put together as the game does it, from the chapter, the name
                        // of the dialog with its ending and the number of the line. The
                        // translation is then compared with the labels that HearOut has read.
                        const std::string key =
                            DialogsDb::GetTranslationKey(Engine::Text::Upper(chapter->Identifier), quest->DialogName() + ending, line);
                        if (!reader.Heard().contains(QuelvoLocalization::Translate(key))) return false;
                    }
                    // A quest without a plain dialog has nothing to be heard and passes. A missing
                    // dialog for another ending doesn't pass, or it would excuse a plain one that
                    // was left unheard.
                    return dialog || ending.empty();
                };
                EXPECT_TRUE(isHeard("") || isHeard(DialogsDb::WhenDone)) << quest->UniqueId;
            }
        }
    }
    EXPECT_EQ(reader.Comics(), 4);
    EXPECT_THAT(reader.Errors(), testing::IsEmpty());
}

// Floppies used to lie about before anybody spoke of them, and the thirteenth couldn't be read until long after the end.
TEST(Tale, GoesOnForThoseWhoAreInItsMiddle) {
    // The last name belongs to no quest. The search below then runs through to the end and
    // completes the three chapters whole.
    for (const std::string& place : {"office.till", "ninth.mast", "ninth.candles", "ninth.coffee", "at its former end"}) {
        const Device device;
        {
            // The block ends this game before the next one starts on the same device, so the
            // second has to go by what was saved.
            Play play;
            play("wait for Play");
            User::Instance->Change([&](auto& user) {
                auto& quests = *user.QuestsData;
                quests.SetQuestCollected(quests.ActiveQuests().front());
                for (const auto& floppy : Core::Story::Floppy::All()) user.EncryptedStory->Add(std::string(floppy.Id));
                for (const char* chapter : {"attic", "office", "ninth"}) {
                    for (const auto& quest : QuestsService::Instance->QuestsManager().Stories().GetChapter(chapter)->Quests) {
                        // Quests before the place are completed and the place itself is accepted.
                        // For "ninth.mast" these are the whole attic and office and what precedes
                        // the mast in the ninth. The return leaves both loops at once; a break
                        // would go on with the next chapter.
                        if (quest->UniqueId == place) return quests.AcceptQuest(quest->Place());
                        quests.SilentlyCompleteQuest(chapter, quest->UniqueId);
                    }
                }
            });
        }
        Play again;
        again("wait for Play");
        auto& rules = QuestsService::Instance->QuestsManager();
        const auto& tale = *rules.Stories().Stories.front();
        while (!tale.IsCompleted(*User::Instance->QuestsData)) {
            const auto quest = QuestsService::Instance->ActiveQuests().front();
            // That one wants real work. What comes after it begins at the other places.
            if (quest->UniqueId == "ninth.tram") break;
            for (const auto& requirement : quest->Requirements) {
                // A floppy is marked as read through its manager, and other requirements get their
                // target value as progress. Either way the quest is ready without a tap.
                if (const auto* floppy = dynamic_cast<const FloppyDecrypt*>(requirement.get()))
                    Core::UserService::Managers().EncryptedStoryManager->SetFloppyDecrypted(floppy->FloppyId);
                else
                    User::Instance->Change([&](auto& user) {
                        user.QuestsData->SetQuestProgress(quest->UniqueId, requirement->ProgressKey(), requirement->TargetValue());
                    });
            }
            // Stops the test when a reward can't be collected. The same quest could otherwise stay
            // in front and keep the loop going forever.
            ASSERT_TRUE(rules.CollectReward(quest)) << quest->UniqueId << ", from " << place;
        }
        EXPECT_THAT(again.Errors, testing::IsEmpty()) << place;
    }
}
