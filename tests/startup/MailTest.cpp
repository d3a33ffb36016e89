/*
 * Reads the player's post: letters with gifts, and a survey that pays for its answers. Letters
 * depend on quests done earlier, so the fixture first runs a whole game that completes some, ends
 * it, and starts a second on the same Device. The tests work in that second game, opening the post
 * from the settings or from the letter box.
 */
#include "Play.h"

#include "Core/Mail/MailBoxService.h"
#include "Core/Quests/QuestsData.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {

// Somebody who has a few letters because of what they did before.
struct Neighbour {
    // The game lives no longer than this constructor; what it leaves behind is what the Device has
    // stored.
    Neighbour() {
        Play play;
        play("wait for Play");
        Wirecat::Core::UserSystem::User::Instance->Change([](auto& user) {
            for (const char* quest : {"hello", "soup", "lamp"})
                user.QuestsData->SilentlyCompleteQuest("attic", std::string("attic.") + quest);
            user.QuestsData->SilentlyCompleteQuest("office", "office.key");
        });
    }
};

// Pictures of what the player sees lie beside the program afterwards.
struct Post : testing::Test {
    // The order of these members matters: the Device must exist before the first game, and that
    // game must have ended before Play starts the next.
    Device Folder;
    Neighbour Before;
    ::Play Play;

    Post() {
        Play("wait for Play");
        Play("tap Play");
        Play("wait for Tasks");
        Play("wait 1");
    }
    ~Post() override { EXPECT_THAT(Play.Errors, ElementsAre()); }
    std::string Seen() { return Play("tree"); }
    void OpenFromMenu() {
        Play("tap Settings");
        Play("wait 0.6");
        Play.Picture("mail-menu");
        Play("tap Post");
        Play("wait 1");
    }
};

}

TEST_F(Post, IsReadAndEmptied) {
    OpenFromMenu();
    Play.Picture("mail-nothing");
    Play("tap \"Thank you for the quiet\"");
    Play("wait 1");
    Play.Picture("mail");
    const float coins = Play.Coins();
    Play("tap Take");
    Play("wait 0.5");
    // Take pays the 200 coins of the open letter alone. TakeAll then empties the others, apart
    // from the one with questions.
    EXPECT_EQ(Play.Coins(), coins + 200);
    EXPECT_THAT(Seen(), Not(HasSubstr("\"Take the gifts\"")));
    Play("tap TakeAll");
    Play("wait 0.5");
    // Only the questions are left, which somebody has to answer.
    EXPECT_EQ(Wirecat::MailBox::MailBoxService::Instance->CountWaiting(), 1);
    Play.Picture("mail-taken");
    Play("key Escape");
    Play("wait 1");
    EXPECT_EQ(Engine::Driver::Find("MailBoxPanel"), nullptr);
}

TEST_F(Post, AsksQuestionsAndSendsTheAnswers) {
    Play("tap LetterBox");
    Play("wait 1.2");
    Play("tap \"Four questions\"");
    Play("wait 0.5");
    Play("tap Answer");
    Play("wait 0.6");
    Play.Picture("mail-survey-empty");
    // Whoever writes where else it sleeps means that.
    Play("tap OwnWords");
    Play("type \"on | the stove\"");
    // Escape ends the typing here and leaves the survey open, so the next taps still find their
    // answers.
    Play("key Escape");
    Play("tap \"Stairs\"");
    Play("tap \"Orders with a story\"");
    // Questions are counted, not entries: three things have been entered so far.
    EXPECT_THAT(Seen(), HasSubstr("\"2 of 4 answered\""));
    // It is all there after a look at something else.
    Play("key Escape");
    Play("wait 0.6");
    Play("tap Answer");
    Play("wait 0.6");
    // The bar that was typed is dropped while the spaces on both sides of it stay, hence the two
    // in a row.
    EXPECT_THAT(Seen(), HasSubstr("\"on  the stove\""));
    Play("tap \"2\"");
    Play.Picture("mail-survey");
    const auto gems = [] { return Wirecat::Core::UserSystem::User::Instance->Wallet->HARD.Value(); };
    const float before = gems();
    Play("tap Send");
    Play("wait 1");
    // The 5 gems come although not every question needs an answer: the number tapped last makes
    // the third of four.
    EXPECT_EQ(gems(), before + 5);
    EXPECT_EQ(Engine::Driver::Find("SurveyPanel"), nullptr);
    Play.Picture("mail-answered");
}
