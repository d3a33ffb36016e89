/*
 * Lets an imagined player go through the tutorial and checks which stages are finished and which
 * errors came up. Live answers what the game shows and, after a long enough silence, goes on with
 * the next habit from a list. A restless player also starts the game anew at each new thing shown,
 * and GoBack then walks the last known way in again. Insist works the other way round: it carries
 * out one command and waves aside what the tutorial says. The tests use one or the other and then
 * look at the saved stages, the wallet or the screen.
 */
#include "Play.h"

#include "Core/Tutorial/TutorialData.h"
#include "engine/app/Driver.h"
#include "foundation/ui/ConfirmPanel.h"
#include "screens/quests/ComicsBase.h"
#include "screens/quests/DialogPanel.h"
#include "screens/quests/QuestBtnsHandler.h"
#include "screens/store/NoADSPopUp.h"
#include "screens/tutorial/TutorialArrow.h"
#include "screens/tutorial/TutorialOutline.h"

using namespace Wirecat;

namespace {

using Commands = std::vector<std::string>;

// What leads back to a place, by the last press on the way there.
const std::map<std::string, Commands> WaysBack{
    {"tap Edit", {"tap Case", "wait for Wishes", "wait 1", "tap Edit", "wait for Finish"}},
    {"tap PowerOn", {"tap Case", "wait for PowerOn", "wait 1", "tap PowerOn"}},
    {"tap Parts", {"tap Parts"}},
    {"tap Shop", {"tap Shop"}},
    {"tap Pipes", {"tap Pipes"}},
};

// A new player in their first hour.
class NewPlayer {
public:
    // A restless one quits the game once at everything that the tutorial shows.
    explicit NewPlayer(bool isRestless = false) : _isRestless(isRestless) { Begin(); }

    // Reads the stages from the present user and not from the player, so it goes on counting
    // correctly after the game was started anew.
    static std::vector<std::string> Finished() {
        std::vector<std::string> stages;
        for (const auto& stage : Core::UserSystem::User::Instance->TutorialData->Stages) {
            if (stage.IsCompleted) stages.push_back(stage.Id);
        }
        return stages;
    }
    // These belong to the present Play. Begin replaces it, so whoever wants the errors of the old
    // one has to look before that.
    const std::vector<std::string>& Errors() const { return _play->Errors; }

    // Answers whatever the game shows, and when it has shown nothing for a while, goes on by themselves with the next habit.
    void Live(const std::vector<Commands>& habits) {
        // One round is one second of silence, and whatever is answered sets the count back. A
        // habit begins when the round with quiet at 12 has passed without anything shown. After
        // the last habit the same silence ends the loop.
        auto habit = habits.begin();
        for (int quiet = 0; habit != habits.end() || quiet <= LongestPause; ++quiet) {
            while ((_isRestless && Quit()) || Answer()) quiet = 0;
            Send("wait 1");
            if (quiet < LongestPause) continue;
            // The way back comes before the next habit, which stays where it is and gets its turn
            // after another silence.
            if (!GoBack()) {
                // Quiet isn't set back here. It goes from 12 to 13 and the loop ends; setting it
                // to 0 would keep it running forever.
                if (habit == habits.end()) continue;
                for (const std::string& command : *habit) {
                    Do(command);
                    // Between two commands of a habit, whatever has come up is answered, or it
                    // would be in the way of the next one. After the last command this is left to
                    // the loop above, where a restless player can quit as well. The addresses are
                    // compared because the same text, such as "wait 1", can occur several times in
                    // one habit.
                    while (&command != &habit->back() && Answer()) {}
                }
                ++habit;
            }
            quiet = 0;
        }
    }

    // Does this and nothing else. Whatever is in the way is waved aside.
    void Insist(const std::string& command) {
        for (int tries = 0;; ++tries) {
            try {
                Send(command);
                return Send("wait 1.5"), void();
            } catch (const std::exception& error) {
                // Fifteen failures are forgiven, with a second between them, and the sixteenth is
                // thrown. That gives a screen time to open.
                if (tries < 15) {
                    // Escape is pressed only when one of these is there. Otherwise it would go to
                    // the screen in which the command is to be carried out.
                    if (See<TutorialOverlay>() || See<ComicsBase>() || See<DialogPanel>() || See<ConfirmPanel>()) Send("key Escape");
                    Send("wait 1");
                    continue;
                }
                _play->Picture("tutorial-stuck");
                throw Exception(command + ": " + error.what());
            }
        }
    }

private:
    // Longer than the tutorial lets anybody try alone.
    static constexpr int LongestPause = 12;

    void Begin() {
        // The old game is ended before the new one is made, and both use the same device. This is
        // how a player quits and comes back to what was saved.
        _play.emplace(Game::Settings{}, true);
        // Set for each new Play, and before the tap that leads into the game.
        TutorialService::IsOn = true;
        for (const char* command : {"wait for Play", "wait 1", "tap Play"}) Send(command);
    }
    void Send(const std::string& command) { (*_play)(command); }

    template <class T> static T* See() { return World::SceneRoot()->GetComponentInChildren<T>(); }

    // Does so once at each thing that is shown, and says whether it did.
    bool Quit() {
        auto* shown = See<TutorialOverlay>();
        const auto* arrow = See<TutorialArrow>();
        // An arrow without a target shows nothing that one could quit at.
        if (!shown || (arrow && !arrow->Target())) return false;
        const GameObject* words = shown->Object()->Find("Words");
        // A thing is known by its words or, if there are none, by the name of what the arrow
        // points at.
        const std::string what = words && words->IsActive() ? words->GetComponent<Label>()->Text() : arrow->Target()->Name;
        // Cleared even if this thing is known already. That the tutorial shows something again
        // proves that it went on after the pause, and GoBack has nothing left to do.
        _leftAt.clear();
        _wentBack = false;
        // Makes sure that one quits once at each thing. The loop in Live would otherwise start the
        // game again and again at the same place.
        if (!_known.insert(what).second) return false;
        // Now and then chance draws an order that can't be made, and the next one is drawn.
        EXPECT_THAT(Errors(), testing::Each(testing::ContainsRegex("[Oo]rder")));
        _leftAt = what;
        // GoBack compares with this. One more finished stage also means that the tutorial has gone
        // on.
        _finished = Finished().size();
        Begin();
        return true;
    }
    // Whoever has quit in the middle has to be shown the way again, at the latest when they are where they were.
    bool GoBack() {
        // Who was to go home is there.
        if (_leftAt.empty() || Finished().size() > _finished) return false;
        // If the last way was "tap Edit", the computer is opened and Edit is tapped once more,
        // which brings the player back to the parts.
        const auto way = WaysBack.find(_lastWay);
        // The first silence after quitting earns one walk back. If the next silence comes without
        // anything shown in between, or no way is known, the tutorial has lost the player and the
        // test fails. Quit takes the mark away as soon as something is shown.
        if (std::exchange(_wentBack, true) || way == WaysBack.end()) throw Exception("Nothing more is shown after a pause at: " + _leftAt);
        for (const std::string& command : way->second) Do(command);
        return true;
    }

    void Do(const std::string& command) {
        if (WaysBack.contains(command)) _lastWay = command;
        // It may be open already.
        if (command == "tap Orders" && Driver::Find("OrdersPanel")) return;
        // Two of the commands are words of this test and not of Play. They have to look at the
        // scene to know what to press.
        try {
            if (command == "open finished quest")
                OpenFinishedQuest();
            else if (command == "put in the rest")
                PutInTheRest();
            else
                Send(command);
        } catch (const std::exception& error) {
            _play->Picture("tutorial-stuck");
            throw Exception(command + ": " + error.what());
        }
    }

    // For what is known as an object or a point and not by a name. The wait between press and
    // release lets the game see the pointer held down.
    void PressAt(Vec2 place) {
        PointerInput& pointer = *PointerInput::Instance;
        pointer.Move(place);
        pointer.Press();
        Send("wait 0.05");
        pointer.Release();
        Send("wait 0.7");
    }

    // Says whether there was anything to answer.
    bool Answer() {
        // Answers one thing and returns true, so the callers ask again until nothing is left.
        // Comics and dialogs come first and the arrow after the panels, since a panel has to go
        // before one can press what the arrow shows.
        if (See<ComicsBase>() || See<DialogPanel>()) return Do("wait 4"), Do("tap Close"), Do("wait 1"), true;
        for (const char* news : {"ReputationPanel", "LoreNote", "QuestCollect"}) {
            if (Driver::Find(news)) return Do("wait for Ok"), Do("tap Ok"), Do("wait 1"), true;
        }
        if (Driver::Find("AdFilm")) return Do("wait 8"), Do("tap Back"), Do("wait 1"), true;
        if (See<NoADSPopUp>()) return Do("wait 1"), Do("key Escape"), Do("wait 1"), true;
        const auto* arrow = See<TutorialArrow>();
        const GameObject* target = arrow ? arrow->Target() : nullptr;
        if (target || See<TutorialOutline>()) {
            Send("wait 2.2");
            // Looked up again because the tutorial may have gone on during the wait. The old
            // pointer could belong to an arrow that is no longer there.
            arrow = See<TutorialArrow>();
            target = arrow ? arrow->Target() : nullptr;
            _play->Picture("tutorial-" + std::to_string(++_told));
            // They look at the wishes when they are told of them.
            const GameObject* wishes = Driver::Find("Unfold");
            // The wishes take the place of the target if the light leaves them open, even when the
            // arrow points elsewhere.
            if (wishes && See<TutorialLight>()->IsOpen(wishes->Transform.RootRect().Center())) target = wishes;
            // Without a target there are only words to be acknowledged, and a fixed spot will do.
            PressAt(target ? target->Transform.RootRect().Center() : Vec2{960, 1040});
            return true;
        }
        const GameObject* done = Driver::Find("Done");
        // There is something to spread as long as Done can't be pressed yet. Once it can, the
        // paste counts as answered, and finishing it is left to the tutorial or a habit.
        if (!Driver::Find("Lid") || !done || done->GetComponent<Button>()->IsInteractable()) return false;
        // Eight strokes from the lid, to its sides and corners. If they don't cover enough, Done
        // stays locked and the next call makes another round.
        for (const char* stroke : {"200,0", "200,200", "0,200", "-200,200", "-200,0", "-200,-200", "0,-200", "200,-200"}) {
            Send(std::string("drag Lid ") + stroke);
        }
        return true;
    }

    void OpenFinishedQuest() {
        for (const auto* key : World::SceneRoot()->GetComponentsInChildren<MainQuestBtn>()) {
            if (key->Object()->Find("Ready")->IsActive()) return PressAt(key->Object()->Transform.RootRect().Center());
        }
        // Thrown so that Do takes a picture and the test ends here, and not at the wait for
        // Collect that follows.
        throw Exception("No quest is finished");
    }
    // From the processor to the power supply, whatever there is.
    void PutInTheRest() {
        for (int kind = 0; kind < 6; ++kind) {
            // Tapped before the first part too, so this has to start at the kind that comes before
            // the processor. A kind without a button has nothing to put in and is passed over.
            Send("tap Next");
            Send("wait 1.2");
            if (Driver::Find("HWButton")) Send("tap HWButton");
            Send("wait 1.2");
        }
    }

    // Outlives each Play that Begin makes, which is why a game that was quit can be taken up
    // again.
    const Device _home;
    std::optional<Play> _play;
    int _told = 0;
    bool _isRestless;
    // What they have quit at, and what of it hasn't been seen to go on yet.
    std::set<std::string> _known;
    // Empty as long as there is no pause after which the tutorial still has to prove that it goes
    // on.
    std::string _leftAt;
    std::size_t _finished = 0;
    std::string _lastWay;
    bool _wentBack = false;
};

// Takes the order whose story is given, pins it and stops with the computer open for editing.
// Putting in the part and finishing isn't in the list, because the tutorial leads through that.
Commands TakeIn(const std::string& story) {
    return {"tap Orders",      "wait for \"Upgrade\"",
            "wait 0.6",        "tap \"" + story + "\"",
            "wait for Accept", "wait 0.4",
            "tap Accept",      "wait for Pin",
            "wait 0.8",        "tap Close",
            "wait 1",          "tap Case",
            "wait for Wishes", "wait 1",
            "tap Edit",        "wait for Finish"};
}
const Commands HandOver{"tap Orders", "wait for Accepted", "wait 0.6", "tap Accepted", "wait for \"Hand over\"",
                        "wait 0.4",   "tap \"Hand over\"", "wait 4",   "tap Close",    "wait 1"};
const Commands Collect{"open finished quest", "wait for Collect", "wait 0.5", "tap Collect", "wait 2"};
const Commands Leave{"tap Close", "wait 1.5"};

// All that nobody asks of them, in the order in which they come to it.
const std::vector<Commands> FirstEvening{
    Collect,
    TakeIn("It forgets things."),
    HandOver,
    TakeIn("No room for photographs."),
    HandOver,
    Collect,
    {"put in the rest", "tap Close", "wait 1.2", "tap Finish", "wait for Orders", "wait 2"},
    {"tap Case", "wait for PowerOn", "wait 1", "tap PowerOn", "wait 2"},
    {"tap Close", "wait 1.5", "tap PowerOn", "wait 2"},
    {"tap Close", "wait 1.5", "tap Close", "wait 1.5"},
    Collect,
    {"tap Start", "wait for \"Decoder\"", "wait 1", "tap \"Decoder\"", "wait 1", "tap floppy-1st", "wait 0.5", "tap Act", "wait 7"},
    {"key Escape", "wait 1", "key Escape", "wait 1", "tap Power", "wait 2"},
    Leave,
    Collect,
    {"tap Parts", "wait 1"},
    Leave,
    {"tap Shop", "wait 1"},
    Leave,
    {"tap Pipes", "wait 1"}};
// The order is left open, since the stages are saved in their own order and not in the one in
// which they were finished.
const auto AllStages = testing::UnorderedElementsAre("orders", "shelf", "bench", "paste", "handover", "reward", "city", "back", "memory",
                                                     "drive", "own", "system", "test", "hello", "floppy", "inventory", "shop", "pipes");

}

TEST(Tutorial, LeadsWhoeverDoesAsTheyAreToldThroughTheirFirstEvening) {
    NewPlayer player;
    player.Live(FirstEvening);
    EXPECT_THAT(player.Finished(), AllStages);
    EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST(Tutorial, GoesOnWhereverOneQuits) {
    NewPlayer player(true);
    player.Live(FirstEvening);
    EXPECT_THAT(player.Finished(), AllStages);
    // Covers the game since the last time that the player quit. The errors of the earlier ones
    // were looked at in Quit.
    EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST(Tutorial, PraisesOnlyWhatIsDone) {
    NewPlayer player;
    const auto isPraised = [&player] {
        player.Insist("wait 3");
        return Driver::Find("\"Now tell them. Nobody likes to wait for good news.\"") != nullptr;
    };
    for (const char* command : {"tap Orders", "tap \"It forgets things.\"", "tap Accept", "tap Close"}) player.Insist(command);
    // As whoever puts in the part, takes it out again and finishes.
    for (const char* step : {"kind", "part", "back", "finish"}) TutorialService::Instance->Manager()->SetStepCompleted("memory", step);
    // The steps are marked as done, but the order still lacks its memory. Praise has to depend on
    // the computer and not on the marks.
    EXPECT_FALSE(isPraised());
    for (const char* command : {"tap Case", "tap Edit", "tap \"Memory\"", "tap HWButton", "tap Close", "tap Finish"})
        player.Insist(command);
    EXPECT_TRUE(isPraised());
    EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST(Tutorial, HasThePasteSpreadOnceItIsOpen) {
    NewPlayer player;
    for (const char* command : {"tap Orders", "tap \"You can fry eggs on it.\"", "tap Accept", "tap Close", "tap Case", "tap Edit",
                                "tap \"Processor\"", "tap Paste", "tap \"Porridge\""})
        player.Insist(command);
    // The first press waves aside what the tutorial says. Nobody would tell them to come back.
    for (int i = 0; i < 3; i++) player.Insist("key Escape");
    // The lid is still there, so none of the Escapes has led out before the paste is spread.
    EXPECT_TRUE(Driver::Find("Lid"));
}

TEST(Tutorial, KeepsNobodyWhoDoesWhatTheyLike) {
    NewPlayer player;
    for (const char* command : {"tap City",     "tap Home",          "tap Parts",   "tap Close",      "tap Build",
                                "tap Close",    "tap Shop",          "tap Close",   "tap Orders",     "tap \"It forgets things.\"",
                                "tap Accept",   "tap Close",         "tap City",    "tap Home",       "tap Case",
                                "tap Edit",     "tap \"Processor\"", "tap Close",   "tap \"Memory\"", "tap HWButton",
                                "tap Close",    "tap Finish",        "tap Furnish", "tap Close",      "tap Orders",
                                "tap Accepted", "tap \"Hand over\"", "wait 4",      "tap Close"})
        player.Insist(command);
    // One order was handed over among all this wandering, and it brings one star.
    EXPECT_EQ((*Core::UserSystem::User::Instance->Wallet)[Core::UserSystem::CurrencyType::STAR].Value(), 1);
    EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST(Tutorial, LeadsOnWhoeverLookedUnderTheRugBeforeNineSpokeOfIt) {
    auto evening = FirstEvening;
    // Goes in behind the first Collect, long before the habit that reads floppy-1st. The list is a
    // copy, as the other tests share the original.
    evening.insert(evening.begin() + 1, {"tap Floppy1", "wait 3"});
    NewPlayer player;
    player.Live(evening);
    EXPECT_THAT(player.Finished(), AllStages);
    EXPECT_THAT(player.Errors(), testing::IsEmpty());
}
